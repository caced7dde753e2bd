using EUnlockState = SocketObject.EUnlockState;

/// <summary>What a drawing offers, and to whom: who can pay may buy it, all others are sent to play.</summary>
public class SocketUnlockViewModel : ViewModelBase
{
    private const string Body = "SocketUnlockDialog_Body_";
    private const string Free = "SocketUnlockDialog_Free_Button";

    private ProtoSocket? _protoSocket;
    private SocketObject? _socketObj;
    private bool _buying;

    public EUnlockState getState => _socketObj.OrNull()?.UnlockState ?? EUnlockState.CannotAfford;

    public bool CanAfford => _socketObj.OrNull()?.CanAfford ?? false;

    public int getCost => _socketObj.OrNull()?.GetCost ?? 0;

    public string getTitleText =>
        QLoc.Exists("Dialogs", _protoSocket?.id + "_taskListDescription") ? QLoc.T2("Dialogs", _protoSocket?.id + "_taskListDescription") : "";

    public string getCostText => QLoc.T2("Dialogs", "SocketUnlockDialog_InventoryCost", "cost", getCost);

    public string getLevelText => QLoc.T2("Dialogs", "SocketUnlockDialog_Level", "currentLevel", GameProgressManager.GetLastUnlockedLevelName());

    public string getPlayText => AfterLastLevel.Now == null
        ? QLoc.T2("Dialogs", "SocketUnlockDialog_Play", "currentLevel", GameProgressManager.GetLastUnlockedLevelName()) : NextLevel.PlayText;

    public string getBodyText => About(_protoSocket, getCost, getState == EUnlockState.CannotAfford ? "_cannotAfford" : "");

    public string getFreeButtonText => QLoc.T2("Dialogs", QLoc.Exists("Dialogs", $"{Free}_{_protoSocket?.id}") ? $"{Free}_{_protoSocket?.id}" : Free);

    public bool hasStages => _protoSocket?.HasStages ?? false;

    public int stageId => _protoSocket is { } socket ? socket.stageId - (socket.InState(ProtoSocket.ESocketState.Purchased, false) ? 0 : 1) : 0;

    public int totalStages => SocketManager.Instance.OrNull()?.NumStages(_protoSocket) ?? 0;

    /// <summary>Behind the last stands their number.</summary>
    public List<ProtoSocket?> getSocketStages =>
        hasStages && SocketManager.Instance.OrNull() is { } manager ? [.. manager.GetStages(_protoSocket!.stageKey), null] : [];

    public string zoneLabel => _protoSocket?.zoneNum.ToString(System.Globalization.CultureInfo.InvariantCulture) ?? "";

    /// <summary>Of the room that is being furnished; a gift waits at its end.</summary>
    public string ZoneName => SocketManager.NameOfZone(SocketManager.Instance.OrNull()?.GetLastUnlockedZoneDataWithProtoData()?.id);

    /// <summary>What has been ordered doesn't count for a room.</summary>
    public bool ShowZoneProgressBar => GameProgressManager.Instance.OrNull()?.GetMaxLevelPassed() > 0 && _protoSocket is { cxpLevel: <= 0 };

    public bool Purchased { get; private set; }

    private bool IsReady => !_buying && Get<JXDialog>() is not { IsOpenComplete: false };

    /// <summary>What Marzel thinks of the spot while it is empty. Not each has a sentence of its own.</summary>
    public static string About(ProtoSocket? socket, int cost, string suffix = "")
    {
        var key = Body + socket?.id;
        if (!QLoc.Exists("Dialogs", key + suffix)) key = "SocketUnlockDialog_DefaultBody";
        if (QLoc.Exists("Dialogs", key + suffix)) key += suffix;
        return QLoc.T2("Dialogs", key, "cost", cost, "playerName", PlayerNames.Own);
    }

    /// <summary>It takes the record and the spot's object, nothing else.</summary>
    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        if (!ValidateArguments(models, ref _protoSocket, ref _socketObj)) return;
        base.Initialize(parent, models);
        SocketObject.OnForcedDelay += OnForcedDelay;
        NotifyAllPropertiesChanged();
    }

    public void BuySocket()
    {
        if (!IsReady) return;
        if (_protoSocket == null || SocketManager.Instance.OrNull()?.BuySocket(_protoSocket.id) != true)
        {
            Dialogs.Close(this);
            return;
        }

        _buying = true;
        if (Get<SocketUnlockDialog>() is not { } dialog) return;
        Purchased = true;
        NotifyPropertyChanged(nameof(Purchased));
        dialog.SpendAndClose(_protoSocket);
    }

    public void StarColliderBuySocket()
    {
        if (!IsReady) return;
        JXEngineNotifications.RaiseAudio("ButtonClick");
        BuySocket();
    }

    public void PlayLevel()
    {
        if (!_buying) Get<SocketUnlockDialog>()?.HandleExpandNodeAction();
    }

    public void CannotAfford() => PlayLevel();

    protected override void OnDestroyed()
    {
        SocketObject.OnForcedDelay -= OnForcedDelay;
        base.OnDestroyed();
    }

    private void OnForcedDelay(SocketObject socket) => NotifyPropertyChanged(nameof(getState));
}
