/*
 * Fills the widget's rectangle with the part of the repeated picture that Uv names: Draw walks the
 * whole-number cells Uv touches, clips each to Uv and draws one quad for each piece left.
 */
using System.Numerics;

namespace Stage;

/// <summary>Shows a part of an endlessly repeated picture: (0, 0, 1, 1) is the whole of it, and a shift lets it run through.</summary>
public class TextureWidget : Widget
{
    private string _name = "";
    private Picture? _picture;

    public Picture? Picture
    {
        get => _picture ?? (_name == "" ? null : _picture = PictureAtlas.Find(_name));
        set => (_name, _picture) = (value?.Name ?? "", value);
    }

    /// <summary>Y grows upwards.</summary>
    public Rect Uv { get; set; } = new(0, 0, 1, 1);

    protected internal override void Draw(Painter painter)
    {
        // An empty Uv must stop here, since the scale below divides by its size.
        if (Picture is not { } picture || Uv.Width <= 0 || Uv.Height <= 0) return;
        var area = LocalRect;
        var scale = area.Size / Uv.Size;
        for (var row = MathF.Floor(Uv.Bottom); row < Uv.Top; row++)
        {
            // With Uv (0.5, 0, 1, 1) columns 0 and 1 are met, giving the right half, then the
            // left. Floor also suits negative shifts: -0.25 starts at -1.
            for (var column = MathF.Floor(Uv.Left); column < Uv.Right; column++)
            {
                var seen = new Rect(column, row, 1, 1).Intersect(Uv);
                if (seen.Width <= 0 || seen.Height <= 0) continue;
                var place = new Rect(
                    area.Left + (seen.Left - Uv.Left) * scale.X, area.Bottom + (seen.Bottom - Uv.Bottom) * scale.Y, seen.Width * scale.X,
                    seen.Height * scale.Y);
                float width = picture.U1 - picture.U0, height = picture.V1 - picture.V0;
                // V runs downwards: a piece's top at row + 1 gives V0, its bottom at row gives V1.
                painter.DrawQuad(
                    picture.Page, place, picture.U0 + (seen.Left - column) * width, picture.V1 - (seen.Top - row) * height,
                    picture.U0 + (seen.Right - column) * width, picture.V1 - (seen.Bottom - row) * height, Color.White);
            }
        }
    }
}
