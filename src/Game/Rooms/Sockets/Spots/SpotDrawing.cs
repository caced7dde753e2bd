/// <summary>The pencil drawing of what could stand at a spot. When the thing comes, it fades behind it.</summary>
public sealed class SpotDrawing : Component
{
    private const float Seconds = .8f;

    private Tween? _fading;
    private bool _isShown = true;

    public void Show(bool isShown)
    {
        if (_isShown == isShown) return;
        _isShown = isShown;
        _fading?.Stop();
        var sprite = Get<SpriteRenderer>()!;
        Object.IsActive = true;
        _fading = isShown ? sprite.FadeTo(1, Seconds / 4) : sprite.FadeTo(0, Seconds).With(Ease.InQuad).Then(() => Object.IsActive = false);
    }
}
