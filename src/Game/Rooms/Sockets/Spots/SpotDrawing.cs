/// <summary>
/// The pencil drawing of what could stand at a spot. It glows a little as long as the player's stars are enough for it; when the thing comes, it
/// fades behind it.
/// </summary>
public sealed class SpotDrawing : Component
{
    private const float Seconds = .8f;
    private const float Pulse = 2.2f;

    private static Color _gold = Color.Hex("FFF0C8");

    private Tween? _fading;
    private SocketObject? _spot;
    private float _time;
    private bool _isShown = true;

    public void Show(bool isShown)
    {
        if (_isShown == isShown) return;
        _isShown = isShown;
        _fading?.Stop();
        if (!_spot.Exists() || _spot.WasFilled) // what stands here has been there since the room was entered: nobody is to see it come
        {
            Object.IsActive = isShown;
            return;
        }

        var sprite = Get<SpriteRenderer>()!;
        Object.IsActive = true;
        _fading = isShown ? sprite.FadeTo(1, Seconds / 4) : sprite.FadeTo(0, Seconds).With(Ease.InQuad).Then(() => Object.IsActive = false);
    }

    protected override void OnFirstRun() => _spot = Object.GetAbove<SocketObject>();

    protected override void OnFrame()
    {
        var isPayable = _spot.OrNull()?.VisibleState is SocketObject.EVisibleState.Unlocked_CanAfford or SocketObject.EVisibleState.Unlocked_NewlyAffordable;
        if (!isPayable && _time == 0) return;
        _time = isPayable ? _time + StageClock.Delta : 0;
        Get<SpriteRenderer>()!.Tint = Color.Lerp(Color.White, _gold, .5f - .5f * MathF.Cos(_time * MathF.Tau / Pulse));
    }
}
