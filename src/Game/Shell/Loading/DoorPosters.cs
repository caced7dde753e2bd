/// <summary>The nails for posters on both wings of a door.</summary>
internal sealed class DoorPosters : Component
{
    private const float Height = 336;
    private const float Width = 235;

    /// <summary>Where a poster hangs beside the middle of its wing, how much of the wing it takes as it hangs askew, and where the wreath ends.</summary>
    private const float Beside = 84;

    private const float Taken = 264;
    private const float Wreath = 206;

    /// <summary>A smaller one couldn't be read any more.</summary>
    private const float Least = .6f;

    private readonly List<(PictureWidget Sheet, Label Words, float Wing)> _nails = [];

    public void AddNail(SceneObject wing, int side) => wing.AddChild("Poster", nail =>
    {
        nail.LocalPosition = new(side * Beside, 10, 0);
        nail.Angle = side * -4;
        var sheet = nail.Add<PictureWidget>(static sheet => (sheet.Width, sheet.Height, sheet.Depth) = (Width, Height, 1));
        nail.AddChild("Words", words =>
        {
            words.LocalPosition = new(0, -131, 0);
            _nails.Add(
                (sheet,
                    words.Add<Label>(static label =>
                        (label.Style, label.Width, label.Height, label.Depth, label.MaxLines) = (TextStyle.Body.Sized(16), 190, 40, 2, 2)),
                wing.LocalPosition.X));
        });
    });

    /// <summary>When the door begins to close.</summary>
    public void Hang()
    {
        var posters = TravelPosterManager.Instance.OrNull()?.Hang() ?? [];
        for (var i = 0; i < _nails.Count; i++)
        {
            var (sheet, words, wing) = _nails[i];
            sheet.Object.IsActive = i < posters.Length && Fit(sheet.Object, wing);
            if (i < posters.Length) (sheet.PictureName, words.Text) = (posters[i].assetPath, QLoc.T("Dialogs", posters[i].assetPath + "_name"));
        }
    }

    /// <summary>In a narrow window it hangs closer to the wreath, and is smaller.</summary>
    private static bool Fit(SceneObject nail, float wing)
    {
        var middle = MathF.Abs(wing);
        var end = MathF.Min(2 * middle, UiRoot.ScreenSize.X / 2 / nail.Parent!.Parent!.LocalScale.X);
        var scale = MathF.Min(1, (end - Wreath) / Taken);
        if (scale < Least) return false;
        nail.LocalScale = new(scale);
        nail.LocalPosition = nail.LocalPosition with { X = MathF.Sign(wing) * (MathF.Min(middle + Beside, end - Taken / 2 * scale) - middle) };
        return true;
    }
}
