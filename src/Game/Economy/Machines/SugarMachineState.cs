using System.Collections;

/// <summary>The player is with his machines: he chooses one, and sees what it brings.</summary>
public sealed class SugarMachineState : JXGameState
{
    /// <summary>The one on which a button was pressed.</summary>
    public int MachineInteractedWith;

    /// <summary>The one that interests him.</summary>
    public int IdForMachineToCenterOn;

    private const float SecondsBack = 2;
    private const string AskedFor = "asked_for_machines";

    private bool popped;
    private CineCamera? _visit;

    /// <summary>Without a machine, the one used last. A second click opens nothing more. The first time, it is a lesson that comes here.</summary>
    public static void Open(int? machine = null)
    {
        if (JXGameStateManager.Instance.OrNull() is not { } states || states.IsTypeInStack<SugarMachineState>()) return;
        if (JXQuestManager.Instance.OrNull() is { } quests && quests.GetState(SugarMachineManager.FTUE_ID) == ProtoQuestState.Idle)
        {
            InventoryHelper.SetFlag(AskedFor, 1);
            quests.ProcessQuestNow(SugarMachineManager.FTUE_ID);
            if (quests.GetState(SugarMachineManager.FTUE_ID) == ProtoQuestState.Active) return;
        }

        states.PushGameState(
            states.Object.Add<SugarMachineState>(state =>
                state.IdForMachineToCenterOn = machine ?? SugarMachineManager.Instance.OrNull()?.LastMachineUsed ?? 0));
    }

    /// <summary>Also when a state above this one has gone: then he chooses again.</summary>
    public override void OnEnterState()
    {
        base.OnEnterState();
        if (popped || SugarMachineManager.Instance.OrNull() is not { } machines || machines.FTUEStep == SugarMachineManager.FTUEState.SkipCarousel)
        {
            PopState();
            return;
        }

        HUDTween.RaiseTween(HUDTweenType.disperse);
        StartRoutine(ChooseMachine(machines));
    }

    public override void OnExitState()
    {
        base.OnExitState();
        HUDTween.RaiseReset(HUDTweenType.disperse);
    }

    public void PopState()
    {
        popped = true;
        Leave(); // also from below what has opened meanwhile
    }

    protected override void OnDestroyed()
    {
        EndVisit();
        if (World.Get<SugarMachineCarouselDialog>().OrNull() is { } carousel) JXUIManager.Instance.OrNull()?.CloseDialog(carousel.Object, true, true);
    }

    private IEnumerator ChooseMachine(SugarMachineManager machines)
    {
        yield return null;
        string?[] answer = ["Close"];
        var isLesson = machines.FTUEStep == SugarMachineManager.FTUEState.FreeRun;
        var carousel = ModalDialog.DoModal<SugarMachineCarouselDialog>(IdForMachineToCenterOn);
        yield return ModalDialog.WaitOnClose(carousel, answer, true, () => MachineInteractedWith = carousel!.MachineInteractedWith);
        switch (answer[0])
        {
            case "InsufficientSugar" when JXGameStateManager.Instance.OrNull() is { } states:
                states.PushGameState(states.Object.Add<SugarMachinePurchaseState>(purchase => purchase.MachineInteractedWith = MachineInteractedWith));
                yield break;
            case "OpenBars":
                MarzelBarState.Open();
                yield break;
            case "MachineAlreadyRunning":
                yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<SugarMachineRunningDialog>());
                break;
            case "Start" when isLesson:
                machines.SetFirstActivationDone(MachineInteractedWith);
                break;
            case "Start":
                string?[] next = ["Take"];
                yield return ShowReward(machines, next);
                if (next[0] != "OpenBars") break;
                MarzelBarState.Open();
                Leave();
                yield break;
        }

        PopState();
        if (answer[0] == "Start" && !isLesson && TransitionManager.Instance.OrNull() is { IsRoomState: true })
            World.Get<RoomHudController>().OrNull()?.OnExpandLevelNodesPressed();
    }

    private IEnumerator ShowReward(SugarMachineManager machines, string?[] answer)
    {
        if (!machines.IsFirstActivationDone(MachineInteractedWith))
        {
            yield return VisitMachine(machines);
            machines.SetFirstActivationDone(MachineInteractedWith);
            yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<SugarMachineBoostUseDialog>(MachineInteractedWith));
        }

        yield return ModalDialog.WaitOnClose(
            ModalDialog.DoModal<SugarMachineRewardDialog>(
                MachineInteractedWith, CelebrationIntensity.Medium, machines.GetMarzelBarRewardStatus(), machines.LastMarzelBarsGranted),
            answer);
    }

    /// <summary>The camera looks at it, when it stands in the room that the player sees.</summary>
    private IEnumerator VisitMachine(SugarMachineManager machines)
    {
        CineCamera.Find(SugarMachineManager.CINE_CAM_IDS[MachineInteractedWith], scene => _visit = scene);
        if (_visit.OrNull()?.Get<Camera>() is not { } camera || RoomCameraManager.Instance.OrNull() is not { } view) yield break;
        machines.IsSugarMachineUnlockAnimationRunning = true;
        _visit!.Rebind();
        _visit.Object.IsActive = true;
        view.PushCamera(camera, RoomCameraManager.Priority.FactoryReveal, 0, SecondsBack);
        while (_visit.Exists() && !_visit.IsDone) yield return null;
        EndVisit();
    }

    /// <summary>Also when the player is called away meanwhile.</summary>
    private void EndVisit()
    {
        if (SugarMachineManager.Instance.OrNull() is { } machines) machines.IsSugarMachineUnlockAnimationRunning = false;
        if (!_visit.Exists()) return;
        _visit.Object.IsActive = false;
        RoomCameraManager.Instance.OrNull()?.PopCamera(_visit.Get<Camera>());
        _visit = null;
    }
}
