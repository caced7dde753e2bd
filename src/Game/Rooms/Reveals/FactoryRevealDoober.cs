/// <summary>What was gained flies from a dialog to the thing in the room to which it belongs.</summary>
public sealed class FactoryRevealDoober : Component
{
    public Curve xCurve = new((0, 0), (1, 1)) { Between = Ease.InOutSine };
    public Curve yCurve = new((0, 0), (1, 1)) { Between = Ease.InBack };
    public Curve sCurve = new((0, 0), (1, 1));
    public float delayTimeSeconds;
    public float curveTimeSeconds = 1;
    public float endTimeSeconds;
    public float targetScale = 1;

    private float _time;
    private SceneObject? _completeItem;
    private Vector3 _startPosition;
    private float _startScale;
    private Action? _doneCallback;

    public void Setup(SceneObject item, Action? doneCallback)
    {
        KillDoober();
        (_completeItem, _startPosition, _startScale, _doneCallback, _time) = (item, item.Position, item.LocalScale.X, doneCallback, -delayTimeSeconds);
        IsEnabled = true;
    }

    public void KillDoober()
    {
        if (_completeItem.Exists()) _completeItem.Destroy();
        _completeItem = null;
    }

    protected override void OnCreated() => IsEnabled = false;

    protected override void OnFrame()
    {
        _time += StageClock.Delta;
        if (_time < 0) return;
        if (_time > curveTimeSeconds + endTimeSeconds)
        {
            KillDoober();
            IsEnabled = false;
            var done = _doneCallback;
            _doneCallback = null;
            done?.Invoke();
            return;
        }

        if (!_completeItem.Exists()) return;
        var share = Math.Clamp(_time / curveTimeSeconds, 0, 1);
        var goal = Layers.Name(Object.Layer) == "Sockets" ? JXUIFollowTarget.WorldToUITransform(Object.Position) : Object.Position;
        _completeItem.Position = new(
            float.Lerp(_startPosition.X, goal.X, xCurve.At(share)),
            float.Lerp(_startPosition.Y, goal.Y, yCurve.At(share)),
            _startPosition.Z);
        _completeItem.LocalScale = new(float.Lerp(_startScale, targetScale, sCurve.At(share)));
    }

    protected override void OnDestroyed() => KillDoober();
}
