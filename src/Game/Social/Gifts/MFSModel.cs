/// <summary>Something that friends can be sent, or asked for: who comes into question, how often, and in what words it is said.</summary>
public abstract class MFSModel
{
    protected const int SecondsOfHour = 3600;

    private const int DEFAULT_NUM_USERS_SHOWN = 50;
    private const string CooldownSetting = "global_recipient_cooldown_recipient_cooldown";

    /// <summary>How often it was sent with this one.</summary>
    public int timesSent { get; private set; }

    /// <summary>Under which it counts when somebody has had it lately; its texts go by this, too.</summary>
    public abstract string mfsType { get; }

    /// <summary>Under which it is counted.</summary>
    public abstract string Kingdom { get; }

    /// <summary>What stands on the button.</summary>
    public virtual string Picture => "letter";

    /// <summary>For so many at once. Where not all can have it, the player chooses each himself.</summary>
    public virtual int Most => int.MaxValue;

    /// <summary>Among whom the player can choose.</summary>
    protected virtual IEnumerable<Friend> People => SocialManager.AppUserFriends.Values;

    /// <summary>In seconds.</summary>
    public abstract int GetFeatureCooldown();

    public bool CanSendTo(Friend friend) => SocialManager.IsFacebookAuthenticated && friend is { isFriend: true, UserId: not null } && !IsInCooldown(friend);

    /// <summary>Whoever would like one comes first, then those who are most likely to answer.</summary>
    public List<Friend> GetFriends() => [.. People.Where(CanSendTo).OrderByDescending(HasAsked).ThenBy(static friend => MFSSort.GetLapseBucket(friend.NumDaysSinceLastOnline))
        .ThenBy(static friend => friend.NumDaysSinceLastOnline).Take(DEFAULT_NUM_USERS_SHOWN)];

    /// <summary>He waits for this.</summary>
    public virtual bool HasAsked(Friend friend) => false;

    public string GetTitle() => Say(timesSent < 1 ? $"MFS_{mfsType}_title" : $"MFS_{mfsType}_SendMore");

    public virtual string GetSubTitle() => Say($"MFS_{mfsType}_subtitle");

    public string GetButtonText() => Say(timesSent < 1 ? "MFS_Button_Send" : "MFS_Button_Send_More");

    /// <summary>False when nobody got it.</summary>
    public async Task<bool> SendRequests(params IReadOnlyList<Friend> friends)
    {
        if (FacebookGiftingManager.Instance.OrNull() is not { } gifts) return false;
        var reached = await Send(gifts, [.. friends.Select(static friend => friend.UserId!)]);
        if (reached is not { Count: > 0 }) return false;
        timesSent++;
        JXEngineNotifications.RaiseAudio("LeaderboardSendLife");
        return true;
    }

    protected static string Say(string key) => QLoc.T("Dialogs", key);

    /// <summary>Says who got it; null when nobody could be asked.</summary>
    protected abstract Task<List<string>?> Send(FacebookGiftingManager gifts, IReadOnlyList<string> userIds);

    protected static int GetGlobalCooldown() => JXProtoDatabase.GetSetting(CooldownSetting) * SecondsOfHour;

    private bool IsInCooldown(Friend friend) => FacebookGiftingManager.Instance.OrNull() is not { } gifts || FacebookGiftingManager.KeyOf(friend) is not { } key
        || gifts.IsInGlobalCooldown(key, GetGlobalCooldown()) || gifts.IsInFeatureCooldown(key, mfsType, GetFeatureCooldown());
}
