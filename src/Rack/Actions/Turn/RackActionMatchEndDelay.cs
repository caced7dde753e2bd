using System.Collections;

namespace CoreRack;

/// <summary>Keeps the match pass above it open. Whoever queued it may cut it short.</summary>
public sealed class RackActionMatchEndDelay : RackAction
{
    /// <summary>Seconds that are left.</summary>
    public float _delay { get; set; }

    public static RackActionMatchEndDelay? QueueAction(Rack rack, RackAction? parentAction, float delay) =>
        rack.Exists() && rack.ActionManager.Exists() ? rack.ActionManager.QueueAction<RackActionMatchEndDelay>(parentAction, delay) : null;

    public override void InitParams(object?[] args) => _delay = (float)args[0]!;

    protected override IEnumerator DoAction()
    {
        while (_delay > 0)
        {
            _delay -= Time.deltaTime;
            yield return null;
        }

        OnActionComplete();
    }
}
