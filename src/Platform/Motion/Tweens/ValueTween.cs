namespace Stage;

/// <summary>Brings one value of a target from what it is to another.</summary>
internal sealed class ValueTween<TTarget, TValue>(
    TTarget target, SceneNode? node, float seconds, TValue to, Func<TTarget, TValue> read, Action<TTarget, TValue> write,
    Func<TValue, TValue, float, TValue> mix)
    : Tween(node, seconds) where TTarget : class
{
    private readonly TTarget _target = target;
    private readonly Action<TTarget, TValue> _write = write;
    private TValue _from = default!;

    internal override bool IsRivalOf(Tween other) =>
        other is ValueTween<TTarget, TValue> value && value._target == _target && value._write == _write;

    protected override void ReadStart() => _from = read(_target);

    protected override void Set(float share) => _write(_target, mix(_from, to, Eased(share)));
}
