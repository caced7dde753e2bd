using System.Collections;

/// <summary>
/// Small finds. Behind some things lies something that somebody has left there: once the thing stands, the find is on the list of what there is to do, and
/// whoever fetches it gets what is with it.
/// </summary>
public sealed class DiscoverablesManager : Manager<DiscoverablesManager>, IUserBlobCallbacks2
{
    private const string kBlobKeyDiscoverables = "discoverables";
    private const string Pickup = "UITemplateFolder/DiscoverableDoober";

    private List<ProtoDiscoverable>? _allDiscoverables;

    /// <summary>One has turned up since the list was last shown.</summary>
    public static bool NewDiscoverableToggle { get; set; }

    public static bool IsDiscoverablesFeatureEnabled => JXProtoDatabase.GetSetting("discoverables_ON_OFF") > 0;

    /// <summary>Those that wait to be fetched, in the order in which they turned up.</summary>
    public List<ProtoDiscoverable> AvailableDiscoverables { get; } = [];

    public List<ProtoDiscoverable> AllDiscoverables => _allDiscoverables ??= JXProtoDatabase.GetDataByType<ProtoDiscoverable>(true)?.Values.ToList() ?? [];

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() =>
        ProtoExpression.RegisterFunction("HasAcquiredDiscoverable", null, static (_, _) =>
            ProtoExpression.ToObject(IsDiscoverablesFeatureEnabled && Instance.OrNull()?.AvailableDiscoverables.Count > 0));

    public ProtoDiscoverable? GetDiscoverableForSocket(string? socketId) => AllDiscoverables.Find(find => find.socketId == socketId);

    /// <summary>
    /// Pays for it and shows it; whoever can't pay is shown the levels. Nothing is saved until its reward is the player's, so that neither can be lost.
    /// </summary>
    public void BuyDiscoverable(ProtoDiscoverable discoverable)
    {
        if (!IsDiscoverablesFeatureEnabled || !AvailableDiscoverables.Contains(discoverable)) return;
        if (InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) is not { } stars || stars < discoverable.cost)
        {
            NextLevel.Go();
            return;
        }

        JXGameManager.SaveUserBlobImmediate(true); // what was won before stays, however long he looks at it
        var savePause = JXGameManager.GetBlobSavePauseHandle();
        if (discoverable.cost > 0)
            JXInventoryManager.Instance!.Remove(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetSoftCostCurrencyName(), discoverable.cost,
                StatManager.econReasonField("discoverables", null, null, GameProgressManager.GetLastUnlockedLevelName(), discoverable.socketId, "1"));
        OpenDiscoverable(discoverable, savePause);
    }

    public void OpenDiscoverable(ProtoDiscoverable? discoverable, IDisposable? savePause)
    {
        if (discoverable != null && IsDiscoverablesFeatureEnabled)
        {
            Track("view", discoverable);
            if (ModalDialog.DoModal<DiscoverableDialog>(discoverable, savePause) != null) return;
            // It is paid for, and nobody can show it.
            if (AvailableDiscoverables.Contains(discoverable)) ExchangeDiscoverable(discoverable, savePause);
        }

        savePause?.Dispose();
    }

    /// <summary>The reward is the player's, and saved. Answers what it was.</summary>
    public GameReward? ExchangeDiscoverable(ProtoDiscoverable? discoverable, IDisposable? savePause)
    {
        if (discoverable != null)
        {
            Track("click_collect", discoverable);
            AvailableDiscoverables.Remove(discoverable);
            Grant(discoverable);
        }

        savePause?.Dispose();
        JXGameManager.SaveUserBlobImmediate(true);
        return discoverable == null ? null : GameReward.OfItem(discoverable.rewardId, discoverable.GetModifiedRewardAmount());
    }

    /// <summary>The first one flies from Marzel's paws into the menu.</summary>
    public void DiscoverableFTUEAction(float delay, string source)
    {
        if (!IsDiscoverablesFeatureEnabled) return;
        if (MarzelTasksManager.Instance.OrNull() is { } tasks) tasks.ShouldShowBadge++;
        StartRoutine(SpawnDiscoverableDooberSequence(delay));
    }

    public DiscoverableIntroDialog? OpenFirstDiscoverableFTUEDialog() => ModalDialog.DoModal<DiscoverableIntroDialog>();

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var ids = new BlobSaveList();
        foreach (var discoverable in AvailableDiscoverables) ids.Add(discoverable.id!);
        return new() { { kBlobKeyDiscoverables, ids } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        if (data.GetValueOrDefault(kBlobKeyDiscoverables) is not JsonList ids) return;
        AvailableDiscoverables.Clear();
        AvailableDiscoverables.AddRange(ids.OfType<string>().Distinct().Select(id => AllDiscoverables.Find(find => find.id == id)).OfType<ProtoDiscoverable>());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpressionInit();
        JXEngineNotifications.GameDidLoad += OnGameLoaded;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.GameDidLoad -= OnGameLoaded;
        ProtoSocket.ProtoSocketStateChanged -= OnSocketChanged;
    }

    private static void Grant(ProtoDiscoverable discoverable)
    {
        var (reward, amount) = (discoverable.rewardId ?? "", discoverable.GetModifiedRewardAmount());
        var reason = StatManager.econReasonField(
            "game_grant", "discoverables", JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(reward)?.id,
            GameProgressManager.GetLastUnlockedLevelName(), discoverable.socketId, "1");
        if (reward == MarzelBarManager.MARZEL_BAR_ITEM_NAME) MarzelBarManager.Instance.OrNull()?.AwardMarzelBar(amount, SourceType.Discoverable);
        else if (reward.Contains("powerup", StringComparison.Ordinal)) GamePowerupManager.Instance.OrNull()?.AwardPowerup(reward, amount, reason);
        else if (reward != "") JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, reward, amount, reason);
    }

    private static void Track(string what, ProtoDiscoverable discoverable) =>
        StatManager.TrackCount("dialog", "discoverables", what, discoverable.socketId, "", GameProgressManager.GetLastUnlockedLevelName(), 1);

    private static IEnumerator SpawnDiscoverableDooberSequence(float delay)
    {
        yield return Wait.Seconds(delay);
        if (!JXUIManager.HasLoaded
            || MarzelLocator.Marzel.OrNull() is not { } marzel
            || World.Get<MapHUDMenuWidget>().OrNull() is not { } menu
            || Templates.Find(Pickup) is not { } template)
            yield break;
        var start = JXDoober.GetDooberTargetFromWorld(marzel.Position);
        var pickup = template.Copy(JXUIManager.Instance!.Object);
        pickup.Position = start with { Z = 0 };
        GameNotifications.RaiseDiscoverableDoober();
        pickup.GetOrAdd<JXDoober>().Collect(menu.Object.Position, menu.Hop, ease: Ease.Linear);
    }

    private void OnGameLoaded() => ProtoSocket.ProtoSocketStateChanged += OnSocketChanged;

    private void OnSocketChanged(ProtoSocket socket, ProtoSocket.ESocketState state, ProtoSocket.ESocketState before)
    {
        if (state <= ProtoSocket.ESocketState.ActiveGroupDependent
            || before > ProtoSocket.ESocketState.ActiveGroupDependent
            || GetDiscoverableForSocket(socket.id) is not { } found
            || AvailableDiscoverables.Contains(found))
            return;
        NewDiscoverableToggle = true;
        AvailableDiscoverables.Add(found);
    }
}
