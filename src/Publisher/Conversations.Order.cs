using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <content>
/// Who keeps order: whoever began a talk decides who speaks there and who is sent away, except in a guild's, which belongs to its members. The
/// publisher itself can silence somebody everywhere, and take away a word or a whole talk.
/// </content>
public sealed partial class Conversations
{
    private const long Forever = long.MaxValue;

    private static void AddOrder(Routes routes)
    {
        routes.Post(Root + "blockUsers", static call =>
        {
            var id = DemandOrder(call);
            foreach (var player in Offenders(call)) Silence(call, id, player, Forever);
            return AnswerOrder(call, id, "blockUsers");
        });
        routes.Post(Root + "unblockUsers", static call =>
        {
            var id = DemandOrder(call);
            foreach (var player in Offenders(call)) call.Database.Run("DELETE FROM silenced WHERE conversation = $0 AND player = $1", id, player);
            return AnswerOrder(call, id, "unblockUsers");
        });
        routes.Post(Root + "removePlayers", RemovePlayers);
        routes.Post(Root + "reportUsers", static call =>
        {
            var id = Demand(call);
            foreach (var player in Offenders(call)) Complain(call, id, 0, player);
            return PublisherReply.Json(Describe(call, id, null));
        });
        routes.Post(Root + "suspendUsers", static call =>
        {
            if (!Accounts.Exists(call.Database, Offender(call))) throw new PublisherError(400, BadInput, "There is no such player.");
            Silence(
                call, Everywhere, Offender(call),
                OrvaneUtil.GetNullableInt64(call.Json, "durationSeconds") is { } seconds ? call.Now + Math.Clamp(seconds, 0, int.MaxValue) : Forever);
            return PublisherReply.Done();
        }, Access.House);
        routes.Post(Root + "reinstateUsers", static call =>
        {
            call.Database.Run("DELETE FROM silenced WHERE conversation = '' AND player = $0", Offender(call));
            return PublisherReply.Done();
        }, Access.House);
        routes.Post(Root + "getUserPreferences", DescribePreferences, Access.House);
        routes.Post(Root + "remove", static call =>
        {
            var id = call.Text("id");
            if (!Exists(call, id)) throw Missing("Conversation");
            Tell(call, id, "delete", call.Player);
            Remove(call, id);
            return PublisherReply.Done();
        }, Access.House);
        routes.Post(Root + "removeMessage", static call =>
        {
            var (id, message) = (call.Text("id"), OrvaneUtil.GetOrDefault(call.Json, "messageID", 0L));
            var said = Messages(call, id, message, message, 1);
            if (said.Count == 0) throw Missing(Exists(call, id) ? "Message" : "Conversation");
            TellMessage(call, id, message, said, "deleteMessage");
            // Its number isn't given out again.
            call.Database.Run("UPDATE messages SET player = 0, text = '', meta = '{}' WHERE conversation = $0 AND id = $1", id, message);
            return PublisherReply.Json(new JsonMap { ["messages"] = said });
        }, Access.House);

        // Nobody translates here: no language is on offer, and whoever switches it on reads that it is off.
        routes.Post(Root + "listSupportedLanguages", static _ => PublisherReply.Done());
        foreach (var ask in (string[])["getUserTranslationStatus", "setUserTranslationStatus"])
            routes.Post(Root + ask, static call =>
                PublisherReply.Json(new JsonMap { [Call.Id(call.Player)] = new JsonMap { ["translationEnabled"] = false } }));
    }

    /// <summary>
    /// What its bearer has said stays, without the name; news of him go. Some news say what stands in them by turns with its value, and two of those
    /// values are numbers; the others have a name at the first and the third place, and numbers between.
    /// </summary>
    internal static void ForgetName(Database database, string name)
    {
        database.Run(
            "UPDATE messages SET meta = json_remove(meta, '$.playerName') WHERE player <> 0 AND json_extract(meta, '$.playerName') = $0 COLLATE NOCASE", name);
        database.Run(
            """
            UPDATE messages SET player = 0, text = '', meta = '{}' WHERE player <> 0 AND json_type(meta, '$.args') = 'array' AND EXISTS (
                SELECT 1 FROM json_each(meta, '$.args') AS word WHERE word.type = 'text' AND word.value = $0 COLLATE NOCASE AND CASE json_extract(meta, '$.type')
                    WHEN 'System' THEN word.key % 2 = 1 AND json_extract(meta, '$.args[' || (word.key - 1) || ']') NOT IN ('Levelno', 'Rank')
                    ELSE word.key % 2 = 0 END)
            """, name);
    }

    private static PublisherReply RemovePlayers(Call call)
    {
        var id = DemandOrder(call);
        var gone = Players(call, "qids").Where(player => player != call.Player && IsSubscriber(call, id, player)).ToList();
        foreach (var player in gone)
        {
            Unsubscribe(call, id, player);
            TellOne(call, player, id, "removePlayer");
        }
        return PublisherReply.Json(new JsonMap { ["conversationID"] = id, ["removedQIDs"] = gone.ConvertAll(object (player) => Call.Id(player)) });
    }

    private static PublisherReply DescribePreferences(Call call)
    {
        var silences = call.Database.Rows(
            "SELECT conversation, since, until FROM silenced WHERE player = $0",
            static row => (Conversation: row.GetString(0), Range: Range(row.GetInt64(1), row.GetInt64(2))),
            call.Player);
        return PublisherReply.Json(new JsonMap
        {
            [Call.Id(call.Player)] = new JsonMap
            {
                ["ignoredUsers"] = Ignored(call, "other", "player"),
                ["ignoredBy"] = Ignored(call, "player", "other"),
                ["suspensions"] = new JsonMap(
                    silences.Where(static silence => silence.Conversation == Everywhere)
                        .ToDictionary(_ => Call.Id(call.Player), static object (silence) => silence.Range)),
                ["modifiedTime"] = call.Now,
            },
        });
    }

    private static string DemandOrder(Call call)
    {
        var id = Demand(call);
        return !IsOfGuild(id) && call.Database.Value<long>("SELECT creator FROM conversations WHERE id = $0", id) == call.Player ? id : throw Denied("grant");
    }

    private static PublisherReply AnswerOrder(Call call, string id, string type)
    {
        Tell(call, id, type, call.Player);
        return PublisherReply.Json(Describe(call, id, null));
    }

    private static void Silence(Call call, string id, long player, long until) =>
        call.Database.Run("INSERT OR REPLACE INTO silenced VALUES ($0, $1, $2, $3, $4)", id, player, call.Now, until, call.Player);

    private static bool IsSilenced(Call call, string id) =>
        call.Database.Value<long>("SELECT COUNT(*) FROM silenced WHERE player = $0 AND conversation IN ('', $1) AND until > $2", call.Player, id, call.Now) > 0;

    private static IEnumerable<long> Offenders(Call call) =>
        Players(call, "offensiveQIDs").Where(player => player != call.Player && Accounts.Exists(call.Database, player));
    private static long Offender(Call call) => long.TryParse(call.Text("offensiveQIDs"), out var player) ? player : 0;

    private static JsonMap Range(long since, long until) =>
        until == Forever ? new JsonMap { ["beginTime"] = since } : new JsonMap { ["beginTime"] = since, ["endTime"] = until };
}
