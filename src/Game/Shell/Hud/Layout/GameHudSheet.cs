/// <summary>The sheet with what the level asks for. Beside the board it stands, its parts below each other; above the board of an upright window it lies, with the parts side by side.</summary>
internal sealed class GameHudSheet : Component
{
    public static readonly Vector2 Standing = new(300, 524);
    public static readonly Vector2 Lying = new(880, 200);

    private readonly List<(Box Part, Vector2 WhenStanding, Vector2? WhenLying)> _parts = [];

    /// <summary>Where the middle of a part is, seen from the middle of the upper edge. Some have no use on a lying sheet.</summary>
    public void Add(SceneObject part, Vector2 whenStanding, Vector2? whenLying) => _parts.Add((part.Get<Box>()!, whenStanding, whenLying));

    public void Turn(bool isLying)
    {
        var sheet = Get<Box>()!;
        (sheet.FixedWidth, sheet.FixedHeight) = isLying ? (Lying.X, Lying.Y) : (Standing.X, Standing.Y);
        foreach (var (part, whenStanding, whenLying) in _parts)
        {
            if (whenLying == null) part.Object.IsActive = !isLying;
            var place = isLying ? whenLying ?? default : whenStanding;
            part.Over = new(.5f, 0, place.X, place.Y);
        }

        sheet.Change();
    }
}
