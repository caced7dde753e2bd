using System.Globalization;

/// <summary>
/// A zone of the house as it stands in its room: whether it is open, and the scenery for either. When it opens, puppets can play the change; otherwise the
/// scenery changes at once.
/// </summary>
public partial class SocketZone : Component
{
    /// <summary>Of the puppets' time: shut at the start, open in the middle.</summary>
    private const float OpenTime = .5f;

    private const float Nearly = .0001f;

    public string SocketZoneId = "";
    public SceneObject? lockedGroup;
    public SceneObject? unlockedGroup;

    /// <summary>It says how far the player's camera may go.</summary>
    public bool IsMainCollider;

    public HitMesh? cameraMeshCollider;

    private float targetNormalizedTime;
    private int ttl;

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

    /// <summary>16 for "socketZone_016"; -1 for what has no number there.</summary>
    public static int ToZoneNumber(string? zoneId) =>
        zoneId?.Split('_') is [_, var number, ..] && int.TryParse(number, CultureInfo.InvariantCulture, out var value) ? value : -1;

    protected override void OnFirstRun()
    {
        ProtoZone = JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(SocketZoneId);
        if (ProtoZone == null) return;
        OnZoneChanged(SocketZoneId);
        SocketManager.SocketZoneChanged += OnZoneChanged;
        SetPuppets();
        _find += Answer;
    }

    protected override void OnDestroyed()
    {
        SocketManager.SocketZoneChanged -= OnZoneChanged;
        _find -= Answer;
        Unregister();
    }

    /// <summary>Only while something changes: then the zone rests.</summary>
    protected override void OnFrame()
    {
        if (ProtoZone == null) return;
        ttl--;
        if (!string.IsNullOrEmpty(ProtoZone.ftueId) && JXQuestManager.Instance.OrNull() is { } quests)
        {
            quests.ProcessQuestNow(ProtoZone.ftueId);
            if (quests.GetQuest(ProtoZone.ftueId) is { IsActive: true }) ttl = 2;
        }

        var puppets = Puppets();
        var (isOpened, isClosed) = ttl < 0 || puppets.Count == 0
            ? (targetNormalizedTime > OpenTime - Nearly, targetNormalizedTime < Nearly)
            : (
                puppets.TrueForAll(static puppet => puppet.normalizedTime > OpenTime - Nearly),
                puppets.TrueForAll(static puppet => puppet.normalizedTime < Nearly));
        if (lockedGroup.Exists()) lockedGroup.IsActive = !isOpened;
        if (unlockedGroup.Exists()) unlockedGroup.IsActive = !isClosed;
        if (!(isClosed && targetNormalizedTime < Nearly) && !(isOpened && targetNormalizedTime > OpenTime - Nearly)) return;
        IsEnabled = false;
        ZoneRevealed.Tell(SocketZoneId);
    }

    private void OnZoneChanged(string? zoneId)
    {
        if (zoneId != null && zoneId != SocketZoneId) return;
        UpdateLockedState();
        if (zoneId == null) SetPuppets();
        Dirty = true;
    }

    private void Answer(string zoneId, Action<SocketZone> found)
    {
        if (zoneId == SocketZoneId) found(this);
    }

    private void UpdateLockedState()
    {
        (IsEnabled, ttl) = (true, 2);
        if (SocketManager.Instance.OrNull() is not { } manager) return;
        if (IsMainCollider && JXRtsCameraController.Instance.OrNull() is { } camera) camera.collisionProxy = cameraMeshCollider;
        IsLocked = manager.GetZoneLockState(SocketZoneId) != SocketManager.LockState.Unlocked;
        targetNormalizedTime = IsLocked ? 0 : OpenTime;
    }

    private List<PuppetAnimation> Puppets() => lockedGroup.OrNull()?.AllBelow<PuppetAnimation>(true) ?? [];

    private void SetPuppets()
    {
        foreach (var puppet in Puppets()) PuppetAnimation.SetValue(puppet.id, targetNormalizedTime);
    }
}
