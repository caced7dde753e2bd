using System.Collections;

/// <summary>
/// The way to a secret: the camera goes near, and then its levels are shown, or, when they are won, what was in it. It is gone by a tap, when a new secret
/// appears, and by itself when the player comes home from one of its levels.
/// </summary>
public partial class FactoryRevealManager
{
    private const float Arrived = .99f;

    private readonly RoutineHandle _queuedDialog = new();
    private readonly List<Camera> _cameras = [];
    private string _openingId = "";
    private Action? _afterCamera;
    private JXHud? _disabledHud;
    private bool _openingDialog;
    private bool _isShown;
    private bool _starSinkInProgress;
    private bool _queuingOnLoad;
    private bool _autopopDialog;
    private bool _roomLoaded;

    /// <summary>Other dialogs hold back meanwhile.</summary>
    public bool OpeningOrQueuedDialog => _openingDialog || _isShown || _autopopDialog || _queuingOnLoad;

    /// <param name="afterCamera">Called when the camera has arrived, or has been called elsewhere.</param>
    public void PushCameraAndOpenFactoryRevealDialog(string revealId, bool instant, Action? afterCamera = null)
    {
        if (_openingDialog || _starSinkInProgress)
        {
            afterCamera?.Invoke();
            return;
        }

        (_queuingOnLoad, _openingDialog, _openingId, _afterCamera) = (false, true, revealId, afterCamera);
        _cameras.Clear();
        _disabledHud = JXHud.GetCurrentHud() is { IsDisabled: false } hud ? hud : null; // what others have locked isn't opened here
        _disabledHud.OrNull()?.DisableHUDColliders();
        FactoryRevealViewModel.Find(revealId, emblem => LookAt(emblem, instant));
        if (_cameras.Count == 0) OnTween(null, 1);
        _queuedDialog.Stop();
    }

    public void OpenFactoryRevealDialog(string revealId)
    {
        switch (GetFactoryRevealState(revealId))
        {
            case State.Unlocked:
                UnlockFactoryRevealFirstLevel(revealId);
                LevelNodesBarState.PushState(state => (state.IsRevealRegion, state.RevealRegionData) = (true, GetFactoryRevealRegion(revealId)));
                break;
            case State.Ready:
                ModalDialog.DoModal<FactoryRevealCompleteDialog>(revealId);
                break;
        }
    }

    private void LookAt(FactoryRevealViewModel emblem, bool instant)
    {
        var point = (emblem.emblem.OrNull() ?? emblem.Object).Position;
        if (instant) JXRtsCameraController.Instance.OrNull()?.SetCameraFocus(point);
        else JXRtsCameraController.FocusCameraAt(point, 0, null);
        if (RoomCameraManager.Instance.OrNull() is not { } view) return;
        CineCamera.Find(emblem.FactoryRevealId, scene =>
        {
            if (scene.Get<Camera>() is not { } camera) return;
            _cameras.Add(camera);
            scene.Rebind();
            view.OnTween -= OnTween;
            view.OnTween += OnTween;
            view.PushCamera(camera, RoomCameraManager.Priority.FactoryReveal, instant ? -1 : emblem.cameraFocusOnTimeSeconds, emblem.cameraRestoreTimeSeconds);
        });
    }

    private void OnTween(Camera? best, float share)
    {
        var isMine = best.Exists() && _cameras.Contains(best);
        if (best.Exists() && !isMine || JXUIManager.HasLoaded && JXUIManager.Instance!.AnyOpenDialogs())
        {
            FinishOpening();
            foreach (var camera in _cameras) RoomCameraManager.Instance.OrNull()?.PopCamera(camera); // or the view would go there as soon as the other one ends
        }
        else if (share > Arrived)
        {
            _isShown = true; // its levels stand there a moment later
            FinishOpening();
            OpenFactoryRevealDialog(_openingId);
            StartRoutine(LookBack([.. _cameras]));
        }
    }

    /// <summary>When the player has seen enough of it.</summary>
    private IEnumerator LookBack(Camera[] cameras)
    {
        do yield return null;
        while (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true || JXGameStateManager.Instance.OrNull()?.CurrentState is LevelNodesBarState);
        _isShown = false;
        foreach (var camera in cameras) RoomCameraManager.Instance.OrNull()?.PopCamera(camera);
    }

    private void FinishOpening()
    {
        _openingDialog = false;
        if (RoomCameraManager.Instance.OrNull() is { } view) view.OnTween -= OnTween;
        _disabledHud.OrNull()?.ReenableHUDColliders();
        _disabledHud = null;
        var afterCamera = _afterCamera;
        _afterCamera = null;
        afterCamera?.Invoke();
    }

    /// <summary>A new secret shows itself as soon as the player stands at home and has nothing else to do.</summary>
    private IEnumerator QueueRevealDialog(string revealId)
    {
        while (!ZoneEnd.IsQuiet()) yield return null;
        PushCameraAndOpenFactoryRevealDialog(revealId, false);
    }

    private void OnStartLevel() => _autopopDialog |= IsPlayingFactoryRevealLevel;

    private void OnStarSinkProcessStarted(bool ended) => _starSinkInProgress = !ended;

    private void OnStartRoomState()
    {
        // a room that goes while the camera is on its way must not leave the screen locked
        if (_openingDialog) FinishOpening();
        if (!_roomLoaded) CheckFirstLoadDialogAutopop();
        else if (_autopopDialog && LastPlayedFactoryReveal) ComeBack();
        _autopopDialog = false;
        _roomLoaded = true;
    }

    private void CheckFirstLoadDialogAutopop()
    {
        if (JXQuestManager.Instance.OrNull() is not { } quests || quests.IsFTUEActive()) return;
        foreach (var id in _unlockedFactoryReveals.ToArray())
            if (!LastPlayedFactoryReveal && Find(id) is { forceAutopopDialog: true } && GetFactoryRevealState(id) == State.Ready)
                FactoryRevealViewModel.Find(id, emblem => _lastPlayedFactoryRevealId = emblem.FactoryRevealId);
        if (LastPlayedFactoryReveal) ComeBack();
    }

    private void ComeBack()
    {
        if (RoomCameraManager.Instance.OrNull() is not { } view) return;
        _queuingOnLoad = true;
        view.OnRoomLoaded(RoomCameraManager.Priority.FactoryReveal, () =>
        {
            var id = _lastPlayedFactoryRevealId;
            (_queuingOnLoad, _lastPlayedFactoryRevealId, _lastPlayedLevelName) = (false, "", "");
            PushCameraAndOpenFactoryRevealDialog(id, true);
        }, () => _queuingOnLoad = false);
    }
}
