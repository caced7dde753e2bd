using System.Collections;

namespace CoreRack;

/// <summary>Waits. Queued as one that blocks, it holds back all that come after it.</summary>
public sealed class RackActionDelay : RackAction
{
    private float _delayInSeconds;

    public override void InitParams(object?[] args) => _delayInSeconds = (float)args[0]!;

    protected override IEnumerator DoAction()
    {
        if (_delayInSeconds > 0) yield return new WaitForSeconds(_delayInSeconds);
        OnActionComplete();
    }
}
