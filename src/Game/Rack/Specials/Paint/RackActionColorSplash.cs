using System.Collections;

namespace CoreRack;

/// <summary>Somebody splashes about with colour before paint flies: for a while when the player has never seen it, then only briefly.</summary>
public sealed class RackActionColorSplash : RackAction
{
    /// <summary>In seconds. Who plays another scene may be waiting for what this paint belongs to.</summary>
    private const float LongestWait = 6;

    public static RackAction? QueueAction(RackAction? parentAction) => GameSession.Rack.OrNull()?.ActionManager.QueueAction<RackActionColorSplash>(parentAction);

    protected override IEnumerator DoAction()
    {
        if (rack.RackDef.GetFeature<RackFeaturePaintedFruit>() is { } paint && GameSession.RackView.OrNull() is { } view)
        {
            for (var time = 0f; time < LongestWait && !IsSceneFree(); time += Time.deltaTime) yield return null;
            yield return WaitForActionToComplete(RackActionLoadAndTriggerAnim.QueueAction(ParentAction, At(Choose(paint), view)));
        }

        OnActionComplete();
    }

    private bool IsSceneFree()
    {
        foreach (var action in _actionMgr.activeActions)
            if (action is RackActionLoadAndTriggerAnim or RackActionDrop && !action.IsActionAnAncestor(this)) return false;
        return true;
    }

    private static LoadAndTriggerAnimContext Choose(RackFeaturePaintedFruit paint)
    {
        if (TesselSimulator.IsSimulating || paint.BigMomentAnimationTriggered) return paint.ShortMomentContext;
        paint.BigMomentAnimationTriggered = true;
        return paint.LongMomentContext;
    }

    /// <summary>In the middle of what is seen of the board, at its foot.</summary>
    private static LoadAndTriggerAnimContext At(LoadAndTriggerAnimContext scene, RackView view) =>
        new(scene.TemplatePath, scene.LocalPos + new Vector3((view.RackVisibleLeftColumnIndex + view.RackVisibleRightColumnIndex) / 2f, view.RackVisibleBottomRowIndex, 0), scene.AnimTimeOut, scene.DeactivateXformDelay);
}
