using System.Numerics;

namespace Stage;

/// <summary>Shows a picture, its pivot on the object's place.</summary>
public sealed class SpriteRenderer : Renderer
{
    /// <summary>A cell of the board is 72 units of a screen that is 720 high.</summary>
    public const float CellUnits = 72;

    public Picture? Picture
    {
        get;
        set
        {
            field = value;
            value?.Announce();
        }
    }

    public SpriteKind Kind { get; set; }

    /// <summary>How many of the picture's units make one of the object's.</summary>
    public float PerUnit { get; set; } = CellUnits;

    /// <summary>The size of the thing itself, without the shadows and glows beyond it, in the object's units; null is the picture's own.</summary>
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
            if (Size is not { } size) return Place(picture, new(1 / PerUnit));
            var body = Vector2.Max(new(picture.BodyWidth, picture.BodyHeight), new(1e-6f));
            if (Kind is SpriteKind.Plain or SpriteKind.Filled) return Place(picture, size / body);
            var bleed = picture.Bleed;
            var pivot = new Vector2(picture.PivotX - bleed.Left, picture.PivotY - bleed.Top) / body;
            return new Rect(-pivot.X * size.X, (pivot.Y - 1) * size.Y, size.X, size.Y)
                .Grow(bleed.Left / PerUnit, bleed.Bottom / PerUnit, bleed.Right / PerUnit, bleed.Top / PerUnit);
        }
    }

    protected override void OnEnabled() => Picture?.Announce();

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

    private static Rect Place(Picture picture, Vector2 scale) =>
        new(-picture.PivotX * scale.X, (picture.PivotY - picture.Height) * scale.Y, picture.Width * scale.X, picture.Height * scale.Y);
}
