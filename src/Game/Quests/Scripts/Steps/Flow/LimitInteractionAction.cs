/// <summary>
/// Waits until the player has touched one thing, while nothing else answers. With "continue" the script goes on meanwhile; "resume" waits for
/// what such a step has begun.
/// </summary>
public sealed class LimitInteractionAction(JXProtoAction data) : ThingAction(data)
{
    private string Thing => GetText(1);

    private bool IsNamed => !Thing.Equals("any", StringComparison.OrdinalIgnoreCase) && !Thing.Equals("none", StringComparison.OrdinalIgnoreCase);

    public override void Start()
    {
        var mode = GetText(5).ToLowerInvariant();
        if (mode == "resume")
        {
            ForcedQuestFlowState.WaitForIt(OnInteractDelegate);
            return;
        }

        var target = IsNamed ? FindThing(Thing) : null;
        if (IsNamed && !target.Exists()) return;
        if (mode == "continue") Complete();
        if (target.Exists() && GetFloat(4) >= 0) FTUEManager.Instance.OrNull()?.CallLater(GetFloat(6), PointAtThing);
        ForcedQuestFlowState.activateState()?.forcePhase(GetText(2), Thing, GetInt(3), OnInteractDelegate);
    }

    public override void ForceComplete()
    {
        base.ForceComplete();
        OnInteractDelegate();
    }

    private void OnInteractDelegate()
    {
        ForcedQuestFlowState.StopWaiting(OnInteractDelegate);
        Complete();
        if (HasStarted) FTUEManager.Instance.OrNull()?.StopPointing();
    }

    private void PointAtThing()
    {
        if (!HasFinished && GameActionUtils.FindObjectByName(Thing) is { } target) FTUEManager.Instance.OrNull()?.PointAt(target);
    }
}
