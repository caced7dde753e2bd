/// <summary>Whoever speaks, or is celebrated, is seen whole: nobody stands before or behind him, nor so close that their faces touch. Only whom his words speak of may stay.</summary>
internal static class OnStage
{
    /// <summary>Who lies at his feet is in nobody's way.</summary>
    private const float Feet = .3f;

    /// <summary>Of a figure's height: its body without what it swings.</summary>
    private const float Breadth = .6f;

    public static bool IsAnybody => SpeaksInFront.All.Count > 0 || RoomSpeechBubbleManager.Instance.OrNull() is { Speaker: not null };

    public static bool IsHiddenBy(WalkerFigure other)
    {
        if (RoomSpeechBubbleManager.Instance.OrNull() is { Speaker: { } speaker } words && speaker != other && words.SpeaksOf != other.Figure.Figure
            && AreClose(speaker, other)) return true;
        if (SpeaksInFront.All.Count == 0 || UiCamera.OfScreens.OrNull() is not { } screen || RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is not { } room) return false;
        var body = Seen(room, other.Object.Position, other.Height);
        foreach (var one in SpeaksInFront.All)
            if (Touch(Seen(screen, one.Object.Position, one.Height * one.Object.WorldScale.Y), body)) return true;
        return false;
    }

    /// <summary>One of them hides something of the other.</summary>
    public static bool AreClose(WalkerFigure one, WalkerFigure other) => RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is { } room
        && Touch(Seen(room, one.Object.Position, one.Height), Seen(room, other.Object.Position, other.Height));

    private static bool Touch(Rect speaker, Rect body) => speaker.Grow(0, -speaker.Height * Feet, 0, 0).Overlaps(body);

    /// <summary>As shares of the screen.</summary>
    private static Rect Seen(Camera camera, Vector3 feet, float height)
    {
        var side = new Vector3(height * Breadth / 2, 0, 0);
        var (least, most) = (camera.WorldToViewport(feet - side), camera.WorldToViewport(feet + side + new Vector3(0, height, 0)));
        return new(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }
}
