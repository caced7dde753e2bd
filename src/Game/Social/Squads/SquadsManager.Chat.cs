using System.Globalization;
using System.Text.RegularExpressions;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Conversation;
using Range = Orvane.Qkit.Services.Conversation.Range;

/// <content>What is said in the squad: by its members, and by the game about what they do.</content>
public sealed partial class SquadsManager
{
    private const int MAX_MESSAGE_CAP = 15;
    private const int LongestText = 500;
    private const string Texts = "Dialogs";
    private const string SystemTexts = "SS_ChatType";
    private const string OwnTexts = "SS_Chat_You";
    private const string TickerTexts = "Ticker_";
    private const string ToHim = "_You";

    /// <summary>What a message is; it travels by its name.</summary>
    public enum MessageType
    {
        Normal = 0,

        /// <summary>Somebody asks for lives.</summary>
        HelpRequest = 1,

        /// <summary>The game says what has happened in the squad.</summary>
        System = 2,

        /// <summary>The game says what somebody has won.</summary>
        Ticker = 3,

        /// <summary>Somebody asks for help against the big jelly.</summary>
        ShardsRequest = 4,
    }

    /// <summary>All that has been said is there, or there anew.</summary>
    public static event Action? OnConversationReceived;

    public static event Action<Message>? EventOnMessageReceived;
    public static event Action<Message>? EventOnMessageEdited;
    public static event Action? EventOnTickerReceived;
    public static event Action? EventUpdateUnreadMessages;

    /// <summary>The oldest first; nothing from before he joined.</summary>
    public List<Message> CacheMessages { get; } = [];

    public long UnreadMessages
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            EventUpdateUnreadMessages.Tell();
        }
    }

    /// <summary>Whoever looks after the server doesn't let him speak for a while. He can read along.</summary>
    public bool IsSilenced { get; private set; }

    public string ConversationId => $"guild_{_currGuildId}_conversation";

    /// <summary>What the others call the player.</summary>
    public static string PlayerName => SocialManager.IsFacebookAuthenticated && GameFacebookWrapper.PlayerName is { Length: > 0 } known ? known
        : FactoryRevealManager.Instance.OrNull()?.PlayerName is { Length: > 0 } told ? told : Nameless;

    /// <summary>What the others call him who has told nobody his name.</summary>
    private static string Nameless => QLoc.T2(Texts, "NonConnectedPlayerName", "num", Friend.ComputeLeaderboardSaltedNameForPid(OwnId));

    private static ConversationServiceBase? Talks => Packages.Conversation?.Service;
    private static int MostMessages => JXProtoDatabase.GetSetting("squads_master_max_chat_count");

    /// <summary>The player has said it.</summary>
    public static bool IsOwn(Message message) => message.Pid == Own;

    public static bool IsNormalMessage(Message message) => TypeOf(message) == MessageType.Normal;

    /// <summary>Somebody talks to the others. Who has won what can be read, but nobody is called for it.</summary>
    public static bool IsForHim(Message message) =>
        message.Pid != Own && TypeOf(message) is MessageType.Normal or MessageType.HelpRequest or MessageType.ShardsRequest;

    public static bool IsNotTickerType(Message message) => TypeOf(message) is not (null or MessageType.Ticker);
    public static bool IsMessageKey(Message message, string key) => Text(message, "key") == key;
    public static bool IsMessageRemoved(Message message) => message.Meta?.GetValueOrDefault("removed") is true;

    /// <summary>The computer has said it.</summary>
    public static bool IsFromComputer(Message message) => message.Meta?.GetValueOrDefault("computer") is true;

    /// <summary>Who has said it. Others write that, too: it is shown as it stands.</summary>
    public static string GetPlayerName(Message message) => Friend.Clean(Text(message, "playerName")) is { Length: > 0 } name
        ? name : QLoc.T2(Texts, "NonConnectedPlayerName", "num", Friend.ComputeLeaderboardSaltedNameForPid(message.Pid.ToString()));

    /// <summary>What is to be read: what somebody has written, or what the game says with a text and some names and values.</summary>
    public static string GetText(Message message)
    {
        if (TypeOf(message) != MessageType.System) return StringUtil.OneLine(message.Text, LongestText) ?? "";
        var values = ValuesOf(message);
        return Fill(message, SystemTexts, values.Chunk(2).Where(static pair => pair.Length == 2).Select(static pair => (pair[0]!, pair[1])));
    }

    public void GetConversationMessages()
    {
        if (!InGuild || Talks is not { } talks) return;
        var (id, newest) = (ConversationId, CacheMessages.Select(static message => message.MessageId).DefaultIfEmpty().Max());
        talks.Get([id], ConversationFilter.Messages | ConversationFilter.Unread, null, new Range(MostMessages)).ContinueWithCallback(answer =>
        {
            if (id != ConversationId || answer is not { IsSuccessful: true } || answer.SuccessValue!.GetValueOrDefault(id) is not { } talk) return;
            var messages = talk.Messages.OrderBy(static message => message.MessageId).ToList();
            var read = (int)Math.Max(0, messages.Count - talk.UnreadMessages);
            // Said while the answer was on its way.
            messages.AddRange(CacheMessages.FindAll(known => known.MessageId > Math.Max(newest, messages.LastOrDefault()?.MessageId ?? 0)));
            CacheMessages.Clear();
            CacheMessages.AddRange(messages.Skip(Math.Max(0, messages.FindLastIndex(message => message.Pid == Own && Text(message, "join") == "start"))));
            UnreadMessages = messages.Skip(read).Count(IsForHim);
            Promises.KeepAll();
            OnConversationReceived.Tell();
        });
    }

    /// <summary>Much has been said since: the oldest goes.</summary>
    public void CheckAndGetConversationMessages()
    {
        if (CacheMessages.Count > MostMessages + MAX_MESSAGE_CAP) GetConversationMessages();
    }

    public void MarkMessageAsSeen(long messageId)
    {
        UnreadMessages = 0;
        if (InGuild) Talks?.MarkRead(ConversationId, messageId, ConversationFilter.Messages);
    }

    /// <param name="callback">Hears whether it was said.</param>
    public void SendText(string text, JsonMap? meta = null, Action<bool>? callback = null)
    {
        if (!InGuild || Talks is not { } talks)
        {
            callback?.Invoke(false);
            return;
        }

        meta ??= new JsonMap { ["type"] = nameof(MessageType.Normal) };
        meta["playerName"] = PlayerName;
        var id = ConversationId;
        var language = QLocManager.Instance.OrNull()?.Locale is { Length: >= 2 } locale ? locale[..2] : "en";
        talks.Message(new MessageParameters.Builder(id, text, language) { MetaData = meta, IgnorePermissionChecks = true }.Build())
            .ContinueWithCallback(answer =>
            {
                var isSaid = answer is { IsSuccessful: true, SuccessValue: not null };
                IsSilenced = answer is { IsSuccessful: false, ErrorValue: ConversationMessageError.WriteAccessDenied };
                if (isSaid && id == ConversationId) ProcessMessageReceived(answer!.SuccessValue!);
                callback?.Invoke(isSaid);
            });
    }

    /// <param name="key">A text of the game; the arguments are names and values, by turns.</param>
    public void SendSystemMessage(string key, params object[] args) => SendText("", Note(MessageType.System, key, args));

    /// <summary>For him, the squad's talk begins with it.</summary>
    public void SendSystemMessageWithJoin(string key, params object[] args)
    {
        var note = Note(MessageType.System, key, args);
        note["join"] = "start";
        SendText("", note);
    }

    /// <param name="key">A text of the game; the arguments are values only.</param>
    public void SendTicker(string key, params object[] args)
    {
        if (PendingWeeklyRaceLeaderboardRewardStartTime == 0) SendText("", Note(MessageType.Ticker, key, args));
    }

    public void EditMessageMeta(long messageId, JsonMap meta, Action<bool>? callback = null)
    {
        if (!InGuild || Talks is not { } talks) callback?.Invoke(false);
        else talks.EditMessage(ConversationId, messageId, meta).ContinueWithCallback(answer =>
        {
            var isDone = answer is { IsSuccessful: true, SuccessValue: not null };
            if (isDone) ProcessEditMessage(answer!.SuccessValue!);
            callback?.Invoke(isDone);
        });
    }

    public void ReportChat(long messageId, Action<bool> callback)
    {
        if (!InGuild || Talks is not { } talks) callback(false);
        else
            talks.ReportMessage(
                new ReportMessageParameters.Builder(ConversationId, messageId) { Reason = "Spam ChatMessage Report", CategoryCodes = ReportCategoryCode.Spam }
                    .Build())
                .ContinueWithCallback(answer =>
                {
                    if (answer is { IsSuccessful: true, SuccessValue: { } message }) ProcessEditMessage(message);
                    callback(answer is { IsSuccessful: true });
                });
    }

    /// <summary>What his mates have won lately, the newest first.</summary>
    public List<string> GetTickers()
    {
        var tickers = new List<string>();
        foreach (var message in CacheMessages)
        {
            if (IsOwn(message) || TypeOf(message) != MessageType.Ticker) continue;
            var ticker = Fill(message, TickerTexts, ValuesOf(message).Select(static (value, i) => (i.ToString(CultureInfo.InvariantCulture), value)));
            if (ticker != "") tickers.Add(ticker);
        }

        tickers.Reverse();
        return [.. tickers.Take(JXProtoDatabase.GetSetting("squads_master_max_ticker_count"))];
    }

    private static JsonMap Note(MessageType type, string key, object[] args) =>
        new() { ["type"] = type.ToString(), ["key"] = key, ["args"] = new JsonList(args) };
    private static List<string?> ValuesOf(Message message) => (message.Meta == null ? null : OrvaneUtil.GetList<string?>(message.Meta, "args")) ?? [];

    /// <summary>
    /// Others say which of the game's texts it is, and what belongs into it. Nothing when it isn't one of those meant for it, or when something would
    /// stay open.
    /// </summary>
    private static string Fill(Message message, string texts, IEnumerable<(string Name, string? Value)> values)
    {
        if (Text(message, "key") is not { } key || !key.StartsWith(texts, StringComparison.Ordinal)) return "";
        var named = new Dictionary<string, object?>();
        foreach (var (name, value) in values) named[name] = IsHim(value) ? QLoc.T(Texts, OwnTexts) : Friend.Clean(value);
        // "You have come in.".
        if (IsOwn(message) && texts == SystemTexts && OwnTexts + key[SystemTexts.Length..] is var own && QLoc.GetOriginalString(Texts, own) is { Length: > 0 })
            key = own;
        // "has helped you", not "has helped You".
        if (values.Any(static pair => IsHim(pair.Value)) && QLoc.GetOriginalString(Texts, key + ToHim) is { Length: > 0 }) key += ToHim;
        return QLoc.GetOriginalString(Texts, key) is { Length: > 0 } text && Places().Matches(text).All(place => named.ContainsKey(place.Groups[1].Value))
            ? QLoc.T(Texts, key, named)
            : "";
    }

    /// <summary>The others call him that, and nobody else in his squad.</summary>
    private static bool IsHim(string? name) =>
        name == Nameless || (name == PlayerName && Instance.OrNull()?.SquadsMembers?.Count(member => member.Name == name) == 1);

    [GeneratedRegex(@"\{\s*(\w+)\s*\}")]
    private static partial Regex Places();

    private static string? Text(Message message, string key) => message.Meta == null ? null : OrvaneUtil.GetOrDefault(message.Meta, key, null);
    private static MessageType? TypeOf(Message message) => Enum.TryParse<MessageType>(Text(message, "type"), out var type) ? type : null;

    private void OnMessageRecieved(object? sender, ConversationMessageEventArgs args)
    {
        if (!InGuild || args.ConversationId != ConversationId || CacheMessages.Exists(message => message.MessageId == args.Message.MessageId)) return;
        if (IsForHim(args.Message)) UnreadMessages++;
        ProcessMessageReceived(args.Message);
    }

    private void OnMessageEdited(object? sender, ConversationMessageEditedEventArgs args)
    {
        if (args.ConversationId == ConversationId) ProcessEditMessage(args.Message);
    }

    /// <summary>Whoever looks after the server has taken it away.</summary>
    private void OnMessageDeleted(object? sender, ConversationMessageDeletedEventArgs args)
    {
        if (args.ConversationId == ConversationId && CacheMessages.RemoveAll(known => known.MessageId == args.Message.MessageId) > 0) GetConversationMessages();
    }

    /// <summary>It may come twice: as news, and as the answer to whoever has said it.</summary>
    private void ProcessMessageReceived(Message message)
    {
        if (CacheMessages.Exists(known => known.MessageId == message.MessageId))
        {
            ProcessEditMessage(message);
            return;
        }

        CacheMessages.Add(message);
        if (message.Pid != Own && IsMessageKey(message, "SS_ChatType6"))
            NotificationManager.TellWhileAway("lanterns", QLoc.T(Texts, "Squads_HUD"), GetText(message));
        if (CanHelp(message)) NotificationManager.TellWhileAway("squad", QLoc.T(Texts, "Squads_HUD"), GetRequest(message));
        if (message.Pid != Own && (IsMessageKey(message, "SS_ChatType6") || IsMessageKey(message, "SS_ChatType12")))
            Guilds?.GuildGet(new(_currGuildId)).ContinueWithCallback(OnMetaUpdated);
        if (IsNotTickerType(message)) EventOnMessageReceived.Tell(message);
        else EventOnTickerReceived.Tell();
    }

    private void ProcessEditMessage(Message message)
    {
        var place = CacheMessages.FindIndex(known => known.MessageId == message.MessageId);
        if (place < 0) return;
        CacheMessages[place] = message;
        EventOnMessageEdited.Tell(message);
    }

    private void ForgetTalk()
    {
        CacheMessages.Clear();
        Promises.Forget();
        UnreadMessages = 0;
    }
}
