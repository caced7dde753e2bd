/// <summary>
/// Marzel says something, and shows what it is about: the player does it, and the script goes on. "any" is any place, "none" waits for nothing.
/// </summary>
[StringReferenceValidator("Dialogs")]
public sealed class WorldSpeechBubbleAction(JXProtoAction data) : JXProtoActionController(data)
{
    private bool _hidesButtons;

    public override void Start()
    {
        var thing = GetText(2);
        var isAnywhere = thing.Equals("any", StringComparison.OrdinalIgnoreCase);
        var isNowhere = thing.Equals("none", StringComparison.OrdinalIgnoreCase) || thing == "";
        var target = isAnywhere || isNowhere ? null : GameActionUtils.FindObjectByName(thing);
        HasStarted = !FTUENotifDialog.HasToWait(GetFloat(6), target);
        if (!HasStarted) return;
        FTUENotifDialog.ShowDialog("Dialogs", GetText(1), isAnywhere, GetFloat(6), target);
        if (isNowhere)
        {
            Complete();
            return;
        }

        if (isAnywhere) HideButtons(true); // whoever presses them would only make Marzel go on
        if (target.Exists())
        {
            FTUEManager.Instance.OrNull()?.PointAt(target, GetFloat(5) >= 0);
            if (target.Layer != JXUIManager.Instance.OrNull()?.Object.Layer) HideButtons(true); // lit buttons that don't answer would lie over it
        }

        ForcedQuestFlowState.activateState()?.forcePhase(GetText(3), thing, GetInt(4), OnInteracted);
    }

    public override void ForceComplete()
    {
        base.ForceComplete();
        if (HasStarted) OnInteracted();
    }

    private void HideButtons(bool hides)
    {
        if (hides == _hidesButtons) return;
        _hidesButtons = hides;
        if (hides) HUDTween.RaiseTween(HUDTweenType.disperseKeepTopHUDs);
        else HUDTween.RaiseReset(HUDTweenType.disperseKeepTopHUDs);
    }

    private void OnInteracted()
    {
        ForcedQuestFlowState.StopWaiting(OnInteracted);
        HideButtons(false);
        FTUENotifDialog.HideDialog();
        FTUEManager.Instance.OrNull()?.StopPointing();
        ForcedQuestFlowState.DeactivateState();
        Complete();
    }
}
