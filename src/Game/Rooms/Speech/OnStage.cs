/// <summary>
/// Whoever speaks, or is celebrated, is seen whole: nobody stands before or behind him, nor so close that their faces touch. Only whom his words
/// speak of may stay.
/// </summary>
internal static class OnStage
{
    /// <summary>Who lies at his feet is in nobody's way.</summary>
    private const float Feet = .3f;

    public static bool IsAnybody => SpeaksInFront.All.Count > 0 || RoomSpeechBubbleManager.Instance.OrNull() is { Speaker: not null };

    public static bool IsHiddenBy(WalkerFigure other)
    {
        if (RoomSpeechBubbleManager.Instance.OrNull() is { Speaker: { } speaker } words && speaker != other && words.SpeaksOf != other.Figure.Figure
            && AreClose(speaker, other)) return true;
        if (SpeaksInFront.All.Count == 0
            || UiCamera.OfScreens.OrNull() is not { } screen
            || RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is not { } room)
            return false;
        var body = InSight.OfFigure(room, other.Object.Position, other.Height);
        foreach (var one in SpeaksInFront.All)
            if (Touch(InSight.OfFigure(screen, one.Object.Position, one.Height * one.Object.WorldScale.Y), body)) return true;
        return false;
    }

    /// <summary>One of them hides something of the other.</summary>
    public static bool AreClose(WalkerFigure one, WalkerFigure other) => RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is { } room
        && Touch(InSight.OfFigure(room, one.Object.Position, one.Height), InSight.OfFigure(room, other.Object.Position, other.Height));

    private static bool Touch(Rect speaker, Rect body) => speaker.Grow(0, -speaker.Height * Feet, 0, 0).Overlaps(body);
}
