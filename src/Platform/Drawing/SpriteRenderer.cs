using System.Numerics;

namespace Stage;

/// <summary>Shows a picture, its pivot on the object's place.</summary>
public sealed class SpriteRenderer : Renderer
{
    /// <summary>A cell of the board is 72 units of a screen that is 720 high.</summary>
    public const float CellUnits = 72;

    public Picture? Picture { get; set; }

    public SpriteKind Kind { get; set; }

    /// <summary>How many of the picture's units make one of the object's.</summary>
    public float PerUnit { get; set; } = CellUnits;

    /// <summary>The size of the whole in the object's units; null is the picture's own.</summary>
    public Vector2? Size { get; set; }

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    /// <summary>How much of a filled one is seen, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    public FillDirection FillDirection { get; set; }

    public override Rect Bounds
    {
        get
        {
            var area = Area;
            return new(FlipX ? -area.Right : area.X, FlipY ? -area.Top : area.Y, area.Width, area.Height);
        }
    }

    private Rect Area
    {
        get
        {
            if (Picture is not { } picture) return default;
            var size = Size ?? new Vector2(picture.Width, picture.Height) / PerUnit;
            var scale = size / Vector2.Max(new(picture.Width, picture.Height), new(1e-6f));
            return new(-picture.PivotX * scale.X, (picture.PivotY - picture.Height) * scale.Y, size.X, size.Y);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (Picture is not { } picture) return;
        if (FlipX || FlipY) painter.Place(Matrix4x4.CreateScale(FlipX ? -1 : 1, FlipY ? -1 : 1, 1) * Object.WorldMatrix);
        switch (Kind)
        {
            case SpriteKind.Plain: painter.Draw(picture, Area, Color.White); break;
            case SpriteKind.Sliced: painter.DrawSliced(picture, Area, Color.White, 1 / PerUnit); break;
            case SpriteKind.Tiled: painter.DrawTiled(picture, Area, Color.White, 1 / PerUnit); break;
            case SpriteKind.Filled: painter.DrawFilled(picture, Area, Color.White, Fill, FillDirection); break;
        }
    }
}
