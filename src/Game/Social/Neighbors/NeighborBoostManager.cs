using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

/// <summary>Friends who play lend the player a special piece for the beginning of a level. Whose piece has come to the board rests for some hours.</summary>
public sealed partial class NeighborBoostManager : Manager<NeighborBoostManager>, IUserBlobCallbacks2
{
    public enum eFriendStatusType
    {
        eAvailable = 0,
        eOnCooldown = 1,

        /// <summary>Hasn't played for long.</summary>
        eLapsed = 2,
    }

    private const float MergeDelay = 3;
    private const int SecondsOfHour = 3600;
    private const int SecondsOfDay = 86400;

    private readonly Friends _friends = new();
    private bool _readyToMerge;
    private float _mergeWait = MergeDelay;

    /// <summary>Lent for the level that is being loaded, until the board has it.</summary>
    public BoostInfo? PendingBoost { get; private set; }

    /// <summary>The player has been told once what this is.</summary>
    public bool FirstTimeFlowDone { get; set; }

    public static int HoursToCooldownFriend => JXProtoDatabase.GetSetting("NeighborBoost_FriendHoursCooldown") * SecondsOfHour;

    public static int DaysToLapse => JXProtoDatabase.GetSetting("NeighborBoost_FriendDaysToLapse") * SecondsOfDay;

    public static bool IsFeatureEnabled() => SocialManager.FastConnectivityCheck && SocialManager.IsFacebookAuthenticated
        && JXProtoDatabase.GetSetting("NeighborBoost_Enabled") >= 1
        && int.TryParse(GameProgressManager.GetLastUnlockedLevelName(), out var level) && level >= JXProtoDatabase.GetSetting("NeighborBoost_LevelLock");

    /// <summary>The day's puzzle is the same for everybody.</summary>
    public static bool IsLevelValid(RackDef? level) => level is { Level: not null, IsDailyLevel: false };

    /// <summary>The piece that a friend lends.</summary>
    public static string PictureOf(string? boostId) => boostId switch
    {
        "prized" => "task-collect_bubble",
        "splitter" => "task-collect_beam",
        "barrel" => "task-collect_gobstopper",
        _ => "",
    };

    /// <summary>Null when nothing is to be lent at all. What the shares leave of a hundred goes to the first.</summary>
    public static string? GetNewLoot()
    {
        int splitter = JXProtoDatabase.GetSetting("NeighborBoost_Boost_Probability_Splitter");
        int bubble = JXProtoDatabase.GetSetting("NeighborBoost_Boost_Probability_Bubble");
        int orb = JXProtoDatabase.GetSetting("NeighborBoost_Boost_Probability_Orb");
        if (splitter + bubble + orb < 1) return null;
        var drawn = Random.Shared.Next(1, 101);
        return drawn <= splitter ? "splitter" : drawn <= splitter + bubble ? "prized" : drawn <= splitter + bubble + orb ? "barrel" : "splitter";
    }

    /// <summary>Somebody lends something for the level that is about to load. Until a board has it, he'd lend it again.</summary>
    public string? AwardBoost()
    {
        if (GetPlayerBoost() is not { } friend || GetLoot(friend) is not { Length: > 0 } boost) return null;
        PendingBoost = new(friend, boost);
        return boost;
    }

    /// <summary>The board has it. Tells for the books where it came from.</summary>
    public string? ConsumeBoost()
    {
        if (PendingBoost is not { } boost) return null;
        _friends.ConsumeFriend(boost.friend);
        PendingBoost = null;
        var level = GameSession.Rack.OrNull()?.RackDef.LevelName ?? "";
        return string.Join('/', "game_grant", "friend", boost.super, level, LevelAttempts(level), "1", "", "1", "");
    }

    /// <summary>Who has rested longest.</summary>
    public Friend? GetPlayerBoost() => AllFriendBoosts(eFriendStatusType.eAvailable).FirstOrDefault();

    /// <summary>He keeps what he has until it is used.</summary>
    public string? GetLoot(Friend friend) => _friends.GetLoot(friend);

    public int NumFriendsBoosts(eFriendStatusType status) => AllFriendBoosts(status).Count;

    public List<Friend> AllFriendBoosts(eFriendStatusType status) => _friends.In(status);

    /// <summary>In seconds.</summary>
    public long GetCooldownRemaining(Friend friend) => _friends.GetCooldownRemaining(friend);

    public int GetDataCount() => _friends.Count;

    public static string LevelAttempts(string levelName) => $"{GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(levelName) ?? 0}";

    /// <summary>For trying it out: whoever comes first lends this.</summary>
    public string DebugAwardNeighborBoost(string boostId)
    {
        if (_friends.First is { } friend) PendingBoost = new(friend, boostId);
        return boostId;
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var data = _friends.Save();
        data.Add("NeighborBoostFirstTimeFlow", FirstTimeFlowDone);
        return data;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _friends.Restore(data);
        FirstTimeFlowDone = OrvaneUtil.GetOrDefault(data, "NeighborBoostFirstTimeFlow", FirstTimeFlowDone);
    }

    /// <summary>He hears it once by himself.</summary>
    private bool WantsToExplain => !FirstTimeFlowDone && IsFeatureEnabled() && GetPlayerBoost() != null;

    /// <summary>Says how it goes, and leads to whoever could lend something, too.</summary>
    public void Explain()
    {
        FirstTimeFlowDone = true;
        JXGameManager.RequestSaveUserBlob();
        if (JXUIManager.Instance.OrNull()?.IsDialogOpen<NeighborBoostHelpInfoDialog>() != false) return;
        var answer = Dialogs.Open(new NeighborBoostHelpInfoDialog());
        answer.OnCompleted(() =>
        {
            if (!answer.Value) return;
            if (SocialManager.IsFacebookAuthenticated) Dialogs.OpenOnce(new ArcadeMFSDialog(new MFSModelNeighborBoostSendInvites()));
            else FBConnectDialog.Offer();
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXEngineNotifications.FriendsDataUpdated += OnFriendsDataUpdated;
    }

    protected override void OnDestroyed() => JXEngineNotifications.FriendsDataUpdated -= OnFriendsDataUpdated;

    protected override void OnFrame()
    {
        if (_readyToMerge && (_mergeWait -= Time.deltaTime) < 0)
        {
            _readyToMerge = false;
            _friends.MergeFromSocialManager();
            if (WantsToExplain) ByItself.Offer("neighbour_boosts", Explain, () => WantsToExplain);
        }

        if (!_friends.NeedsExport || GameSession.Rack.Exists()) return;
        _friends.NeedsExport = false;
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>When somebody has come or gone, more news may follow at once.</summary>
    private void OnFriendsDataUpdated(bool error)
    {
        if (error || !SocialManager.IsFacebookAuthenticated) return;
        _readyToMerge = true;
        _mergeWait = _friends.Count == SocialManager.AppUserFriends.Count ? -1 : MergeDelay;
    }

    /// <param name="super">What he lends.</param>
    public sealed record BoostInfo(Friend friend, string super);
}
