/// <summary>How scripts write where an arrow points.</summary>
public static class Arrows
{
    public static ArrowDirection Direction(string text) => text switch
    {
        "up" => ArrowDirection.Up,
        "left" => ArrowDirection.Left,
        "right" => ArrowDirection.Right,
        _ => ArrowDirection.Down,
    };

    /// <summary>False when there is no such thing, or no arrow left.</summary>
    public static bool Show(string thing, string direction, float x, float y, string wideDirection, float wideX, float wideY) =>
        thing != ""
            && BouncyArrowPool.Instance.GetArrow() is { } arrow
            && arrow.AttachArrow(thing, Direction(direction), x, y, Direction(wideDirection), wideX, wideY);
}
