using System.Numerics;
using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>Where a picture is drawn that has fewer pixels than the window, to be shown enlarged. As long as none is wanted, it is the window itself.</summary>
internal sealed class CoarsePicture : IDisposable
{
    private RenderTexture2D _target;

    /// <summary>The frame buffer that is drawn to; 0 is the window's own.</summary>
    public uint Frame => _target.Id;

    public uint Texture => _target.Texture.Id;

    public (int Width, int Height) Size =>
        _target.Id == 0 ? (Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) : (_target.Texture.Width, _target.Texture.Height);

    /// <summary>Makes room for a picture of this size.</summary>
    public void Want(int width, int height)
    {
        if (_target.Id != 0 && Size == (width, height)) return;
        Dispose();
        _target = Raylib.LoadRenderTexture(width, height);
        Raylib.SetTextureFilter(_target.Texture, TextureFilter.Bilinear);
    }

    /// <summary>What follows is drawn here.</summary>
    public void Use()
    {
        Rlgl.EnableFramebuffer(_target.Id);
        Rlgl.Viewport(0, 0, Size.Width, Size.Height);
    }

    public void Show()
    {
        if (_target.Id == 0) return;
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
        Raylib.DrawTexturePro(_target.Texture, new(0, 0, Size.Width, -Size.Height), new(0, 0, width, height), Vector2.Zero, 0, Raylib_cs.Color.White);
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
