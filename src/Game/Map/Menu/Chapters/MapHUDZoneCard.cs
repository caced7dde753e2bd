/// <summary>A room of the house: how far it is, and the way there.</summary>
public class MapHUDZoneCard : ViewModelBase
{
    public enum ZoneCellState
    {
        Complete = 0,
        Locked = 1,
        Unlocked = 2, // the one that is being furnished
        Future = 3,
    }

    public ZoneCellState State { get; private set; } = ZoneCellState.Locked;

    public ProtoSocketZone? Zone { get; private set; }

    public string Name => Zone?.GetItemName() ?? "";

    public string Paper => State == ZoneCellState.Unlocked ? "row-own" : "row";

    public float Share { get; private set; }

    /// <summary>A room is done when it is done, not a little earlier.</summary>
    public string BarLabel => State == ZoneCellState.Unlocked
        ? QLoc.T2("Dialogs", "Percent", "percent", Math.Min(99, (int)MathF.Round(Share * 100, MidpointRounding.ToEven))) : "";

    public bool IsComplete => State == ZoneCellState.Complete;

    public bool IsLocked => State is ZoneCellState.Locked or ZoneCellState.Future;

    /// <summary>Of a zone's number, without a card.</summary>
    public static ZoneCellState StateOf(ProtoSocketZone zone) =>
        SocketManager.Instance.OrNull() is not { } sockets || sockets.GetZoneLockState(zone.id) != SocketManager.LockState.Unlocked ? ZoneCellState.Locked
        : sockets.GetLastUnlockedZoneWithProtoData() == zone.id && sockets.GetZoneClearPercentage(zone) < 1 ? ZoneCellState.Unlocked : ZoneCellState.Complete;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [ProtoSocketZone zone, ..]) return;
        (Zone, State) = (zone, StateOf(zone));
        Share = IsLocked ? 0 : SocketManager.Instance.OrNull()?.GetZoneClearPercentage(zone) ?? 0;
        NotifyAllPropertiesChanged();
    }

    public void OnPressed()
    {
        if (Zone != null && JXUIManager.HasLoaded && !JXUIManager.Instance!.IsDialogOpen<ZoneDialog>()) ModalDialog.DoModal<ZoneDialog>(Zone);
    }
}
