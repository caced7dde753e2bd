using System.Numerics;

namespace Stage;

public enum PictureFill
{
    /// <summary>Stretched by its borders where it has some, else scaled.</summary>
    Natural,
    Scaled,
    Sliced,
    Tiled,

    /// <summary>Only a part, by Amount.</summary>
    Filled,
}

public enum FillDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
    Clockwise,
    CounterClockwise,
}

/// <summary>Shows a picture; the widget's rectangle is the thing itself, its shadows and glows reach beyond.</summary>
public class PictureWidget : Widget
{
    private string _name = "";
    private Picture? _picture;

    /// <summary>The picture's name; an empty one shows nothing.</summary>
    public string PictureName
    {
        get => _name;
        set
        {
            if (_name == value) return;
            var before = _picture;
            _name = value;
            _picture = null;
            PictureAtlas.Announce(value);
            if (IsRunning && (before == null || before.Width != Picture?.Width || before.Height != Picture.Height)) AskForRoom();
        }
    }

    public Picture? Picture
    {
        get => _picture ?? (_name == "" ? null : _picture = PictureAtlas.Find(_name));
        set
        {
            _picture = value;
            _name = value?.Name ?? "";
            value?.Announce();
        }
    }

    public PictureFill Fill { get; set; }

    public FillDirection Direction { get; set; }

    /// <summary>How much of it is seen, from 0 to 1.</summary>
    public float Amount { get; set; } = 1;

    public bool MirrorX { get; set; }

    public bool MirrorY { get; set; }

    /// <summary>The size of the thing itself in its picture.</summary>
    public Vector2 NaturalSize => Picture is { } picture
        ? new(picture.Width - picture.Bleed.Left - picture.Bleed.Right, picture.Height - picture.Bleed.Top - picture.Bleed.Bottom)
        : default;

    public override void MakePixelPerfect()
    {
        if (Picture != null) Resize(NaturalSize.X, NaturalSize.Y);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_picture != null) _picture.Announce();
        else PictureAtlas.Announce(_name);
    }

    protected internal override void Draw(Painter painter)
    {
        if (Picture is not { } picture || FinalAlpha < .002f) return;
        var area = LocalRect;
        if (area.Width <= 0 || area.Height <= 0) return;
        if (MirrorX || MirrorY)
        {
            var middle = new Vector3(area.Center, 0);
            painter.Place(Matrix4x4.CreateScale(MirrorX ? -1 : 1, MirrorY ? -1 : 1, 1, middle) * Object.WorldMatrix);
        }

        switch (Fill)
        {
            case PictureFill.Scaled: painter.Draw(picture, WithBleed(area, picture), Color.White); break;
            case PictureFill.Sliced: painter.DrawSliced(picture, WithBleed(area, picture, false), Color.White); break;
            case PictureFill.Tiled: painter.DrawTiled(picture, WithBleed(area, picture, false), Color.White); break;
            case PictureFill.Filled: painter.DrawFilled(picture, WithBleed(area, picture), Color.White, Amount, Direction); break;
            default: PictureSlices.Fill(painter, picture, area, Color.White); break;
        }
    }

    private Rect WithBleed(Rect body, Picture picture, bool isScaled = true)
    {
        var scale = isScaled ? body.Size / NaturalSize : Vector2.One;
        var bleed = picture.Bleed;
        return body.Grow(bleed.Left * scale.X, bleed.Bottom * scale.Y, bleed.Right * scale.X, bleed.Top * scale.Y);
    }
}
