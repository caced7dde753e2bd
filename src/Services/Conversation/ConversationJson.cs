/*
 * Turns the JSON maps of conversation answers into the objects of this service. The readers for
 * conversations, messages, subscriptions, preferences, edits and invitations stand side by side
 * and share the helpers for times and players at the end. Entries of the wrong shape are mostly
 * skipped, so one bad entry doesn't cost the whole answer. Nothing is kept between calls.
 */
using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Conversation;

/// <summary>How the answers of this service are read: what is missing takes its default.</summary>
internal static class ConversationJson
{
    /// <summary>
    /// Null equals only null, not an empty map. With equal counts, finding the keys of one map in
    /// the other proves that both have the same keys, in whatever order; the values are compared by
    /// their JSON text.
    /// </summary>
    public static bool AreSame(JsonMap? one, JsonMap? other) =>
        one == null || other == null
            ? one == other
            : one.Count == other.Count && one.All(entry => other.TryGetValue(entry.Key, out var value) && Json.Serialize(entry.Value) == Json.Serialize(value));

    public static Conversation ReadConversation(JsonMap json, Pid own)
    {
        var messages = ReadMessages(json);
        // Filled through the indexer, so two keys that give the same Pid overwrite each other
        // instead of throwing. A time that isn't a number leaves the player out.
        var subscribers = new Dictionary<Pid, DateTime>();
        foreach (var (player, time) in CollectionsUtil.GetDictionaryOrDefault(json, "subscribers"))
            if (time is long or double) subscribers[new Pid(player)] = TimeUtil.TimestampToDateTime(Convert.ToDouble(time, CultureInfo.InvariantCulture));
        // The -1 marks that no count of another player was seen, which a real count of 0 couldn't
        // tell.
        long unread = 0, others = -1;
        foreach (var (player, value) in CollectionsUtil.GetDictionaryOrDefault(json, "unread"))
        {
            // Going through text accepts both a number and a string such as "3"; "3.5" or null
            // fails and is skipped.
            if (!long.TryParse(Convert.ToString(value, CultureInfo.InvariantCulture), NumberStyles.Integer, CultureInfo.InvariantCulture, out var count))
                continue;
            // With own player A and the counts A 2, B 5 and C 3, unread becomes 2 and others 5.
            if (player == own.ToString()) unread = count;
            else others = Math.Max(others, count);
        }
        // Without a count of another player, the id of the last message read stands in for it, or
        // 0 if there are no messages. Missing times count as timestamp 0, not as now.
        return new Conversation(
            CollectionsUtil.GetString(json, "conversationID"),
            (Snid)CollectionsUtil.GetInt(json, "snid"),
            CollectionsUtil.GetString(json, "gameID"),
            subscribers,
            CollectionsUtil.GetString(json, "creator") is { } creator ? new Pid(creator) : default,
            Time(json, "creationTime", 0), messages, Time(json, "modifiedTime", 0), unread,
            others >= 0 ? others : messages.LastOrDefault()?.MessageId ?? 0, CollectionsUtil.GetDictionaryOrDefault(json, "meta"));
    }

    /// <summary>
    /// The key of an entry is the message id, so entries with a key that isn't a whole number are
    /// left out. The list keeps the order of the map and isn't sorted; ReadConversation relies on
    /// its last element.
    /// </summary>
    public static List<Message> ReadMessages(JsonMap json)
    {
        var messages = new List<Message>();
        foreach (var (key, message) in CollectionsUtil.GetDictionaryOrDefault(json, "messages"))
            if (message is JsonMap values && long.TryParse(key, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id))
                messages.Add(Message.Read(id, values, 0));
        return messages;
    }

    public static SubscribedConversation ReadSubscribed(JsonMap json)
    {
        var last = CollectionsUtil.GetDictionaryOrDefault(json, "lastMessage");
        // An unread count of -1 means that the answer had none, as distinct from 0. The message is
        // also given the modified time of the conversation, where ReadMessages passes 0.
        return new SubscribedConversation(
            CollectionsUtil.GetString(json, "convId"),
            Time(json, "creationTime", 0), Time(json, "modifiedTime", 0),
            CollectionsUtil.GetInt(json, "unreadMsgCount", -1),
            Message.Read(CollectionsUtil.GetLong(last, "messageID"), last, CollectionsUtil.GetDouble(json, "modifiedTime")), Players(json, "subscribers"),
            CollectionsUtil.GetDictionary(json, "meta"));
    }

    public static UserPreferences ReadPreferences(JsonMap json)
    {
        return new UserPreferences(Ranges("ignoredUsers"), Ranges("ignoredBy"), Ranges("suspensions"), Ranges("bans"), Time(json, "modifiedTime"));

        // A missing group stays null, which differs from an empty one; entries that aren't maps
        // are dropped.
        Dictionary<string, TimeRange>? Ranges(string key) => CollectionsUtil.GetDictionary(json, key)?.Where(static entry => entry.Value is JsonMap)
            .ToDictionary(static entry =>
                entry.Key, static entry => new TimeRange(Limit((JsonMap)entry.Value, "beginTime"), Limit((JsonMap)entry.Value, "endTime")));

        // Zero means no limit on that side: beginTime 0 with endTime 500 gives a null start and an
        // end at timestamp 500.
        static DateTime? Limit(JsonMap range, string key) =>
            CollectionsUtil.GetDouble(range, key) is var time and not 0 ? TimeUtil.TimestampToDateTime(time) : null;
    }

    /// <summary>
    /// The audience comes as text: "1:N" and "1:many" both give OneToMany in any case of letters,
    /// while a missing or unknown one gives Unspecified. Missing times become now.
    /// </summary>
    public static EditConversationData ReadEdited(JsonMap json) => new(
        CollectionsUtil.GetString(json, "conversationID"),
        CollectionsUtil.GetString(json, "audience") switch
        {
            "1:1" => Audience.OneToOne,
            { } many when many.Equals("1:n", StringComparison.OrdinalIgnoreCase) || many.Equals("1:Many", StringComparison.OrdinalIgnoreCase) =>
                Audience.OneToMany,
            _ => Audience.Unspecified,
        },
        Time(json, "creationTime"), Time(json, "modifiedTime"));

    /// <summary>
    /// The answer nests players with their times under conversation ids, and the list is flat: two
    /// conversations with two players and one give three invitations. The caller's function makes
    /// each item, so one reader serves different invitation types.
    /// </summary>
    public static List<T> ReadInvitations<T>(JsonMap json, Func<string, Pid, DateTime, T> create)
    {
        var invitations = new List<T>();
        foreach (var (conversation, players) in CollectionsUtil.GetDictionaryOrDefault(json, "pendingInvites"))
        {
            // A conversation whose value isn't a map counts as having no players.
            foreach (var (player, time) in players as JsonMap ?? [])
                if (time is long or double)
                    invitations.Add(create(conversation, new Pid(player), TimeUtil.TimestampToDateTime(Convert.ToDouble(time, CultureInfo.InvariantCulture))));
        }
        return invitations;
    }

    /// <summary>
    /// Runs at once and returns a finished collection; nulls are skipped, and numbers become text
    /// in a form that doesn't depend on the culture.
    /// </summary>
    public static IEnumerable<Pid> Players(JsonMap json, string key) =>
        [.. (CollectionsUtil.GetList<object>(json, key) ?? []).Where(static player => player != null)
            .Select(static player => new Pid(Convert.ToString(player, CultureInfo.InvariantCulture)))];

    /// <summary>Now, when the answer names no time.</summary>
    public static DateTime Time(JsonMap json, string key) => Time(json, key, TimeUtil.CurrentTimestampDouble);
    /// <summary>
    /// The fallback is a timestamp, too. ReadConversation passes 0 rather than now, so that reading
    /// the same answer twice gives equal times, which Conversation.Equals compares.
    /// </summary>
    public static DateTime Time(JsonMap json, string key, double otherwise) => TimeUtil.TimestampToDateTime(CollectionsUtil.GetDouble(json, key, otherwise));
}
