using System.Globalization;

/// <summary>A zone of the house as it stands in its room.</summary>
public partial class SocketZone : Component
{
    public string SocketZoneId = "";

    private static event Action<string, Action<SocketZone>>? _find;

    /// <summary>A zone's scenery has settled.</summary>
    public static event Action<string>? ZoneRevealed;

    public bool IsLocked { get; set; } = true;

    public bool IsFirstLoad { get; set; } = true;

    public bool IsVisible { get; set; }

    public ProtoSocketZone? ProtoZone { get; private set; }

    /// <summary>Hands the zone of that id to the caller if it stands in a room.</summary>
    public static void Find(string zoneId, Action<SocketZone> found) => _find?.Invoke(zoneId, found);

    public int GetZoneNumber() => ToZoneNumber(SocketZoneId);

    public static int ToZoneNumber(string? zoneId) =>
        zoneId?.Split('_') is [_, var number, ..] && int.TryParse(number, CultureInfo.InvariantCulture, out var value) ? value : -1;

    protected override void OnFirstRun()
    {
        ProtoZone = JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(SocketZoneId);
        if (ProtoZone == null) return;
        UpdateLockedState();
        SocketManager.SocketZoneChanged += OnZoneChanged;
        _find += Answer;
    }

    protected override void OnDestroyed()
    {
        SocketManager.SocketZoneChanged -= OnZoneChanged;
        _find -= Answer;
        Unregister();
    }

    private void OnZoneChanged(string? zoneId)
    {
        if (zoneId == null || zoneId == SocketZoneId) UpdateLockedState();
    }

    private void Answer(string zoneId, Action<SocketZone> found)
    {
        if (zoneId == SocketZoneId) found(this);
    }

    private void UpdateLockedState()
    {
        if (SocketManager.Instance.OrNull() is not { } manager) return;
        IsLocked = manager.GetZoneLockState(SocketZoneId) != SocketManager.LockState.Unlocked;
        ZoneRevealed?.Invoke(SocketZoneId);
    }
}
