using System.Collections;
using System.Globalization;
using Orvane.Core.Platform;

/// <summary>
/// An attempt at a level costs a life. A spent one comes back after a while, or all at once for gold. Each machine has lives
/// of its own.
/// </summary>
public partial class GameLivesManager : Manager<GameLivesManager>, IUserBlobCallbacks2, ILevelLives
{
    public const int MAX_LIVES = 5;
    public const string LivesCooldownSetting = "lives_master_refill_cooldown";
    private const string FullLivesReminder = "Lives_All";
    public const string LivesPriceSetting = "lives_master_refill_price";

    /// <summary>Seconds until a friend can be asked again.</summary>
    public const int LIVES_COOLDOWN = 129600;

    private const string LivesName = "lives"; // of the inventory and of the item in it
    private const int SecondsOfNews = 600;
    private const int SecondsInHour = 3600;

    private readonly Dictionary<string, Lives> livesPerDevice = [];
    private bool initialized;
    private long secondsForRefill = 60;

    public static string DeviceID => DeviceInfo.DeviceUniqueIdentifier;

    public Lives GetCurrentDeviceLives() => GetLivesForDevice(DeviceID);

    public Lives GetLivesForDevice(string deviceId)
    {
        InitForDeviceIfNeeded(deviceId);
        return livesPerDevice[deviceId];
    }

    /// <summary>A machine that is new to this player begins with all lives.</summary>
    public void InitForDeviceIfNeeded(string deviceId)
    {
        if (livesPerDevice.ContainsKey(deviceId)) return;
        livesPerDevice[deviceId] = new Lives(MAX_LIVES, 0, 0, 0, false);
        StatManager.TrackCount("lives", "create_device_slot", deviceId, 1);
        JXInventoryManager.Instance.OrNull()?.Add(LivesName, LivesName, MAX_LIVES, "", true);
    }

    public int GetLivesCount() => GetCurrentDeviceLives().LivesCount;

    public bool CanUseLife() => GetLivesCount() > 0;

    public bool AreLivesFull() => GetLivesCount() >= MAX_LIVES;

    public int GetNumLivesToFill() => MAX_LIVES - GetLivesCount();

    /// <summary>At least one: a price that is missing, or a small one for a single life, would give them away.</summary>
    public int GetCostToFillLives() => AreLivesFull() ? 0 : Math.Max(1, GetNumLivesToFill() * JXProtoDatabase.GetSetting(LivesPriceSetting) / MAX_LIVES);

    /// <summary>In seconds.</summary>
    public int GetTimeUntilNextLife() => (int)Math.Max(0, GetCurrentDeviceLives().NextRefillTimestamp - JXTime.SteadyUnix);

    public bool InfiniteLivesActive() => GetUnlimitedLifeTimeRemaining() > 0;

    /// <summary>In seconds.</summary>
    public int GetUnlimitedLifeTimeRemaining()
    {
        var lives = GetCurrentDeviceLives();
        return (int)Math.Min(
            new Rest(lives.infiniteLivesTimestamp + lives.infiniteLivesDuration, lives.infiniteLivesDuration).Left(JXTime.SteadyUnix), int.MaxValue);
    }

    /// <summary>An attempt begins. While lives are unlimited it costs nothing.</summary>
    public void LoseLife()
    {
        var lives = GetCurrentDeviceLives();
        if (lives.LivesCount < 1 || InfiniteLivesActive()) return;
        if (lives.LivesCount >= MAX_LIVES) lives.NextRefillTimestamp = JXTime.SteadyUnix + secondsForRefill;
        JXInventoryManager.Instance.OrNull()?.Remove(LivesName, LivesName, 1, "");
        lives.LivesCount--;
        RemindOfFullLives();
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Never more than <see cref="MAX_LIVES"/>.</summary>
    public void AddLives(int count, JXTransaction? transaction = null, string reasonToAdd = "")
    {
        JXInventoryManager.Instance.OrNull()?.Add(LivesName, LivesName, count, reasonToAdd);
        var lives = GetCurrentDeviceLives();
        lives.LivesCount = Math.Min(lives.LivesCount + count, MAX_LIVES);
        RemindOfFullLives();
        if (!string.IsNullOrEmpty(reasonToAdd)) LifeGrantStat(reasonToAdd, count);
        JXEngineNotifications.RaiseAudio("AddLife");
        JXGameManager.SaveUserBlobImmediate(true);
    }

    void ILevelLives.Spend(string levelName)
    {
        LoseLife();
        StatManager.TrackCount("life", "spend", "level_attempt", "level_started", "", levelName, -1);
    }

    void ILevelLives.GiveBack(string levelName)
    {
        AddLives(1);
        StatManager.TrackCount("life", "earn", "level_attempt", "level_won", "", levelName, 1);
    }

    void ILevelLives.OfferMore(ProtoArcadeLevel level) => LevelNodesBarState.PushGetLivesState(level);

    /// <summary>False when the player can't pay: then nothing has changed.</summary>
    public bool FillLives(bool charge, string reason)
    {
        if (charge && !Pay()) return false;
        AddLives(GetNumLivesToFill(), null, reason);
        return true;
    }

    /// <summary>Begins a time with unlimited lives, or makes the one that runs longer.</summary>
    public void ActivateInfiniteLives(float hours, bool showDialog, bool showDialogOnComplete, string? reason)
    {
        var lives = GetCurrentDeviceLives();
        if (InfiniteLivesActive())
        {
            if (showDialog)
                JXGenericDialog.OpenLocalizedWithReplacements("Confirmation_UnlimLife_Header", "Confirmation_UnlimLife_Text", "OK",
                    new() { ["num"] = hours.ToString(CultureInfo.InvariantCulture) });
            lives.infiniteLivesDuration += (long)(hours * SecondsInHour);
        }
        else
        {
            lives.infiniteLivesTimestamp = JXTime.SteadyUnix;
            lives.infiniteLivesDuration = (long)(hours * SecondsInHour);
            lives.showDialogOnComplete = showDialogOnComplete;
            AddLives(GetNumLivesToFill(), null, reason ?? "");
        }

        GameNotifications.RaiseLivesChanged();
    }

    /// <summary>Gives back the lives whose time has come, also for the time in which the game was closed.</summary>
    public bool UpdateRefill()
    {
        var lives = GetCurrentDeviceLives();
        var hasGiven = false;
        // Where only the clock on the wall can be asked, it may have been set back: the next life is never further away than one.
        if (lives.LivesCount < MAX_LIVES) lives.NextRefillTimestamp = Math.Min(lives.NextRefillTimestamp, JXTime.SteadyUnix + secondsForRefill);
        while (lives.LivesCount < MAX_LIVES && JXTime.SteadyUnix >= lives.NextRefillTimestamp)
        {
            JXInventoryManager.Instance.OrNull()?.Add(LivesName, LivesName, 1, "");
            lives.LivesCount++;
            lives.NextRefillTimestamp += secondsForRefill;
            LifeGrantStat("regeneration", 1);
            hasGiven = true;
        }

        return hasGiven;
    }

    public void LifeGrantStat(string reason, int amount) => StatManager.TrackCount("life", "earn", "game_grant", reason, "", amount);

    public BlobSaveDictionary GetBlobDataToSave()
    {
        InitForDeviceIfNeeded(DeviceID);
        var section = new BlobSaveDictionary();
        foreach (var (device, lives) in livesPerDevice)
            section.Add(device, new BlobSaveDictionary
            {
                { "lives", lives.LivesCount },
                { "timestamp", lives.NextRefillTimestamp },
                { "infinite_lives_timestamp", lives.infiniteLivesTimestamp },
                { "infinite_lives_duration", lives.infiniteLivesDuration },
                { "showexpiration_dialog", lives.showDialogOnComplete },
            });
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        livesPerDevice.Clear();
        foreach (var (device, value) in data)
            if (value is JsonMap lives)
                livesPerDevice[device] = new Lives(OrvaneUtil.GetCount(lives, "lives"), OrvaneUtil.GetOrDefault(lives, "timestamp", 0L),
                    OrvaneUtil.GetOrDefault(lives, "infinite_lives_timestamp", 0L), OrvaneUtil.GetOrDefault(lives, "infinite_lives_duration", 0L),
                    OrvaneUtil.GetOrDefault(lives, "showexpiration_dialog", false));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXGameManager));
    }

    protected override void OnFrame()
    {
        if (!initialized) return;
        if (UpdateRefill() && JXGameManager.Instance.OrNull()?.AutomaticBlobSaveDisabled == false) JXGameManager.SaveUserBlobImmediate(true);
        TellEndOfInfiniteLives();
    }

    private IEnumerator StartupInitializer()
    {
        secondsForRefill = 60 * JXProtoDatabase.GetSetting(LivesCooldownSetting);
        initialized = true;
        RemindOfFullLives();
        yield return null;
    }

    private void RemindOfFullLives() => NotificationManager.Remind(
        FullLivesReminder, QLoc.T("Game", "Reactivation_FullLives"),
        AreLivesFull() ? 0 : JXTime.CurrentUnix() + GetTimeUntilNextLife() + (GetNumLivesToFill() - 1) * secondsForRefill,
        NotificationManager.NotificationType.FullLives, "full_lives");

    /// <summary>
    /// When he comes home, and nothing else has come by itself: not while he looks round there, nor over Marzel's words. Who comes back later sees his hearts.
    /// </summary>
    private void TellEndOfInfiniteLives()
    {
        var lives = GetCurrentDeviceLives();
        if (!lives.showDialogOnComplete || InfiniteLivesActive()) return;
        if (JXTime.SteadyUnix - lives.infiniteLivesTimestamp - lives.infiniteLivesDuration >= SecondsOfNews) Forget();
        else
            ByItself.Come(
                () => lives.showDialogOnComplete && !InfiniteLivesActive() && ByItself.IsFree()
                    && RoomSpeechBubbleManager.Instance.OrNull() is not { IsSpeaking: true },
                () =>
                {
                    Forget();
                    ByItself.Take();
                    Dialogs.Open(new UnlimitedLifeExpiredDialog());
                });

        void Forget()
        {
            lives.showDialogOnComplete = false;
            JXGameManager.RequestSaveUserBlob();
        }
    }

    private bool Pay()
    {
        var region = GameSession.Rack.OrNull()?.RackDef.Level?.Region is { } played ? DevLoadingManager.GetRegionIndex(played, false)
            : MapRegionManager.Instance.OrNull()?.GetCurrentRegion() + 1 ?? 1;
        var reason = StatManager.econReasonField("life_refill", region.ToString(CultureInfo.InvariantCulture),
            GetLivesCount().ToString(CultureInfo.InvariantCulture),
            GameProgressManager.GetLastUnlockedLevelName(), null);
        if (JXInventoryManager.Instance.OrNull()?.Debit(GameProtoDatabase.GetHardCostCurrencyName(), GetCostToFillLives(), reason, true) != true) return false;
        if (PlayerPurchaseTracker.Instance.OrNull() is { } tracker) tracker.HasPurchasedLife = true;
        return true;
    }
}
