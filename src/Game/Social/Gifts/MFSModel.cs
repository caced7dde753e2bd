/// <summary>Something that friends can be sent, or asked for: who comes into question, how often, and in what words it is said.</summary>
public abstract class MFSModel
{
    protected const int SecondsOfHour = 3600;

    private const int PlayersInARow = 10;
    private const string CooldownSetting = "global_recipient_cooldown_recipient_cooldown";

    /// <summary>How often it was sent with this one.</summary>
    public int timesSent { get; private set; }

    /// <summary>Among so many the player could choose.</summary>
    public int totalFriendsListed { get; private set; }

    /// <summary>Under which it counts when somebody has had it lately; its texts go by this, too.</summary>
    public abstract string mfsType { get; }

    /// <summary>Under which it is counted.</summary>
    public abstract string Kingdom { get; }

    /// <summary>From where the player has come; it is counted with the kingdom.</summary>
    public virtual string ClassValue { get; init; } = "setting";

    /// <summary>What stands on the button.</summary>
    public virtual string Picture => "letter";

    /// <summary>Among whom the player can choose.</summary>
    public virtual MfsFilterType Filter => MfsFilterType.APP_USERS;

    /// <summary>There are such people, though perhaps none who can have it now.</summary>
    public bool KnowsAnybody =>
        Arrange([.. SocialManager.AppUserFriends.Values.Where(IsAmong)], [.. SocialManager.NonAppUserFriends.Values.Where(IsAmong)]).PaddingFriends().Count > 0;

    /// <summary>Cards come only when there is somebody who can have it.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() => ProtoExpression.RegisterFunction("filteredListNonempty", "'mfsmodelclassname'", static (_, arguments) =>
    {
        ProtoExpression.CheckArgCount("filteredListNonempty", arguments, "mfsmodelclassname");
        MFSModel? model = arguments[0] switch
        {
            nameof(MFSModelSendInvites) => new MFSModelSendInvites(),
            nameof(MFSModelSendMoves) => new MFSModelSendMoves(),
            nameof(MFSModelSendLives) => new MFSModelSendLives(),
            _ => null,
        };
        return model?.GetFriends().Count > 0;
    });

    /// <summary>In seconds.</summary>
    public abstract int GetFeatureCooldown();

    /// <summary>For so many at once; -1 for everybody. Where not all can have it, the player chooses each himself.</summary>
    public virtual int GetMaxCellSelectionAllowed() => -1;

    /// <summary>At most so many are offered at once; whoever wants another one looks for his name.</summary>
    public virtual int GetNumUsersShown() => MFSSmartLogicManager.Instance.OrNull()?.GetNumUsers() ?? int.MaxValue;

    /// <summary>He doesn't come into question at all.</summary>
    public virtual bool ShouldPrune(Friend friend) => false;

    /// <summary>What stands below his name.</summary>
    public virtual string Describe(Friend friend) =>
        HasAsked(friend) ? Say("MFS_AskedForOne") : friend.LastOnline == 0 ? Say("MFS_CardDescription_Default") : friend.NumDaysSinceLastOnline switch
        {
            <= 0 => Say("MFS_PlayedToday"),
            1 => Say("MFS_PlayedYesterday"),
            <= 7 and var days => QLoc.T2("Dialogs", "MFS_PlayedDaysAgo", "days", days),
            _ => Say("MFS_PlayedLongAgo"),
        };

    public bool CanSendTo(Friend friend) => SocialManager.IsFacebookAuthenticated && friend is { isFriend: true, UserId: not null } && !IsInCooldown(friend);

    /// <summary>In seconds, until he can be sent this again.</summary>
    public long GetRest(Friend friend) => FacebookGiftingManager.Instance.OrNull() is { } gifts && FacebookGiftingManager.KeyOf(friend) is { } key
        ? gifts.GetRest(key, mfsType, GetGlobalCooldown(), GetFeatureCooldown()) : 0;

    /// <summary>Whoever would like one comes first; people come before the computer's players, and among his like who is most likely to answer.</summary>
    public List<Friend> GetFriends()
    {
        var friends = GetAll();
        totalFriendsListed = friends.Count;
        return [.. friends.Take(Math.Max(1, GetNumUsersShown()))];
    }

    /// <summary>Also those who stand too far behind to be offered at once.</summary>
    public List<Friend> FindFriends(string name) =>
        GetAll().FindAll(friend => friend.ContextSensitiveName.Contains(name, StringComparison.CurrentCultureIgnoreCase));

    /// <summary>He waits for this.</summary>
    public virtual bool HasAsked(Friend friend) => false;

    public virtual string GetTitle() => Say(timesSent < 1 ? $"MFS_{mfsType}_title" : $"MFS_{mfsType}_SendMore");

    public virtual string GetSubTitle() => Say($"MFS_{mfsType}_subtitle");

    public string GetButtonText() => Say(timesSent < 1 ? "MFS_Button_Send" : "MFS_Button_Send_More");

    /// <summary>False when nobody got it.</summary>
    public async Task<bool> SendRequests(params IReadOnlyList<Friend> friends)
    {
        if (FacebookGiftingManager.Instance.OrNull() is not { } gifts) return false;
        var reached = await Send(gifts, [.. friends.Select(static friend => friend.UserId!)]);
        if (reached is not { Count: > 0 }) return false;
        timesSent++;
        MFSSmartLogicManager.Instance.OrNull()?.DecrementCounter();
        JXEngineNotifications.RaiseAudio("LeaderboardSendLife");
        return true;
    }

    /// <summary>Which time it is, and how many of how many get it.</summary>
    protected Dictionary<string, string> StatsOf(int chosen) => new()
    {
        ["Creative"] = FormattableString.Invariant($"send_{timesSent}"), ["Genus"] = FormattableString.Invariant($"{totalFriendsListed}_{chosen}"),
    };

    protected static string Say(string key) => QLoc.T("Dialogs", key);

    /// <summary>Says who got it; null when nobody could be asked.</summary>
    protected abstract Task<List<string>?> Send(FacebookGiftingManager gifts, IReadOnlyList<string> userIds);

    /// <summary>In which order he sees them.</summary>
    protected virtual MFSPadding Arrange(List<Friend> players, List<Friend> others) => new MFSPaddingAppUserOnly(players, others, PlayersInARow, 0);

    /// <summary>Others aren't even counted as people whom he could have asked.</summary>
    protected virtual bool IsAmong(Friend friend) => true;

    protected static int GetGlobalCooldown() => JXProtoDatabase.GetSetting(CooldownSetting) * SecondsOfHour;

    private List<Friend> GetAll()
    {
        return Arrange(Sort(SocialManager.AppUserFriends), Sort(SocialManager.NonAppUserFriends)).PaddingFriends();

        List<Friend> Sort(Dictionary<string, Friend> people) => [.. people.Values.Where(IsFor)
            .OrderByDescending(HasAsked)
            .ThenBy(static friend => friend.IsComputer)
            .ThenBy(static friend => MFSSort.GetLapseBucket(friend.NumDaysSinceLastOnline)).ThenBy(static friend => friend.NumDaysSinceLastOnline)];
    }

    private bool IsFor(Friend friend) =>
        friend.isAppUser == (Filter == MfsFilterType.APP_USERS) && IsAmong(friend) && CanSendTo(friend) && !ShouldPrune(friend);

    private bool IsInCooldown(Friend friend) => FacebookGiftingManager.Instance.OrNull() is not { } gifts || FacebookGiftingManager.KeyOf(friend) is not { } key
        || gifts.IsInGlobalCooldown(key, GetGlobalCooldown()) || gifts.IsInFeatureCooldown(key, mfsType, GetFeatureCooldown());
}
