using System.Collections;

/// <summary>On a thing that changes with its spot: it is built up stage by stage, or looks different once the spot is bought.</summary>
public class CustomSpotViewModel : ViewModelBase
{
    public bool SpawnAccentsIfDelayedFilled;

    /// <summary>Another spot's change counts only when that one is bought.</summary>
    public bool OnCurrentSpotPurchasedOnly;

    public List<string>? OtherSocketChangedIds;

    /// <summary>Begins without any stage.</summary>
    public bool DebugPreview;

    private ProtoSocket? _protoSocket;
    private bool _hasStages;
    private int _numStagesComplete;

    public bool Purchased => _protoSocket?.IsOwned ?? false;

    public int ActiveStageAndVisibleItem => _numStagesComplete;

    public int GetNumStagesComplete => _protoSocket == null ? 0 : SocketManager.Instance.OrNull()?.NumStagesComplete(_protoSocket, true) ?? 0;

    public bool IsPreview { get; private set; }

    public bool IsSocketDelayFilled => _protoSocket != null && SocketManager.Instance.OrNull()?.HasDelayedSocketFilledState(_protoSocket.id) == true;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is [ProtoSocket socket, ..])
        {
            (_protoSocket, _hasStages) = (socket, socket.HasStages);
            if (_hasStages) _numStagesComplete = DebugPreview ? 0 : GetNumStagesComplete;
            if (Object.IsActiveInScene) Listen(true);
        }

        if (models is [_, bool isPreview, ..]) IsPreview = isPreview;
        NotifyPropertyChanged(nameof(IsPreview));
        NotifyPropertyChanged(ShownProperty);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(true);
    }

    protected override void OnDisabled()
    {
        Listen(false);
        base.OnDisabled();
    }

    private string ShownProperty => _hasStages ? nameof(ActiveStageAndVisibleItem) : nameof(Purchased);

    private void Listen(bool isOn)
    {
        SocketManager.SocketChanged.Subscribers -= OnSocketChanged;
        SocketManager.DelaySocketFilledStateChanged -= OnSocketDelayFilledChanged;
        if (!isOn) return;
        SocketManager.SocketChanged.Subscribers += OnSocketChanged;
        SocketManager.DelaySocketFilledStateChanged += OnSocketDelayFilledChanged;
    }

    private void OnSocketDelayFilledChanged(string socketId, bool isAdded) => NotifyPropertyChanged(nameof(IsSocketDelayFilled));

    private void OnSocketChanged(object? sender, SocketChangedEventArgs change)
    {
        if (SocketManager.Instance.OrNull() is not { } manager || _protoSocket == null || !this.Exists() || change.SocketId is not { } id) return;
        if (!id.Contains(_protoSocket.id, StringComparison.Ordinal) && OtherSocketChangedIds?.Contains(id) != true) return;
        if (!_protoSocket.InState(ProtoSocket.ESocketState.Purchased, false) || manager.GetSocketData(id) is not { } changed) return;
        if (OnCurrentSpotPurchasedOnly && !changed.InState(ProtoSocket.ESocketState.Purchased, false)) return;
        if (!SpawnAccentsIfDelayedFilled && IsSocketDelayFilled) return;
        if (_hasStages) _numStagesComplete = Math.Max(_numStagesComplete, GetNumStagesComplete);
        StartRoutine(SpawnAccentsAndNotifyPropertyChanged());
    }

    /// <summary>What goes takes its leave first, then what comes is shown, with its own accents.</summary>
    private IEnumerator SpawnAccentsAndNotifyPropertyChanged()
    {
        var host = Object.GetAbove<SocketObject>();
        var before = Object.AllBelow<SocketAccent>();
        var leaving = 0;
        foreach (var accent in host.Exists() ? before : [])
        {
            if (accent.OrNull() is not { PlayOnDisable: true, data: { } data }) continue;
            if (data.AnimationCurves is not { Count: > 0 })
            {
                accent.Spawn(accent.Object.Position, 0, host!);
                continue;
            }

            leaving++;
            StartRoutine(accent.DespawnWithAccent(0, host!, () => leaving--));
        }

        while (leaving > 0) yield return null;
        NotifyPropertyChanged(ShownProperty);
        if (!host.Exists()) yield break;
        var center = (host.AccentAnchor.OrNull() ?? host.Object).Position;
        foreach (var accent in Object.AllBelow<SocketAccent>())
            if (accent.OrNull() is { PlayOnDisable: false, data: not null } && !before.Contains(accent)) accent.Spawn(center, 0, host);
    }
}
