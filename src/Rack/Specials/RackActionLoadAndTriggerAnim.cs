using System.Collections;

namespace CoreRack;

/// <summary>Plays a small scene over the board. It is kept, hidden, for the next time.</summary>
public sealed class RackActionLoadAndTriggerAnim : RackAction
{
    private LoadAndTriggerAnimContext? animContext;

    public static RackActionLoadAndTriggerAnim? QueueAction(Rack rack, RackAction? parentAction, LoadAndTriggerAnimContext context) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionLoadAndTriggerAnim>(parentAction, context);

    public override void InitParams(object?[] args) => animContext = args.Length > 0 ? args[0] as LoadAndTriggerAnimContext : null;

    protected override IEnumerator DoAction()
    {
        if (animContext != null) yield return Play(rack, animContext);
        OnActionComplete();
    }

    /// <summary>Until it has said that it is over.</summary>
    public static IEnumerator Play(Rack rack, LoadAndTriggerAnimContext context) => rack.Signs.Play(context);
}
