/// <summary>Taps, and the camera that comes to look.</summary>
public partial class SocketObject
{
    /// <summary>Whoever has looked closely sees the whole room again.</summary>
    private const float kBackoutZoom = 1;

    private const string MomentQuest = "FTUE_NewlyAffordableSocketMoment";

    public float cameraFocusOnTimeSeconds = 1;
    public float cameraRestoreTimeSeconds = .75f;
    public SocketCameraOffsets? CameraOffsets;
    public Vector3 kStarFocusOffset = new(-.5f, 0, -.5f);
    public Vector3 marketFocusOffset = new(-.5f, 0, -.5f);
    public float marketFocusZoom;
    public Vector3 completeOffset = new(-.5f, 0, -.5f);
    public float completeZoom = -1; // keeps it

    private NewlyAffordableState? _newlyAffordableState;

    /// <summary>There is nothing to choose any more. A prize can be exchanged for others.</summary>
    private bool IsSettled => ProtoSocketData is { IsOwned: true, suppressMarket: true } and not { keystoneSocket: true, SocketItem: not null };

    /// <summary>Not while a lesson shows it; one that was broken off doesn't keep it.</summary>
    public bool CanTouch =>
        SocketManager.Instance.Exists() && ProtoSocketData != null && !IsLocked && !(_newlyAffordableState is { IsActive: true } && FTUEManager.AnyFTUEActive);

    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (gesture is JXTapEvent) return _lockedMarker.Exists() && thing.IsBelow(_lockedMarker) ? SayWhatOpensIt() : DoTouch();
        if (gesture is not JXFingerHoverEvent hover) return false;
        return (hover.hoverPhase == JXFingerHoverEvent.HoverPhase.Exit || CanTouch && !IsSettled) && LightUp(hover);
    }

    /// <summary>What is the player's offers him other designs; what isn't yet names its price.</summary>
    public bool DoTouch()
    {
        if (!CanTouch) return false;
        var (socket, manager) = (ProtoSocketData!, SocketManager.Instance!);
        if (IsEndOfContent || VisibleState == EVisibleState.EndOfContent)
        {
            if (socket.ProtoSocketZone == null) StageLog.Error("EOC with invalid proto zone data");
            GameNotifications.RaiseLoadNextZone(socket.ProtoSocketZone?.id ?? "");
            return true;
        }

        if (socket.IsOwned)
        {
            if (IsSettled || !ModalDialog.DoModalOnce<SocketDialog>(socket).Exists()) return false;
            TrackTap();
            manager.LastInteractSocketObject = this;
            FocusAtSocket(true, true);
            return true;
        }

        manager.LastInteractSocketObject = this;
        if (ModalDialog.DoModalOnce<SocketUnlockDialog>(socket).OrNull() is not { } dialog) return false;
        if (VisibleState is EVisibleState.Unlocked_CanAfford or EVisibleState.Unlocked_NewlyAffordable) GameNotifications.RaiseSocketStarTapped(true);
        else if (VisibleState == EVisibleState.Unlocked_CannotAfford) GameNotifications.RaiseSocketStarTapped(false);
        TrackTap();
        if (dialog.Get<SocketUnlockViewModel>() is { IsInitialized: false } model) model.Initialize(null, [socket, this]);
        FocusAtSocket(true, socket.HasStages);
        if (JXFocusAtCameraController.Instance.OrNull()?.Get<Camera>() is { } close) PriceInView.Aim(close, this);
        return true;
    }

    /// <summary>Whoever pulls at the lock is told what it waits for. False when there is none.</summary>
    public bool SayWhatOpensIt()
    {
        if (!IsLocked || _lockedMarker.OrNull() is not { IsActive: true } mark || SocketManager.Instance.OrNull() is not { } manager) return false;
        JXEngineNotifications.RaiseAudio("LevelLocked");
        mark.Get<SocketObjectContent>()!.PlayAnim(mark, SocketMarkerTemplates.Rattle);
        LockTooltip.Say(mark, manager.WhatOpens(ProtoSocketData!));
        return true;
    }

    /// <summary>Looks at the spot: from near with a camera of its own until that is popped, or with the player's own camera.</summary>
    public void FocusAtSocket(bool useFocusCamera, bool market, Action? callback = null, bool instant = false)
    {
        var place = Object.Position;
        if (!useFocusCamera)
        {
            if (instant) SetCameraFocusToCompleteOffset();
            else JXRtsCameraController.FocusCameraAt(place + completeOffset, 0, callback);
            return;
        }

        var point = place + (market ? marketFocusOffset : kStarFocusOffset);
        JXRtsCameraController.Instance.OrNull()?.SetCameraFocus(point, kBackoutZoom);
        if (JXFocusAtCameraController.Instance.OrNull() is not { } close) return;
        close.FocusAt(point, market ? marketFocusZoom : 0);
        RoomCameraManager.Instance.OrNull()?.PushCamera(
            close.Get<Camera>()!, RoomCameraManager.Priority.SocketObject, instant ? 0 : cameraFocusOnTimeSeconds, cameraRestoreTimeSeconds);
    }

    public void SetCameraFocusToCompleteOffset() => JXRtsCameraController.Instance.OrNull()?.SetCameraFocus(Object.Position + completeOffset, completeZoom);

    public NewlyAffordableState? GetNewlyAffordableState() => _newlyAffordableState;

    public void CancelNewlyAffordableState()
    {
        _newlyAffordableState?.Cancel();
        if (VisibleState != EVisibleState.Unlocked_NewlyAffordable) return;
        VisibleState = EVisibleState.Locked;
        UpdateVisibleState(false);
    }

    /// <summary>A room that is entered begins at the spot that is next.</summary>
    public virtual void CheckAndFocusOnRoomLoad()
    {
        if ((IsLocked || IsFilled) && !IsEndOfContent || SocketManager.Instance.OrNull() is not { } manager) return;
        if (!string.IsNullOrEmpty(manager.ForcedCameraSocketId) && manager.ForcedCameraSocketId != SocketId) return;
        RoomCameraManager.Instance.OrNull()?.OnRoomLoaded(RoomCameraManager.Priority.SocketObject, () =>
        {
            manager.ForcedCameraSocketId = "";
            if (this.Exists() && JXRtsCameraController.Instance.OrNull() is { } player) player.SetCameraFocus(PriceInView.FocusOn(player.Get<Camera>()!, this));
        }, null);
    }

    public void SetupOffsets()
    {
        if (CameraOffsets?.GetSettings(SocketId) is not { } own) return;
        (marketFocusOffset, marketFocusZoom, completeOffset, completeZoom) = (own.MarketFocusOffset, own.MarketFocusZoom, own.CompleteOffset, own.CompleteZoom);
    }

    public void CheckNewlyAffordableMoment()
    {
        IsLocked = CheckLocked();
        if (IsLocked || ProtoSocketData == null) return;
        IsFilled = ProtoSocketData.CheckActive(false);
        if (!IsFilled && NewlyAffordableState.IsSocketNewlyAffordable(ProtoSocketData)) StartNewlyAffordableMoment();
    }

    /// <summary>A script leads through it. Without one nobody would ever end it, so there is none.</summary>
    public void StartNewlyAffordableMoment()
    {
        var isScripted = SocketManager.Instance.OrNull() is { ScriptedNewlyAffordableSocketEnabled: true };
        var goesOn = JXGameStateManager.Instance.OrNull()?.IsTypeInStack<LevelNodesBarState>() == true; // the next level is offered already
        if (!isScripted && (goesOn || RoomHudController.HasEndedRegion || JXQuestManager.Instance.OrNull()?.GetQuest(MomentQuest) == null))
        {
            NewlyAffordableState.SetSeenFlag(ProtoSocketData); // the price says it, too; and so does Marzel at the end of a region
            return;
        }

        VisibleState = EVisibleState.Unlocked_NewlyAffordable;
        _newlyAffordableState = new(ProtoSocketData!);
        if (!isScripted) JXQuestManager.Instance.OrNull()?.Replay(MomentQuest);
    }

    private void TrackTap() => StatManager.TrackCount(
        "ui_nav", "factory", "marzel_spots", "click", SocketId,
        StatManager.GetMaxLevelReached(0).ToString(System.Globalization.CultureInfo.InvariantCulture), 1);
}
