using System.Collections;

namespace CoreRack;

/// <summary>Keeps the match pass above it open. Whoever queued it may cut it short.</summary>
public sealed class RackActionMatchEndDelay : RackAction
{
    /// <summary>Seconds that are left.</summary>
    public float _delay { get; set; }

    public static RackActionMatchEndDelay? QueueAction(RackAction? parentAction, float delay) =>
        GameSession.Rack.Exists() && GameSession.Rack.ActionManager.Exists() ? GameSession.Rack.ActionManager.QueueAction<RackActionMatchEndDelay>(parentAction, delay) : null;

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
