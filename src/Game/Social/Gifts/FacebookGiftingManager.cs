using System.Collections;
using System.Globalization;
using Orvane.Core.Util;

/// <summary>
/// Carries letters between the player's box and the circle, and remembers who has had something lately. Among friends everything goes this way; who only
/// plays in the same squad or event is written to by <see cref="FriendAppendBlobManager"/>.
/// </summary>
public sealed partial class FacebookGiftingManager : Manager<FacebookGiftingManager>, IUserBlobCallbacks2
{
    private const float FetchGiftsAndFriends_COOLDOWN = 60;
    private const float SecondsBetweenLooks = 5;
    private const string FeatureCooldowns = "feature_cooldown";
    private const string GlobalCooldowns = "global_cooldown";
    private const string Taken = "taken";
    private const string Checked = "friendsCheckedForInvite";

    /// <summary>By whom has got something, and then by what it was: when.</summary>
    private readonly Dictionary<string, Dictionary<string, long>> featureCooldownDict = [];

    /// <summary>By whom has got anything: when.</summary>
    private readonly Dictionary<string, long> globalCooldownDict = [];

    private Routine? _look;
    private float _lookedAt = float.NegativeInfinity;

    /// <summary>The player opens his letter box: nobody tells him then that it is empty because the next look is due in a minute.</summary>
    public void LookForNewLetters()
    {
        if (SocialManager.IsFacebookAuthenticated && StageClock.UnscaledNow - _lookedAt > SecondsBetweenLooks) Look();
    }

    /// <summary>He has had this, and not so long ago that he could have it again.</summary>
    public bool IsInFeatureCooldown(string uid, string feature, int cooldownInSeconds) =>
        Rests(GetFeatureCooldown(uid, feature), cooldownInSeconds);

    /// <summary>The same for anything at all. Nobody can be sent something before it is known who he is.</summary>
    public bool IsInGlobalCooldown(string? uid, int cooldownInSeconds) =>
        uid == null || Rests(globalCooldownDict.GetValueOrDefault(uid), cooldownInSeconds);

    /// <summary>In seconds, until he can have this again.</summary>
    public long GetRest(string uid, string feature, int globalSeconds, int featureSeconds) =>
        Math.Max(Left(globalCooldownDict.GetValueOrDefault(uid), globalSeconds), Left(GetFeatureCooldown(uid, feature), featureSeconds));

    /// <summary>When he last had this; 0 for never.</summary>
    public long GetFeatureCooldown(string uid, string feature) => featureCooldownDict.GetValueOrDefault(uid)?.GetValueOrDefault(feature) ?? 0;

    /// <summary>The later time counts.</summary>
    public void SetFeatureCooldown(string uid, string feature, long timestamp)
    {
        if (timestamp <= 0) return;
        if (!featureCooldownDict.TryGetValue(uid, out var features)) featureCooldownDict[uid] = features = [];
        features[feature] = Later(features.GetValueOrDefault(feature), timestamp);
    }

    /// <inheritdoc cref="SetFeatureCooldown"/>
    public void SetGlobalCooldown(string uid, long timestamp)
    {
        if (timestamp > 0) globalCooldownDict[uid] = Later(globalCooldownDict.GetValueOrDefault(uid), timestamp);
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var features = new BlobSaveDictionary();
        foreach (var (uid, times) in featureCooldownDict) features.Add(uid, Write(times));
        var taken = new BlobSaveList();
        foreach (var request in _taken) taken.Add(request);
        return new()
        {
            { FeatureCooldowns, features },
            { GlobalCooldowns, Write(globalCooldownDict) },
            { Taken, taken },
            { Checked, Write(friendsCheckedForInvites) }
        };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        featureCooldownDict.Clear();
        globalCooldownDict.Clear();
        foreach (var (uid, times) in OrvaneUtil.GetDictionary(data, FeatureCooldowns) ?? [])
            foreach (var (feature, time) in Read(times)) SetFeatureCooldown(uid, feature, time);
        foreach (var (uid, time) in Read(data.GetValueOrDefault(GlobalCooldowns))) SetGlobalCooldown(uid, time);
        _taken = [.. OrvaneUtil.GetList<string>(data, Taken) ?? []];
        friendsCheckedForInvites.Clear();
        foreach (var (friend, time) in Read(data.GetValueOrDefault(Checked))) friendsCheckedForInvites[friend] = time;
        // Older games didn't say since when.
        foreach (var friend in (data.GetValueOrDefault(Checked) as JsonList ?? []).OfType<string>()) friendsCheckedForInvites[friend] = 0;
    }

    protected override void OnFirstRun()
    {
        JXEngineNotifications.MainHudReady += OnMainHudReady;
        JXEngineNotifications.FriendsDataUpdated += OnFriendsReady;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.MainHudReady -= OnMainHudReady;
        JXEngineNotifications.FriendsDataUpdated -= OnFriendsReady;
    }

    private static bool Rests(long since, int seconds) => Left(since, seconds) > 0;
    private static long Left(long since, int seconds) => new Rest(since + seconds, seconds).Left(JXTime.CurrentUnix());

    /// <summary>One from ahead of the clock was noted while that was wrong.</summary>
    private static long Later(long known, long time) => known > JXTime.CurrentUnix() ? time : Math.Max(known, time);

    private static BlobSaveDictionary Write(Dictionary<string, long> times)
    {
        var written = new BlobSaveDictionary();
        foreach (var (key, time) in times) written.Add(key, time);
        return written;
    }

    private static IEnumerable<(string Key, long Time)> Read(object? times) =>
        (times as JsonMap ?? []).Keys.Select(key => (key, OrvaneUtil.GetOrDefault((JsonMap)times!, key, 0L)));

    private void OnMainHudReady()
    {
        JXEngineNotifications.MainHudReady -= OnMainHudReady;
        StartRoutine(FetchGiftsAndFriends());
    }

    private IEnumerator FetchGiftsAndFriends()
    {
        while (true)
        {
            yield return Wait.Seconds(FetchGiftsAndFriends_COOLDOWN);
            yield return Wait.Until(static () => BackgroundActivityManager.IsBackgroundActivityEnabled);
            if (!SocialManager.IsFacebookAuthenticated) continue;
            Look();
            yield return Wait.Until(() => _look!.IsDone);
        }
    }

    /// <summary>Looks what has come, unless somebody does already.</summary>
    public void Look()
    {
        if (_look is { IsDone: false }) return;
        _lookedAt = StageClock.UnscaledNow;
        _look = StartRoutine(GetAppRequests());
    }
}
