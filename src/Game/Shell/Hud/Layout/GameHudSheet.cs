/// <summary>
/// The sheet with what the level asks for. Beside the board it stands, its parts below each other; above the board of an upright window it lies,
/// with the parts side by side, and is low where the board needs the height.
/// </summary>
internal sealed class GameHudSheet : Component
{
    public static readonly Vector2 Standing = new(300, 524);
    public static readonly Vector2 Lying = new(880, 200);
    public static readonly Vector2 Low = new(880, 128);

    /// <summary>Of the ribbon, where its tails still stand out a little from a standing sheet.</summary>
    private const float LongestName = 272;

    private readonly List<(Box Part, Vector2 WhenStanding, Vector2? WhenLying, Vector2? WhenLow)> _parts = [];

    /// <summary>Where the middle of a part is, seen from the middle of the upper edge. Some have no use on a lying sheet.</summary>
    public void Add(SceneObject part, Vector2 whenStanding, Vector2? whenLying, Vector2? whenLow) =>
        _parts.Add((part.Get<Box>()!, whenStanding, whenLying, whenLow));

    /// <summary>To one of the three sizes.</summary>
    public void Turn(Vector2 size)
    {
        var sheet = Get<Box>()!;
        (sheet.FixedWidth, sheet.FixedHeight) = (size.X, size.Y);
        foreach (var (part, whenStanding, whenLying, whenLow) in _parts)
        {
            if (whenLying == null) part.Object.IsActive = size == Standing;
            var place = size == Standing ? whenStanding : (size == Low ? whenLow : whenLying) ?? default;
            part.Over = new(.5f, 0, place.X, place.Y);
        }

        Object.Child("Level")!.Get<Box>()!.MostWidth = size == Standing ? LongestName : size.X;
        sheet.Change();
    }
}
