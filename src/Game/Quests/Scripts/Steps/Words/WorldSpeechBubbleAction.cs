/// <summary>
/// Marzel says something, and shows what it is about: the player does it, and the script goes on. "any" is any place, "none" waits for nothing.
/// </summary>
public sealed class WorldSpeechBubbleAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        var thing = GetText(2);
        var isAnywhere = thing.Equals("any", StringComparison.OrdinalIgnoreCase);
        var isNowhere = thing.Equals("none", StringComparison.OrdinalIgnoreCase) || thing == "";
        FTUENotifDialog.ShowDialog("Dialogs", GetText(1), isAnywhere);
        if (isNowhere)
        {
            Complete();
            return;
        }

        if (!isAnywhere && GameActionUtils.FindObjectByName(thing) is { } target)
        {
            Spotlight.Show(target);
            if (GetFloat(5) >= 0) Arrows.Show(thing, "down", 0, GetFloat(5), "down", 0, GetFloat(5));
        }

        ForcedQuestFlowState.activateState()?.forcePhase(GetText(3), thing, GetInt(4));
        ForcedQuestFlowState.callback = OnInteracted;
    }

    public override void ForceComplete()
    {
        base.ForceComplete();
        if (HasStarted) OnInteracted();
    }

    private void OnInteracted()
    {
        FTUENotifDialog.HideDialog();
        Spotlight.Hide();
        BouncyArrowPool.Instance.ReleaseAllArrows();
        ForcedQuestFlowState.DeactivateState();
        Complete();
    }
}
