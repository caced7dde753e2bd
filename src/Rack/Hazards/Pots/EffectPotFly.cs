using System.Collections;

namespace CoreRack;

/// <summary>A piece leaps out of its pot in a bow onto its cell, above all others.</summary>
public sealed class EffectPotFly : RackPart
{
    private const float TicksPerSecond = 60;
    private const float FlightDepth = -0.2f;
    private const int FlyingOrder = 400;
    private const float SimulatedSeconds = 0.25f;

    private Fruit? _fruit;
    private Vector3 _targetPosition;
    private Action<bool, Fruit?, Vector2>? _finishedCallback;

    /// <summary>The settings of its shortest and longest time begin with this.</summary>
    public string Duration { get; set; } = "Pot_Fly_Duration";

    /// <summary>The callback hears whether it has arrived.</summary>
    public void Initialize(Fruit? fruit, Vector3 targetPosition, Action<bool, Fruit?, Vector2>? finishedCallback) =>
        (_fruit, _targetPosition, _finishedCallback) = (fruit, targetPosition, finishedCallback);

    public void SetSortOrder(int value)
    {
        if (!_fruit.Exists()) return;
        if (_fruit.RootSpriteRenderer.Exists()) _fruit.RootSpriteRenderer.SortingOrder = value;
        if (_fruit.Piece?.PlumperScript.OrNull() is { } plumper) plumper.SetSortingOrder(value);
    }

    protected override void OnFirstRun() => StartRoutine(Fly());

    private IEnumerator Fly()
    {
        var target = new Vector2(_targetPosition.X, _targetPosition.Y);
        if (!_fruit.Exists() || _fruit.Piece == null)
        {
            _finishedCallback?.Invoke(false, _fruit.OrNull(), target);
            yield break;
        }

        // Drawn whether anybody watches or not: the same seed is the same game.
        int shortest = JXProtoDatabase.GetSetting(Duration + "_Min"), longest = JXProtoDatabase.GetSetting(Duration + "_Max");
        var duration = (shortest + rack.RandomInt(longest - shortest)) / TicksPerSecond;
        if (IsSimulating)
        {
            yield return new WaitForSeconds(SimulatedSeconds);
            Land(target);
            yield break;
        }

        _fruit.IsInFlyingState = true;
        var start = _fruit.Object.LocalPosition with { Z = FlightDepth };
        SetSortOrder(FlyingOrder);
        for (var time = 0f; duration > 0 && time <= duration;)
        {
            if (!_fruit.Exists() || _fruit.Piece == null)
            {
                _finishedCallback?.Invoke(false, _fruit.OrNull(), target);
                yield break;
            }

            time += Time.deltaTime;
            _fruit.Object.LocalPosition = new Vector3(FallingBow.At(new Vector2(start.X, start.Y), target, time, duration), FlightDepth);
            _fruit.SetSize(1 + MathF.Sin(MathF.PI * Math.Clamp(time / duration, 0, 1)));
            yield return null;
        }

        Land(target);
    }

    private void Land(Vector2 target)
    {
        if (_fruit.Exists())
        {
            _fruit.Object.LocalPosition = _targetPosition;
            if (_fruit.Piece is { } piece) piece.Position = target;
            _fruit.FitScale();
            SetSortOrder(0);
        }

        _finishedCallback?.Invoke(_fruit.Exists(), _fruit.OrNull(), target);
    }
}
