using System.Numerics;
using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>Where the picture is drawn when it has fewer pixels than the window, which then shows it enlarged.</summary>
internal sealed class CoarsePicture : IDisposable
{
    private RenderTexture2D _target;

    /// <summary>The frame buffer that is drawn to; 0 is the window's own.</summary>
    public uint Frame => _target.Id;

    public void Begin()
    {
        var isWanted = Screen.Detail < 1;
        if (_target.Id != 0 && (!isWanted || (_target.Texture.Width, _target.Texture.Height) != (Screen.Width, Screen.Height))) Dispose();
        if (!isWanted) return;
        if (_target.Id == 0)
        {
            _target = Raylib.LoadRenderTexture(Screen.Width, Screen.Height);
            Raylib.SetTextureFilter(_target.Texture, TextureFilter.Bilinear);
        }

        Rlgl.EnableFramebuffer(_target.Id);
        Rlgl.Viewport(0, 0, Screen.Width, Screen.Height);
    }

    public void Show()
    {
        if (_target.Id == 0) return;
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
        Raylib.DrawTexturePro(_target.Texture, new(0, 0, Screen.Width, -Screen.Height), new(0, 0, width, height), Vector2.Zero, 0, Raylib_cs.Color.White);
        Rlgl.DrawRenderBatchActive();
    }

    public void Dispose()
    {
        if (_target.Id == 0) return;
        Raylib.UnloadRenderTexture(_target);
        _target = default;
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }
}
