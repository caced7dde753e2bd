/// <summary>Colour runs into a drawing from below, until the painted thing stands there.</summary>
public sealed class ColoredIn : Component
{
    public const float Seconds = .6f;

    public void Begin()
    {
        if (Get<SpriteRenderer>() is not { } sprite) return;
        (sprite.Kind, sprite.FillDirection, sprite.Fill) = (SpriteKind.Filled, FillDirection.BottomToTop, 0);
        sprite.To(1, Seconds, static s => s.Fill, static (s, v) => s.Fill = v).With(Ease.InOutSine).Then(() => sprite.Kind = SpriteKind.Plain);
        JXEngineNotifications.RaiseAudio("DrawingColored");
    }
}
