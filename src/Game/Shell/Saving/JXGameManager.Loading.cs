using System.Collections;
using System.Globalization;

public partial class JXGameManager
{
    private IEnumerator LoadUserBlob()
    {
        JXGlobals.LogBootTimeTaken("LoadUserBlob->Start");
        CorruptBlobDetected = false;
        var store = new JXBlobIO(BlobName, true) { OnLocalBackupRestored = HandleBackupRestored };
        Dictionary<string, JsonList>? entities = null;
        while (entities == null)
        {
            for (var steps = store.ReadContentsFromLocalStorageCoroutine(true); steps.MoveNext();) yield return null;
            if (store.IsFromElsewhere) CloudSyncInstance?.ForgetCopies(); // it may be older than what the publisher has, and doesn't come from it
            if (store is { Contents: null, DecompresionException: false } && !JXBlobIO.WasLost(BlobName))
            {
                CloudSyncInstance?.ForgetCopies(); // nothing of an earlier game is left here, but perhaps elsewhere
                entities = [];
                break;
            }

            var stage = "A";
            try
            {
                if (store.Contents is { } text) entities = ReadDocument(text, ref stage);
            }
            catch (Exception error) when (error is InvalidDataException or FormatException or InvalidCastException or OverflowException)
            {
                JXDebugLog.SplunkLog($"JXGameManager::LoadUserBlob threw an IOException! Stage={stage}", nameof(LoadUserBlob), error.ToString());
            }

            if (entities != null) break;
            if (store.Restore())
            {
                JXDebugLog.SplunkLog(
                    "JXGameManager::LoadUserBlob found corrupt blob and restored it (from temp or back-up, in that order)", nameof(LoadUserBlob));
                continue;
            }

            JXDebugLog.SplunkLog("JXGameManager::LoadUserBlob found corrupt blob and was unable to recover!", nameof(LoadUserBlob));
            (WasBlobRestored, WasBlobLost) = (false, true);
            CloudSyncInstance?.ForgetCopies(); // a new game must not take the place of the good copy unasked
            entities = [];
        }

        CorruptBlobDetected = store.IsDamageInTheWay;
        // An older game than the one that has saved would write back only what it knows.
        if (LocalCloudSyncInfo is { } saved)
            yield return ShowForcedUpgradeDialog(saved.RequiredAppVersion, OrvaneConstants.AppVersionRequiredByCloudSync, "saved_game");
        if (_InstalledDate == 0) _InstalledDate = JXTime.CurrentUnix();
        StartRoutine(JXEntityChunkManager.Initialize(entities));
        JXGlobals.LogBootTimeTaken("LoadUserBlob->End");
    }

    /// <summary>It is older than what the publisher has: it must not take its place unasked.</summary>
    private void HandleBackupRestored(string playerId, string path)
    {
        WasBlobRestored = true;
        CloudSyncInstance?.ForgetCopies();
    }

    /// <summary>Takes over what is said about the save, and returns its objects by their place in the world.</summary>
    private Dictionary<string, JsonList> ReadDocument(string text, ref string stage)
    {
        stage = "B1";
        var document = Json.Deserialize(text) as JsonMap ?? throw new InvalidDataException("The saved game is no JSON object.");
        stage = "B2";
        UnloadedEntities = OrvaneUtil.GetDictionary(document, LostEntities) ?? [];
        stage = "B3";
        var entities = new Dictionary<string, JsonList>();
        foreach (var (bin, records) in OrvaneUtil.GetDictionary(document, Entities) ?? [])
            entities[bin] = records as JsonList ?? throw new InvalidDataException($"The objects at {bin} are no list.");
        stage = "B4";
        if (OrvaneUtil.GetDictionary(document, MetaData) is { } metaData) ReadMetaData(metaData);
        unreadMembers = Without(document, MetaData, Entities, LostEntities);
        return entities;
    }

    private void ReadMetaData(JsonMap metaData)
    {
        var now = OrvaneUtil.CurrentUTCTime;
        if (metaData.GetValueOrDefault("SHA1") is string stamp && long.TryParse(stamp, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var ticks)
            && ticks > 0 && ticks <= now.Ticks) TimeSinceLastPlayed = now - new DateTime(ticks, DateTimeKind.Utc);

        // "TimeWarp" is written, but not taken over: a save that came from elsewhere could fill the lives and end every wait.
        if (metaData.GetValueOrDefault("InstallDate") is { } date) _InstalledDate = Convert.ToInt64(date, CultureInfo.InvariantCulture);
        if (CloudSyncInstance != null)
        {
            CloudSyncInstance.DiagnosticBufferData = OrvaneUtil.GetOrDefault(metaData, CloudDiag, null);
            LocalCloudSyncInfo = CloudSyncInstance.NewInfo();
            LocalCloudSyncInfo.LoadFromBlobMetadata(metaData);
        }

        unreadMetaData = Without(metaData, "GameTitle", "TimeStamp", "TimeWarp", "InstallDate", "Details", CloudDiag, CloudSyncInfo, "SHA1");
    }

    /// <summary>Makes the objects of one place again. Yields once for each, so that the caller can share them out over frames.</summary>
    public IEnumerator AddEntities(string bin, JsonList records)
    {
        foreach (var record in records.OfType<JsonMap>())
        {
            JXEngineNotifications.RaiseEntityBeforeLoad(record);
            var members = OrvaneUtil.GetDictionary(record, "members");
            if (OrvaneUtil.GetOrDefault(record, "pin", "") is { Length: > 0 } id)
            {
                if (JXProtoDatabase.GetDataByTypeAndId<ProtoTemplate>(id) is { } template
                    ? template.templatePath is not { Length: > 0 } path
                    : (path = id) == "")
                    continue;
                if (CreateEntity(path, record) is not { } thing)
                {
                    if (UnloadedEntities.GetValueOrDefault(bin) is not JsonList lost) UnloadedEntities[bin] = lost = [];
                    lost.Add(record);
                    continue;
                }

                if (path != id) thing.Get<JXDataScript>()!.ProtoInstanceName = id;
                JXEntitiesManager.Instance.OrNull()?.MoveEntity(thing);
                if (thing.Get<JXDataScript>() is { ForceLeaveOnMap: true }) thing.Destroy();
                if (members != null) Restore(thing, members);
                if (gameDidLoad) JXEngineNotifications.RaiseEntityDidLoad(thing);
            }
            else if (OrvaneUtil.GetOrDefault(record, "gon", "") is { Length: > 1 } place && members != null)
            {
                if (World.Find(place[1..]) is { } thing) Restore(thing, members);
                else unreadSections[place] = members;
            }

            yield return "loading";
        }
    }

    private static SceneObject? CreateEntity(string path, JsonMap record)
    {
        try
        {
            float Number(string key) => OrvaneUtil.GetOrDefault(record, key, 0f);
            if (JXAssetManager.LoadPrefab(path) is not { } template) return null;
            var thing = JXEntitiesManager.CreateEntity(template, Number("x"), Number("y"), Number("z"), 1);
            if (record.ContainsKey("rx")) thing.LocalAngles = new(Number("rx"), Number("ry"), Number("rz"));
            thing.Name = OrvaneUtil.GetOrDefault(record, "n", LastPart(path))!;
            return thing;
        }
        catch (Exception error)
        {
            StageLog.Warning($"The saved {path} can't be made now; it is kept for later: {error.Message}");
            return null;
        }
    }

    /// <summary>Sections whose component isn't there stay for it.</summary>
    private void Restore(SceneObject thing, JsonMap members)
    {
        var unread = new JsonMap(members);
        if (registeredForUserBlob.TryGetValue(thing, out var sections))
            foreach (var (key, component) in sections.ToArray())
            {
                if (component is not IUserBlobCallbacks2 saved || !unread.Remove(key, out var section)) continue;
                try
                {
                    if (section != null) lastSections[saved] = section;
                    saved.RestoreFromBlobData(section as JsonMap ?? []);
                }
                catch (Exception error)
                {
                    unread[key] = section; // stays until the component writes its own
                    new JXBlobIO(BlobName, true).KeepAside();
                    StageLog.Error($"{key} could not take back its part of the saved game", error);
                }
            }

        if (unread.Count > 0) unreadSections[PathOf(thing)] = unread;
        else unreadSections.Remove(PathOf(thing));
    }

    private static JsonMap Without(JsonMap map, params string[] keys)
    {
        var rest = new JsonMap(map);
        foreach (var key in keys) rest.Remove(key);
        return rest;
    }
}
