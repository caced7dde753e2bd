using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The rooms of the house: each is a group that says whose zone it is.</summary>
public sealed class ZoneDLCSystem(Component coroutineHost) : BaseDLCSystem(coroutineHost)
{
    private const string kZoneSocketId = "zoneSocketId";
    private const string RoomManagerGroup = "RoomManager";

    private readonly HashSet<string> Tier0Files = [];

    internal static string GetLastUnlockedZoneOrDefault() =>
        SocketManager.Instance.OrNull()?.GetLastUnlockedZone() is { Length: > 0 } zone ? zone : SocketManager.SOCKET_ZONE_1;

    public override Batch CreateTier0Batch(DlcFrameworkConfig config)
    {
        var batch = new Batch(config, "Tier0ZoneBatch");
        foreach (var room in Rooms(config.Manifest))
            foreach (var group in WithDependencies(room))
                foreach (var file in group.Files ?? [])
                {
                    if (!IsDataFile(file)) continue;
                    batch.AddFile(group, file);
                    Tier0Files.Add(file.Path!);
                }

        return Take(batch);
    }

    public override Batch CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest) =>
        Take(CreateBatch(config, "Tier1ZoneDLCSystem", GetLastUnlockedZoneOrDefault()));

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        string.IsNullOrEmpty(state?.Zone) || (!differentManifest && DoesCurrentBatchContainZone(state.Zone)) ? null
            : TakeIfDifferent(CreateBatch(config, "GameStateZoneDLCSystem", state.Zone));

    public override Batch CreateBatchForNewManifest(DlcFrameworkConfig config) =>
        CreateBatch(config, "NewManifestZoneDLCSystem", GetLastUnlockedZoneOrDefault());

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) =>
        KeepInBackground(config, () => BatchOf(config, "ZoneBackgroundBatch", Rooms(config.Manifest)));

    public override ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason) =>
        Compare(manifest, newManifest, TestFor(GetLastUnlockedZoneOrDefault()), out manifestInsufficientReason, out newManifestInsufficientReason);

    public override ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        string.IsNullOrEmpty(state?.Zone) ? ManifestSufficiency.ManifestSufficient : Compare(manifest, newManifest, TestFor(state.Zone));

    private static IEnumerable<ManifestGroup> Rooms(Manifest? manifest) =>
        manifest?.Groups?.Where(static group => DLCConsts.StartWithRoomScopePrefix(group.Name)) ?? [];

    private static bool IsDataFile(ManifestFile file) => file.IsProtoDB || file.IsLoc;

    private static IEnumerable<ManifestGroup> WithDependencies(ManifestGroup room)
    {
        var others = new HashSet<ManifestGroup>();
        room.GetRecursiveDependencies(others);
        return others.Prepend(room);
    }

    private static string? ZoneOf(ManifestGroup? group) =>
        group?.Meta is JsonMap meta && meta.GetValueOrDefault(kZoneSocketId) is string { Length: > 0 } zone ? zone : null;

    private static ManifestTest TestFor(string zone) => (manifest, out reason) =>
    {
        reason = manifest == null ? "NullManifest" : manifest.Groups?.Exists(group => ZoneOf(group) == zone) == true ? "" : "UnableToFindZone " + zone;
        return reason == "";
    };

    private bool DoesCurrentBatchContainZone(string zone) => currentBatch?.Entries.Any(entry => ZoneOf(entry.Group) == zone) == true;

    /// <summary>Without the data of the room: they have been here since the boot.</summary>
    private static Batch CreateBatch(DlcFrameworkConfig config, string name, string zone)
    {
        var batch = new Batch(config, name);
        if (Rooms(config.Manifest).FirstOrDefault(room => ZoneOf(room) == zone) is { } wanted)
            foreach (var group in WithDependencies(wanted))
                foreach (var file in group.Files ?? [])
                    if (!IsDataFile(file)) batch.AddFile(group, file);
        if (config.Manifest?.GetGroupByName(RoomManagerGroup) is { } always) batch.AddGroupAndDependencies(always);
        return batch;
    }
}
