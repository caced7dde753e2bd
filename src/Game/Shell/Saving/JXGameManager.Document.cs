using System.Globalization;

/// <summary>
/// The saved game as a document: a few facts about it, and by place in the world the objects that keep something, each
/// with a section for every component. What this version can't read is kept and written back as it was.
/// </summary>
public partial class JXGameManager
{
    private const string MetaData = "MetaData";
    private const string Entities = "entities";
    private const string LostEntities = "lostEntities";
    private const string StaticBin = "static";
    private const string CloudSyncInfo = "CloudSyncInfo";
    private const string CloudDiag = "CloudDiag";
    private const string TimeStampFormat = "MM/dd/yyyy HH:mm:ss";
    private const float LeastRotation = 0.001f;

    private static long _InstalledDate;

    private readonly OrderedDictionary<SceneObject, OrderedDictionary<string, IUserBlobCallbacksBase>> registeredForUserBlob = [];
    private readonly List<GetBlobSummaryDataToSaveDelegate> registeredForUserBlobSummary = [];
    private readonly List<IUserBlobProgressCallbacks> registeredForUserBlobProgress = [];
    private readonly List<SceneObject> orphans = [];

    /// <summary>By the path of their object: sections for which nobody has registered so far.</summary>
    private readonly OrderedDictionary<string, JsonMap> unreadSections = [];

    /// <summary>What each component gave or got last, in case it can't give anything the next time.</summary>
    private readonly Dictionary<IUserBlobCallbacks2, object> lastSections = [];

    private JsonMap unreadMetaData = [];
    private JsonMap unreadMembers = [];

    /// <summary>The figures of the last save, as JSON.</summary>
    public static string? Details { get; private set; }

    /// <summary>Places in the world, with the records there of which no object could be made.</summary>
    public JsonMap UnloadedEntities { get; private set; } = [];

    /// <summary>What another version has saved and nobody here knows: it is kept for that version.</summary>
    public IEnumerable<string> UnreadSections =>
        unreadSections.SelectMany(place => place.Value.Keys.Select(name => $"{place.Key} {name}")).Concat(unreadMembers.Keys).Concat(unreadMetaData.Keys);

    /// <summary>
    /// The component's state is part of the saved game from now on. One that comes after the game was loaded gets its section
    /// with the next tick.
    /// </summary>
    public override void RegisterComponentForUserBlob(IUserBlobCallbacksBase component)
    {
        if (component is not Component { Object: var owner })
            throw new ArgumentException(
                $"{component.GetType().Name} can't be saved: only a component on an object has a place in the save. Derive it from Component");
        if (!registeredForUserBlob.TryGetValue(owner, out var sections))
        {
            registeredForUserBlob.Add(owner, sections = []);
            if (owner.Get<JXDataScript>() == null) orphans.Add(owner);
            else if (!zonesLoaded) JXEntitiesManager.Instance.OrNull()?.MoveEntity(owner);
        }

        var key = component.GetType().Name + (component is IUserBlobCallbacksUniqueIdentifier named ? "_" + named.UniqueIdentifier : "");
        if (!sections.TryAdd(key, component) || !unreadSections.ContainsKey(PathOf(owner))) return;
        MainThread.Post(() =>
        {
            if (owner.Exists() && unreadSections.TryGetValue(PathOf(owner), out var unread)) Restore(owner, unread);
        });
    }

    public void SetUserBlobSummaryDelegate(GetBlobSummaryDataToSaveDelegate provider) => registeredForUserBlobSummary.Add(provider);

    public void RegisterForUserBlobProgress(IUserBlobProgressCallbacks provider) => registeredForUserBlobProgress.Add(provider);

    public JsonMap GetUserBlobContents()
    {
        var document = new JsonMap { [MetaData] = WriteMetaData() };
        foreach (var thing in orphans.Where(thing => thing.Exists())) JXEngineNotifications.RaiseEntityWillSave(thing);
        JXEntitiesManager.Instance.OrNull()?.VisitEntities((_, things) =>
        {
            foreach (var thing in things.Where(thing => thing.Exists())) JXEngineNotifications.RaiseEntityWillSave(thing);
        });

        var records = new JsonMap();
        var scene = WriteEntities(orphans);
        foreach (var (path, sections) in unreadSections)
            if (!orphans.Exists(thing => thing.Exists() && PathOf(thing) == path)) scene.Add(new JsonMap { ["gon"] = path, ["members"] = sections });
        if (scene.Count > 0) records[StaticBin] = scene;
        JXEntitiesManager.Instance.OrNull()?.VisitEntities((bin, things) => records[bin] = WriteEntities(things));
        document[Entities] = records;
        if (UnloadedEntities.Count > 0) document[LostEntities] = UnloadedEntities;
        foreach (var (key, value) in unreadMembers) document.TryAdd(key, value);
        return document;
    }

    /// <summary>What tells this save from others: the level, the purse, and when it was played.</summary>
    public JsonMap GatherBlobSummaryDetails()
    {
        var details = new JsonMap();
        foreach (var provider in registeredForUserBlobProgress)
        {
            try
            {
                foreach (var (key, value) in provider.GetBlobProgressDetailsToSave()) details[key] = value;
            }
            catch (Exception error)
            {
                StageLog.Error($"{provider.GetType().Name} could not say how far the player is: the game is saved without it", error);
            }
        }

        return details;
    }

    /// <summary>Null also while the player is told something that may end his account.</summary>
    public static string? ReadBlobSummaryContents(string blobName) =>
        !JXSystemMessageManager.checkingSystemMessages && Preferences.HasKey(blobName) ? Preferences.GetString(blobName) : null;

    /// <summary>
    /// Begins anew, or with another saved game; how it stands towards other copies stays known. Which of them the publisher has seen last doesn't:
    /// the good copy there is only replaced by somebody who was asked.
    /// </summary>
    public static void DeleteUserBlob(JsonMap? newUserBlob = null)
    {
        Preferences.DeleteKey(GameProgressManager.kPrefsSavedProgress);
        // Before the save is read, only its file knows.
        var info = Instance.OrNull() is { LocalCloudSyncInfo: not null } manager ? manager.RefreshCloudSyncInfo() : null;
        if (info == null)
        {
            info = new JXCloudSyncV2.CloudSyncInfo();
            var store = new JXBlobIO(BlobName, true);
            store.ReadContentsFromLocalStorageImmediate(true);
            info.LoadFromBlobString(store.Contents);
            (info.COPPAFlag, info.GDPRFlag) = (false, 0);
        }

        info.AdminModificationCounter++;
        Instance.OrNull()?.CloudSyncInstance?.ForgetCopies();
        newUserBlob ??= [];
        newUserBlob[MetaData] = new JsonMap { [CloudSyncInfo] = info.SaveToDictionary() };
        new JXBlobIO(BlobName, true) { Contents = Json.Serialize(newUserBlob) }.WriteContentsToLocalStorageImmediate();
    }

    private static string PathOf(SceneObject thing) => "/" + thing.Path;

    private JsonMap WriteMetaData()
    {
        var now = OrvaneUtil.CurrentUTCTime;
        var metaData = new JsonMap
        {
            ["GameTitle"] = "MarzelMatch",
            ["TimeStamp"] = now.ToString(TimeStampFormat, CultureInfo.InvariantCulture),
            ["TimeWarp"] = OrvaneUtil.CurrentTimeOffset.ToString(CultureInfo.InvariantCulture),
            ["InstallDate"] = _InstalledDate.ToString(CultureInfo.InvariantCulture),
            ["Details"] = GatherBlobSummaryDetails(),
        };
        if (CloudSyncInstance != null) metaData[CloudDiag] = CloudSyncInstance.DiagnosticBufferData!;
        if (RefreshCloudSyncInfo() is { } info) metaData[CloudSyncInfo] = info.SaveToDictionary();
        metaData["SHA1"] = now.Ticks.ToString("X40", CultureInfo.InvariantCulture);
        foreach (var (key, value) in unreadMetaData) metaData.TryAdd(key, value);
        return metaData;
    }

    /// <summary>It says what can read the save that is being written.</summary>
    private JXCloudSyncV2.CloudSyncInfo? RefreshCloudSyncInfo()
    {
        LocalCloudSyncInfo ??= CloudSyncInstance?.NewInfo();
        if (LocalCloudSyncInfo is not { } info) return null;
        info.RequiredAppVersion = OrvaneConstants.AppVersionRequiredByCloudSync;
        info.RequiredDlcVersion = JXProtoDatabase.GetSetting("DataVersion");
        return info;
    }

    private JsonList WriteEntities(IEnumerable<SceneObject> things)
    {
        var records = new JsonList();
        foreach (var thing in things)
        {
            if (!thing.Exists()) continue;
            var record = new JsonMap();
            if (thing.Get<JXDataScript>() is { ForceLeaveOnMap: false } data && FindTemplate(data) is var (id, path) && id != "")
            {
                record["pin"] = id;
                if (thing.Name != LastPart(path)) record["n"] = thing.Name;
                (record["x"], record["y"], record["z"]) = (thing.Position.X, thing.Position.Y, thing.Position.Z);
                var angles = thing.LocalAngles;
                if (angles.LengthSquared() > LeastRotation) (record["rx"], record["ry"], record["rz"]) = (angles.X, angles.Y, angles.Z);
            }
            else
            {
                record["gon"] = PathOf(thing);
            }

            if (WriteSections(thing) is { Count: > 0 } members) record["members"] = members;
            records.Add(record);
        }

        return records;
    }

    private JsonMap WriteSections(SceneObject thing)
    {
        var members = new JsonMap();
        if (registeredForUserBlob.TryGetValue(thing, out var sections))
            foreach (var (key, component) in sections)
                if (component is IUserBlobCallbacks2 saved && ((Component)component).Exists() && WriteSection(key, saved) is { } section)
                    members[key] = section;
        if (unreadSections.TryGetValue(PathOf(thing), out var unread))
            foreach (var (key, section) in unread) members.TryAdd(key, section);
        return members;
    }

    /// <summary>An error of one component is its own: everything else is saved all the same.</summary>
    private object? WriteSection(string key, IUserBlobCallbacks2 component)
    {
        try
        {
            if (component.GetBlobDataToSave() is not { Count: > 0 } section) return null;
            return lastSections[component] = section;
        }
        catch (Exception error)
        {
            StageLog.Error($"{key} could not give its part of the saved game: it stays as it was", error);
            return lastSections.GetValueOrDefault(component);
        }
    }

    private static (string Id, string Path) FindTemplate(JXDataScript data) =>
        data.Data is ProtoTemplate { templatePath: { Length: > 0 } path } ? (data.ProtoInstanceName, path) : (data.TemplateName, data.TemplateName);

    private static string LastPart(string path) => path[(path.LastIndexOf('/') + 1)..];

    private void SaveUserBlobSummary()
    {
        if (JXSystemMessageManager.checkingSystemMessages || !QeUserBlobSaveEnabled || !entitiesLoaded || registeredForUserBlobSummary.Count == 0) return;
        foreach (var provider in registeredForUserBlobSummary)
        {
            try
            {
                var summary = provider(out var blobName);
                Preferences.Set(blobName, $"{{\"SummaryData\":{Json.Serialize(summary)}}}");
            }
            catch (Exception error)
            {
                StageLog.Error("What others may see of the player could not be written: it stays as it was", error);
            }
        }

        PlayerPrefsUtils.Save();
    }

    private void SaveUserBlobProgress()
    {
        if (entitiesLoaded) Details = Json.Serialize(GatherBlobSummaryDetails());
    }
}
