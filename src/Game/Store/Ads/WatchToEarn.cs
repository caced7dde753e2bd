using System.Collections;
using System.Globalization;
using Orvane.Qkit.Services.Common;

/// <summary>
/// An offer to watch a clip for a reward: whether the player gets it now, and whether he has earned what it pays. How much that is, and where
/// it is offered, each offer knows itself.
/// </summary>
public abstract partial class WatchToEarn : Component, IUserBlobCallbacks2
{
    private const int DEFAULT_LTNP = 0;
    private const float CREDIT_RECEIPT_TIMEOUT = 3;
    private const string WatchCount = "watch_count";
    private const string WatchDate = "watch_date";
    private const string EarlierKey = "watched";
    private const string DecileKey = "decile_level";
    private const string ModelKey = "model_id";
    private const string UnpaidKey = "unpaid_count";

    /// <summary>All that there are.</summary>
    private static List<WatchToEarn> _offers = [];

    /// <summary>Clips whose credit is still to come, by the name of their showing.</summary>
    private readonly Dictionary<string, Showing> _showings = [];

    private readonly DailyCount _watched = new();

    protected int _watchCount;
    protected int _watchDate;

    /// <summary>Under which the offer is counted.</summary>
    protected string _kingdomId = "";

    private int _unpaidCount;

    /// <summary>How likely the player is to pay, as the publisher thinks; the same for all offers.</summary>
    public static int DecileLevel { get; private set; } = DEFAULT_LTNP;

    protected virtual bool _usesLTP => true;
    protected abstract bool _enabled { get; }

    /// <summary>The level that must have been completed.</summary>
    protected abstract int _levelLock { get; }

    protected abstract int _varioDecile { get; }

    /// <summary>Clips a day.</summary>
    protected abstract int _frequencyCap { get; }

    /// <summary>An advertisement between levels pays nothing.</summary>
    protected virtual bool _pays => true;

    protected static string FurthestLevel => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name ?? "";

    /// <summary>Somebody would pay for a clip now.</summary>
    public static bool AnyMeetsRequirements() => _offers.Exists(static offer => offer._pays && offer.MeetsSurfacingRequirements(false));

    /// <param name="isSourceLevelLoss">Asked by what a lost level offers: then the offer's own switch doesn't count.</param>
    public virtual bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false)
    {
        if (!isSourceLevelLoss && !_enabled) return false;
        var level = FurthestLevel;
        Log("1_experiment_ramp", "", level);
        if (!PassLevelCheck()) return false;
        Log("2_level_lock", "", level);
        if (_usesLTP)
        {
            if (DecileLevel <= _varioDecile) return false;
            Log("3_LTNP", _modelId, DecileLevel.ToString(CultureInfo.InvariantCulture));
        }

        if (HasMetWatchCap()) return false;
        Log("4_feature_frequency_cap", "", level);
        return true;

        void Log(string step, string family, string genus)
        {
            if (shouldLog) TrackStat(STAT_ELIGIBLE_PHYLUM, step, family, genus);
        }
    }

    public int GetWatchCountToday()
    {
        EnsureWatchCountIsCurrent();
        return _watchCount;
    }

    /// <summary>A day begins when the publisher's does. As long as nobody knows the time, it stays the same day.</summary>
    public void EnsureWatchCountIsCurrent()
    {
        var day = (int)(JXTime.ServerTimePSTTimezone / _secondsPerDay);
        if (day >= 1 && day != _watchDate) (_watchCount, _watchDate) = (_watched[day], day);
    }

    /// <summary>
    /// Plays a clip, and says once whether its reward is to be paid. One runs at a time. A credit that holds only when nobody waits for it any more is
    /// kept: the next time it pays without another clip.
    /// </summary>
    public IEnumerator DisplayAdvertisement(Action<bool> callback, string? placement = null)
    {
        if (_unpaidCount > 0)
        {
            _unpaidCount--;
            Pay(callback);
            yield break;
        }

        if (!Packages.IsOnline)
        {
            callback(false);
            yield break;
        }

        TrackStat("video_start", genus: FurthestLevel, force: true);
        if (RewardedAdManager.Instance.OrNull() is not { } ads)
        {
            callback(false);
            yield break;
        }

        if (AdPlayer.IsAnyOpen || !ads.QadeAdsAvailable())
        {
            Fail("video_failed");
            callback(false);
            yield break;
        }

        var player = ads.GetAdPlayer(AdPlayerFinished);
        var showing = new Showing();
        var id = player.ad?.ImpressionId ?? "";
        _showings[id] = showing;
        try
        {
            while (player.IsOpen && !(AdManager.IsStaleCheckEnabled && player.ad is { IsDisposed: true })) yield return null;
            for (var waited = 0f; !showing.IsOver && waited <= CREDIT_RECEIPT_TIMEOUT; waited += StageClock.Delta) yield return null;
            showing.IsTold = true;
        }
        finally
        {
            showing.IsAwaited = false;
            if (showing is { IsTold: false, IsPaid: true }) KeepCredit(id); // who waited has gone
        }

        if (showing.IsOver || !showing.IsDismissed) _showings.Remove(id);
        if (!showing.IsDismissed)
        {
            player.FinishedAd(false);
            Fail("video_failed_stale");
        }

        if (showing.IsPaid) Pay(callback);
        else callback(false);
    }

    public virtual BlobSaveDictionary? GetBlobDataToSave()
    {
        var data = new BlobSaveDictionary { { WatchCount, _watchCount }, { WatchDate, _watchDate }, { EarlierKey, _watched.ToString() } };
        // a clip that has just ended is owed until it is paid for: the game may be closed in between
        var unpaid = _unpaidCount + _showings.Values.Count(static showing => showing is { IsDismissed: true, IsPaid: true });
        if (unpaid > 0) data.Add(UnpaidKey, unpaid);
        if (!_usesLTP) return data;
        data.Add(DecileKey, DecileLevel);
        data.Add(ModelKey, _modelId);
        return data;
    }

    public virtual void RestoreFromBlobData(JsonMap data)
    {
        _watchCount = OrvaneUtil.GetOrDefault(data, WatchCount, 0);
        _watchDate = OrvaneUtil.GetOrDefault(data, WatchDate, 0);
        _watched.Restore(OrvaneUtil.GetOrDefault(data, EarlierKey, ""));
        if (_watchCount > 0) _watched[_watchDate] = _watchCount;
        _unpaidCount = OrvaneUtil.GetOrDefault(data, UnpaidKey, 0);
        DecileLevel = OrvaneUtil.GetOrDefault(data, DecileKey, DecileLevel);
        _modelId = OrvaneUtil.GetOrDefault(data, ModelKey, _modelId) ?? "";
    }

    protected override void OnCreated()
    {
        _offers.Add(this);
        JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);
        JXStartupManager.AddInitializer(RetrieveDecile, typeof(JXOrvaneAuthInitializer), typeof(JXGameManager));
        AdManager.ValidationComplete += OnValidationComplete;
        AdManager.Dismissed += OnDismissed;
    }

    protected override void OnDestroyed()
    {
        _offers.Remove(this);
        AdManager.ValidationComplete -= OnValidationComplete;
        AdManager.Dismissed -= OnDismissed;
    }

    /// <summary>A clip that was watched and not paid yet doesn't count.</summary>
    protected bool HasMetWatchCap() => GetPaidCountToday() >= _frequencyCap;

    protected int GetPaidCountToday() => Math.Max(0, GetWatchCountToday() - _unpaidCount);

    protected bool PassLevelCheck() => GameProgressManager.Instance.OrNull()?.GetLevelUnlocked((_levelLock + 1).ToString(CultureInfo.InvariantCulture)) == true;

    protected void RecordWatch()
    {
        EnsureWatchCountIsCurrent();
        _watched[_watchDate] = ++_watchCount;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>
    /// Whoever offered the clip gives the reward at once, and it is saved before anything else happens: a game that ends now would owe it still, and
    /// pay it again.
    /// </summary>
    private static void Pay(Action<bool> callback)
    {
        callback(true);
        MainThread.Post(static () => JXGameManager.SaveUserBlobImmediate(true));
    }

    private void AdPlayerFinished(bool success)
    {
        if (!success) return;
        GameNotifications.RaiseAdWatched();
        RecordWatch();
        TrackStat("video_completion", "", _watchCount.ToString(CultureInfo.InvariantCulture), FurthestLevel, force: true);
    }

    private void OnValidationComplete(bool isValid, string? impressionId)
    {
        if (!_showings.TryGetValue(impressionId ?? "", out var showing)) return;
        showing.IsValidated = true;
        showing.IsPaid |= isValid;
        if (showing.IsAwaited) return;
        if (isValid) KeepCredit(impressionId ?? "");
        else _showings.Remove(impressionId ?? "");
    }

    private void KeepCredit(string impressionId)
    {
        _showings.Remove(impressionId);
        _unpaidCount++;
        JXGameManager.SaveUserBlobImmediate(true);
        GameNotifications.RaiseRewardAdsRefreshed();
    }

    private void OnDismissed(bool didReceiveCredit, string? impressionId)
    {
        if (_showings.TryGetValue(impressionId ?? "", out var showing)) (showing.IsDismissed, showing.IsWorthless) = (true, !didReceiveCredit);
    }

    private void Fail(string phylum)
    {
        W2EErrorTooltip.Show();
        TrackStat(phylum, genus: FurthestLevel, force: true);
        GameNotifications.RaiseRewardAdsRefreshed();
    }

    /// <summary>One clip from its first picture to its credit.</summary>
    private sealed class Showing
    {
        public bool IsAwaited = true;
        public bool IsDismissed;
        public bool IsValidated;
        public bool IsPaid;
        public bool IsTold;

        /// <summary>It was closed early: no credit will come.</summary>
        public bool IsWorthless;

        public bool IsOver => IsDismissed && (IsValidated || IsWorthless);
    }
}
