using System.Runtime.InteropServices;
using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>A copy of what has been drawn of the present picture, made whenever something wants to show it.</summary>
internal sealed partial class PictureSoFar : IDisposable
{
    private const uint ReadBuffer = 0x8CA8;
    private const uint DrawBuffer = 0x8CA9;
    private const int Colours = 0x4000;

    private uint _frame;
    private uint _texture;
    private (int Width, int Height) _size;

    /// <summary>The texture that holds it.</summary>
    /// <param name="place">Where it is being drawn.</param>
    public unsafe uint Take(CoarsePicture place)
    {
        if (_size != (Screen.Width, Screen.Height))
        {
            Dispose();
            _size = (Screen.Width, Screen.Height);
            _texture = Rlgl.LoadTexture(null, _size.Width, _size.Height, PixelFormat.UncompressedR8G8B8A8, 1);
            Rlgl.TextureParameters(_texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            Rlgl.TextureParameters(_texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            Rlgl.TextureParameters(_texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
            Rlgl.TextureParameters(_texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
            _frame = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(_frame, _texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }

        Rlgl.BindFramebuffer(ReadBuffer, place.Frame);
        Rlgl.BindFramebuffer(DrawBuffer, _frame);
        rlBlitFramebuffer(0, 0, place.Size.Width, place.Size.Height, 0, 0, _size.Width, _size.Height, Colours);
        Rlgl.BindFramebuffer(DrawBuffer, place.Frame);
        return _texture;
    }

    public void Dispose()
    {
        if (_frame == 0) return;
        Rlgl.UnloadFramebuffer(_frame);
        Rlgl.UnloadTexture(_texture);
        _frame = 0;
    }

    // the library's own declaration lacks the arguments
    [LibraryImport("raylib")]
    private static partial void rlBlitFramebuffer(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int what);
}
