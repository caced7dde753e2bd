/// <summary>What is said about one room of the house.</summary>
public class ZoneDialogViewModel : ViewModelBase
{
    private ProtoSocketZone? _zone;

    public MapHUDZoneCard.ZoneCellState State { get; private set; } = MapHUDZoneCard.ZoneCellState.Future;

    public string Poem => _zone == null ? "" : State == MapHUDZoneCard.ZoneCellState.Locked && Before is { } before
        ? QLoc.T2("Dialogs", "ZoneDialog_After", "zoneName", before.GetItemName()) : QLoc.T2("Dialogs", $"Zone_{_zone.zoneNumber:00}_Poem");

    public float Share { get; private set; }

    public string BarLabel => QLoc.T2("Dialogs", "Percent", "percent", (int)MathF.Round(Share * 100, MidpointRounding.ToEven));

    public bool IsOpen => State is MapHUDZoneCard.ZoneCellState.Complete or MapHUDZoneCard.ZoneCellState.Unlocked;

    /// <summary>What the room brings is still to be had.</summary>
    public bool IsUnfinished => State != MapHUDZoneCard.ZoneCellState.Complete && Rewards.Length > 0;

    public KeyValuePair<string, int>[] Rewards => _zone?.RewardInfo ?? [];

    public bool HasWay => IsOpen && HouseWays.AreOpen;

    private ProtoSocketZone? Before => SocketManager.GetZone(_zone!.zoneNumber - 1);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [ProtoSocketZone zone, ..]) return;
        (_zone, State) = (zone, MapHUDZoneCard.StateOf(zone));
        Share = IsOpen ? SocketManager.Instance.OrNull()?.GetZoneClearPercentage(zone) ?? 0 : 0;
        NotifyAllPropertiesChanged();
    }
}
