using System.Globalization;

/// <summary>A letter from another player: he has sent something, or would like something. It lies in the letter box until it is taken.</summary>
public abstract class InboxItem(string fromId, int pingPongCounter)
{
    /// <summary>So often a gift comes back that has just been sent.</summary>
    public const int NewGift = 1;

    private const int MostBounces = 2;
    private const char BetweenPairs = ',';
    private const char BetweenKeyAndValue = ':';

    private Friend? _writer;

    /// <summary>By what name the circle knows the sender; of somebody from the squad his number.</summary>
    public string FromId { get; } = fromId;

    public abstract InboxItemType ItemType { get; }

    /// <summary>Under what it is counted when friends send it; null for what doesn't go through the circle.</summary>
    public abstract string? CircleCategory { get; }

    /// <summary>In seconds since 1970.</summary>
    public long CreatedAt { get; set; } = JXTime.CurrentUnix();

    /// <summary>It was taken: whoever still shows it can't take it again.</summary>
    public bool Processed { get; set; }

    /// <summary>How often the gift still goes back and forth; whatever others say, not without end.</summary>
    public int PingPongCounter { get; } = Math.Clamp(pingPongCounter, 0, MostBounces);

    public Dictionary<string, string> CustomData { get; set; } = [];

    /// <summary>Null for what keeps for ever.</summary>
    public virtual long? SecondsLeft => null;

    public bool IsExpired => SecondsLeft < 0;

    /// <summary>The player can have now what is in it.</summary>
    public virtual bool HasRoom => true;

    /// <summary>What lies in it, and by which purse it is counted; null there for what goes along into a level. Without a picture it brings nothing.</summary>
    public virtual (string Picture, HUDElementType? Purse) Gift => ("", null);

    /// <summary>What goes back to the sender when it is taken; null for nothing.</summary>
    public virtual InboxItem? Answer => null;

    /// <summary>Who has left the squad since is still the one who wrote; who was never known has a number instead of a name.</summary>
    public Friend Friend => _writer = FindWriter() ?? _writer ?? new Friend { PlayerID = FromId };

    /// <summary>The name and the picture of who wrote it, to be kept with the letter; without a name while only his number is known.</summary>
    public (string? Name, string Picture) Writer
    {
        get => (Friend is { isFriend: true, Name.Length: > 0 } friend ? friend.Name : Friend.FactoryName, Friend.Picture);
        set => _writer = new Friend { PlayerID = FromId, FactoryName = Friend.Clean(value.Name) ?? "", Picture = value.Picture };
    }

    /// <summary>With all hearts full a life waits in its letter.</summary>
    protected static bool HasRoomForLife => GameLivesManager.Instance.OrNull()?.AreLivesFull() == false;

    protected int AnswerCounter => PingPongCounter - 1;

    /// <summary>What its description tells, by turns name and value.</summary>
    protected virtual object?[] Words => ["0", Friend.ContextSensitiveName];

    private Friend? FindWriter() => SocialManager.GetFriendByUserId(FromId) ?? SocialManager.GetFriendByPID(FromId)
        ?? (SquadsManager.Instance.OrNull()?.SquadsMembers?.Find(mate => mate.PlayerId == FromId) is { } mate ? new Friend
        {
            PlayerID = FromId,
            FactoryName = mate.Name ?? "",
            Picture = mate.PictureUrl ?? ""
        }
            : CommunityEventManager.Instance.OrNull()?.FindMate(FromId) is { } cook ? new Friend
            {
                PlayerID = FromId,
                FactoryName = cook.GetDisplayName(),
                Picture = cook.PictureUrl ?? ""
            }
            : null);

    /// <summary>Null for what is no letter, or none that this game knows.</summary>
    public static InboxItem? Create(InboxItemType type, string fromId, int pingPongCounter) => type switch
    {
        InboxItemType.AskForLives => new InboxItemAskForLives(fromId, pingPongCounter),
        InboxItemType.LivesReceived => new InboxItemLivesReceived(fromId, pingPongCounter),
        InboxItemType.RewardFromInvite => new InboxItemRewardFromInvite(fromId, pingPongCounter),
        InboxItemType.SendMoves => new InboxItemSendMoves(fromId, pingPongCounter),
        InboxItemType.MarzelBarReceived => new InboxItemMarzelBarReceived(fromId, pingPongCounter),
        InboxItemType.GameFriendAskingLife => new InboxItemGameFriendAskingLife(fromId, pingPongCounter),
        InboxItemType.SendLifeToGameFriend => new InboxItemSendLifeToGameFriend(fromId, pingPongCounter),
        _ => null,
    };

    /// <summary>There is something in it for whoever gets it.</summary>
    public static bool IsHelp(InboxItemType type) =>
        type is InboxItemType.LivesReceived or InboxItemType.SendMoves or InboxItemType.MarzelBarReceived or InboxItemType.SendLifeToGameFriend
            or InboxItemType.SendShardsToGameFriend;

    /// <summary>One that the player sends.</summary>
    public static InboxItem CreateItemFromSelf(InboxItemType type, int pingPongCounter = NewGift, Dictionary<string, string>? customData = null)
    {
        var item = Create(type, JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture), pingPongCounter)
            ?? throw new ArgumentException($"{type} can't be sent as a letter.", nameof(type));
        item.CustomData = customData ?? [];
        return item;
    }

    public static string SerializeDict(Dictionary<string, string> data) =>
        string.Join(BetweenPairs, data.Select(static pair => $"{pair.Key}{BetweenKeyAndValue}{pair.Value}"));

    /// <summary>Leaves out what isn't a pair.</summary>
    public static Dictionary<string, string> DeserializeString(string? text)
    {
        Dictionary<string, string> data = [];
        foreach (var pair in (text ?? "").Split(BetweenPairs))
            if (pair.Split(BetweenKeyAndValue) is [var key, var value]) data[key] = value;
        return data;
    }

    public string GetTitle() => GetLocalizedString("Title");

    public string GetButtonText() => GetLocalizedString("ButtonText");

    public string GetDescription() => GetLocalizedString(PingPongCounter < 1 ? "Description_EndFlow" : "Description", Words);

    /// <summary>Gives the player what is in it. False when he can't have it now: then it stays where it is.</summary>
    public abstract bool ButtonAction();

    /// <summary>With all hearts full it waits in its letter.</summary>
    protected static bool TakeLife()
    {
        if (GameLivesManager.Instance.OrNull() is not { } lives) return false;
        if (lives.AreLivesFull())
        {
            ErrorMessage.ShowWithKey("CommunityEvent_LivesFull");
            return false;
        }

        lives.AddLives(1);
        return true;
    }

    private string GetLocalizedString(string key, params object?[] words) => QLoc.T2("Dialogs", $"InboxItem_{key}_{ItemType}", words);
}
