using System.Collections;

namespace CoreRack;

/// <summary>Something is on its way, for so many seconds. What it brings comes when it has arrived.</summary>
public sealed class RackActionFireMissle(float duration, Action onArrived) : RackAction
{
    protected override IEnumerator DoAction()
    {
        yield return new WaitForSeconds(0); // it starts with the next step
        yield return new WaitForSeconds(duration);
        onArrived();
        OnActionComplete();
    }
}
