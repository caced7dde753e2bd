/// <summary>How well friends and neighbours did in each level, and whom the player has just passed.</summary>
public partial class LeaderboardManager : Manager<LeaderboardManager>, IUserBlobCallbacks2
{
    private const string FN_LB_UPDATE_LIST = "updateList";
    private const int LEADERBOARDFETCHCOOLDOWN = 120;

    private readonly Dictionary<string, List<LeaderboardPosition>> _leaderboards = [];
    private readonly Dictionary<string, long> _leaderboardFetchTimestamp = [];
    private readonly List<LeaderboardPosition> _justPassed = [];
    private List<Friend> _appFriends = [];

    /// <summary>The level that was looked at last, so that nobody has to read it again for the neighbours' sake.</summary>
    public RackDef? CachedRackDef { get; set; }

    /// <summary>The friends whom the last new best score has passed.</summary>
    public IReadOnlyList<LeaderboardPosition> JustPassed => _justPassed;

    /// <summary>The neighbours whom it has passed.</summary>
    public IReadOnlyList<LeaderboardPosition> RivalsJustPassed { get; private set; } = [];

    public static bool NPCsEnabled => (int)JXProtoDatabase.GetSetting("npc_leaderboard_enabled") > 0;

    public void OnFriendsDataUpdated(bool error)
    {
        if (error) return;
        var known = _appFriends.Count;
        _appFriends = [.. SocialManager.AppUserFriends.Values.Where(static friend =>
            !string.IsNullOrWhiteSpace(friend.FirstName) && friend.PlayerID != BlobSummaryManager.PlayerID)];
        if (_appFriends.Count != known) _leaderboardFetchTimestamp.Clear(); // nobody has asked for the new ones yet
    }

    /// <summary>Who has played there, the best first. Friends are known once they have been asked for.</summary>
    /// <param name="checkNPCs">With the neighbours, and with the player as soon as he has a score.</param>
    public List<LeaderboardPosition> GetLeadeboardPos(string level, bool checkNPCs)
    {
        IEnumerable<LeaderboardPosition> all = _leaderboards.GetValueOrDefault(level) ?? [];
        if (checkNPCs)
        {
            all = all.Where(static position => !position.Owner).Concat(SpawnNPCPositions(level));
            if (GameProgressManager.Instance.OrNull()?.GetLevelHighScore(level) is > 0 and var best) all = all.Append(Own(best));
        }

        return Rank(all);
    }

    /// <summary>Nobody has asked for its scores lately.</summary>
    public bool isLeaderboardDataOld(string level) => JXTime.CurrentUnix() - _leaderboardFetchTimestamp.GetValueOrDefault(level) > LEADERBOARDFETCHCOOLDOWN;

    /// <summary>The player has done better than ever before.</summary>
    public void NewUserHighScore(string lbName, long oldScore, long newScore)
    {
        if (newScore < 1) return;
        UpdateLeaderboardLevel(lbName);
        if (ListOf(lbName) is not { } list) return;
        _justPassed.Clear();
        _justPassed.AddRange(list.Where(IsPassed));
        NotificationManager.SendPushNotificationsToPlayerIds(_justPassed.Select(static position => position.Playerid), PushNotificationType.PassedFriendLevel);
        RivalsJustPassed = [.. SpawnNPCPositions(lbName).Where(IsPassed)];
        list.RemoveAll(static position => position.Owner);
        _leaderboards[lbName] = Rank(list.Append(Own(newScore)));

        bool IsPassed(LeaderboardPosition position) => !position.Owner && position.Score > oldScore && position.Score < newScore;
    }

    /// <summary>Another level has ended.</summary>
    public void ForgetPassed()
    {
        _justPassed.Clear();
        RivalsJustPassed = [];
    }

    /// <summary>The player's place among his friends: 0 without any, -1 when he has none there.</summary>
    public int GetMyLeaderBoardRank(string lbName) =>
        !SocialManager.IsFacebookAuthenticated ? 0 : _leaderboards.GetValueOrDefault(lbName)?.Find(static position => position.Owner)?.Rank ?? -1;

    public BlobSaveDictionary? GetBlobDataToSave() =>
        _isAllToBeTold ? null : new() { { FN_LB_UPDATE_LIST, new BlobSaveList(_lbUpdateLevels.ToList().GetEnumerator(), false) } };

    public void RestoreFromBlobData(JsonMap data)
    {
        _lbUpdateLevels.Clear();
        var levels = OrvaneUtil.GetList<string>(data, FN_LB_UPDATE_LIST);
        _isAllToBeTold = levels == null;
        _lbUpdateLevels.AddRange(levels ?? []);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXEngineNotifications.FriendsDataUpdated += OnFriendsDataUpdated;
        StartRoutine(TellNowAndThen());
    }

    protected override void OnDestroyed() => JXEngineNotifications.FriendsDataUpdated -= OnFriendsDataUpdated;

    private static LeaderboardPosition Own(long score)
    {
        var player = BlobSummaryManager.GetActivePlayer();
        return new(0, QLoc.T("Dialogs", "TabbedHUD_YouLabel"), player?.Picture ?? "", true, score, BlobSummaryManager.PlayerID, player?.StickerPicture, false);
    }

    /// <summary>Copies, in their order. Whoever has reached as much as another stands behind the player.</summary>
    private static List<LeaderboardPosition> Rank(IEnumerable<LeaderboardPosition> positions)
    {
        List<LeaderboardPosition> ranked = [.. positions.Select(static position => position with { })
            .OrderByDescending(static position => position.Score)
            .ThenByDescending(static position => position.Owner)];
        for (var i = 0; i < ranked.Count; i++) ranked[i].Rank = i + 1;
        return ranked;
    }

    /// <summary>Null for what isn't a level.</summary>
    private List<LeaderboardPosition>? ListOf(string level)
    {
        if (_leaderboards.TryGetValue(level, out var list)) return list;
        return DevLoadingManager.GetLevelFromName(level) == null ? null : _leaderboards[level] = [];
    }
}
