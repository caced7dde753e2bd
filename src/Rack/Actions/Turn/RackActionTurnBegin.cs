using System.Collections;

namespace CoreRack;

public sealed class RackActionTurnBegin : RackAction
{
    protected override IEnumerator DoAction()
    {
        OnActionComplete();
        yield break;
    }
}
