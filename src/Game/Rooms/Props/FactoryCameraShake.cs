using System.Collections;

/// <summary>Shakes its object, and leaves it where it has been, or where somebody has put it meanwhile.</summary>
public sealed class FactoryCameraShake : Component
{
    /// <summary>How strongly, over the seconds.</summary>
    public Curve curve = new((0, 0), (.2f, 1), (1, 0)) { Between = Ease.InOutSine };

    public float Magnitude = .1f;

    /// <summary>0 jumps, near 1 sways.</summary>
    public float Smoothness = .5f;

    public bool ShakeOnEnable;
    public float Delay;

    private Vector3 _rest;
    private Vector3 _shaken;
    private bool _isRunning;

    /// <summary>One at a time: who asks while it shakes is served already.</summary>
    public void ShakeCamera(float delay)
    {
        if (_isRunning) return;
        _isRunning = true;
        StartRoutine(Shake(delay));
    }

    protected override void OnEnabled()
    {
        if (ShakeOnEnable) ShakeCamera(Delay);
    }

    protected override void OnDisabled()
    {
        if (_isRunning) Place(default);
        _isRunning = false;
    }

    private IEnumerator Shake(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        _shaken = _rest = Object.LocalPosition;
        var offset = Vector3.Zero;
        for (var time = 0f; time < curve.Keys[^1].Time; time += StageClock.Delta)
        {
            offset = Vector3.Lerp(new Vector3(Jitter(), Jitter(), Jitter()) * curve.At(time), offset, Smoothness);
            Place(offset);
            yield return null;
        }

        Place(default);
        _isRunning = false;
    }

    private void Place(Vector3 offset)
    {
        if (Object.LocalPosition != _shaken) _rest = Object.LocalPosition;
        Object.LocalPosition = _shaken = _rest + offset;
    }

    private float Jitter() => (Random.Shared.NextSingle() * 2 - 1) * Magnitude;
}
