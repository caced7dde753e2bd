using System.Numerics;

namespace Stage;

/// <summary>
/// Draws its camera's part of the window once more, changed by the shading of its material: all that lies below it turns grey or blurred,
/// what lies above stays as it is.
/// </summary>
public sealed class ScreenFilter : Renderer
{
    protected internal override void Draw(Painter painter)
    {
        var window = painter.Camera.Viewport;
        painter.PlaceOnWindow();
        painter.DrawQuad(Drawing.PictureSoFar.Page, window, window.X, window.Top, window.Right, window.Y, Color.White);
    }
}
