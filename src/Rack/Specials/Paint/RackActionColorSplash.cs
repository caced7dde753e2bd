using System.Collections;

namespace CoreRack;

/// <summary>
/// Somebody splashes about with colour before paint flies: at length when the player has never seen it, then only briefly. The paint waits equally
/// long each time, so that a game plays alike whoever watches.
/// </summary>
public sealed class RackActionColorSplash : RackAction
{
    private const float UntilPaintFlies = 0.4f;

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction) => rack.OrNull()?.ActionManager.QueueAction<RackActionColorSplash>(parentAction);

    protected override IEnumerator DoAction()
    {
        if (rack.RackDef.GetFeature<RackFeaturePaintedFruit>() is { } paint)
        {
            if (!rack.DisableGraphics && IsSceneFree()) _actionMgr.StartRoutine(RackActionLoadAndTriggerAnim.Play(rack, At(Choose(paint))));
            yield return new WaitForSeconds(UntilPaintFlies);
        }

        OnActionComplete();
    }

    /// <summary>No figure of another action covers the board now.</summary>
    private bool IsSceneFree() => !_actionMgr.activeActions.Exists(static action => action is RackActionLoadAndTriggerAnim or RackActionDrop);

    private static LoadAndTriggerAnimContext Choose(RackFeaturePaintedFruit paint)
    {
        if (paint.BigMomentAnimationTriggered) return paint.ShortMomentContext;
        paint.BigMomentAnimationTriggered = true;
        return paint.LongMomentContext;
    }

    /// <summary>In the middle of what is seen of the board, at its foot.</summary>
    private LoadAndTriggerAnimContext At(LoadAndTriggerAnimContext scene) =>
        new(
            scene.TemplatePath,
            scene.LocalPos + new Vector3((rack.RackVisibleLeftColumnIndex + rack.RackVisibleRightColumnIndex) / 2f, rack.RackVisibleBottomRowIndex, 0),
            scene.AnimTimeOut, scene.DeactivateXformDelay);
}
