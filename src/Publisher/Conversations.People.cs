using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <content>
/// Who is invited, and whom a player doesn't want to hear: in one conversation, or anywhere. That is for himself alone; what the others hear stays as
/// it was.
/// </content>
public sealed partial class Conversations
{
    private const string BadInput = "conversation.error.badInput";
    private const string Everywhere = "";

    private static void AddPeople(Routes routes)
    {
        routes.Post(Root + "hideUsers", static call => ChangeUnheard(call, Unhear));
        routes.Post(Root + "showUsers", static call => ChangeUnheard(call, Hear));
        routes.Post(Root + "ignoreUsers", static call =>
        {
            Unhear(call, Everywhere);
            return AnswerIgnored(call);
        });
        routes.Post(Root + "acknowledgeUsers", static call =>
        {
            Hear(call, Everywhere);
            return AnswerIgnored(call);
        });
        routes.Post(Root + "invite", Invite);
        routes.Post(Root + "cancelInvite", CancelInvite);
        routes.Post(Root + "accept", static call =>
        {
            Respond(call, "accept");
            Subscribe(call, call.Text("id"), call.Player);
            return PublisherReply.Done();
        });
        routes.Post(Root + "decline", static call =>
        {
            Respond(call, "decline");
            return PublisherReply.Done();
        });
        routes.Post(Root + "getIncomingPendingInvites", static call => AnswerInvites(call, "inviter", "player"));
        routes.Post(Root + "getOutgoingPendingInvites", static call => AnswerInvites(call, "player", "inviter"));
        routes.Post(Root + "getUserLanguage", AnswerLanguage);
        routes.Post(Root + "setUserLanguage", static call =>
        {
            if (call.Text("language") is not { Length: > 0 and <= LongestLanguage } language)
                throw new PublisherError(400, BadInput, "There is no such language.");
            call.Database.Run("INSERT OR REPLACE INTO languages VALUES ($0, $1)", call.Player, language);
            return AnswerLanguage(call);
        });
    }

    private static PublisherReply ChangeUnheard(Call call, Action<Call, string> change)
    {
        var id = Demand(call);
        change(call, id);
        return PublisherReply.Json(Describe(call, id, null));
    }

    private static void Unhear(Call call, string conversation)
    {
        foreach (var player in Players(call, "offensiveQIDs").Where(player => player != call.Player && Accounts.Exists(call.Database, player)))
            call.Database.Run("INSERT OR IGNORE INTO unheard VALUES ($0, $1, $2, $3)", call.Player, conversation, player, call.Now);
    }

    private static void Hear(Call call, string conversation)
    {
        foreach (var player in Players(call, "offensiveQIDs"))
            call.Database.Run("DELETE FROM unheard WHERE player = $0 AND conversation = $1 AND other = $2", call.Player, conversation, player);
    }

    private static PublisherReply AnswerIgnored(Call call) => PublisherReply.Json(new JsonMap { [Call.Id(call.Player)] = Ignored(call, "other", "player") });

    private static JsonMap Ignored(Call call, string other, string own) => new(call.Database.Rows(
        $"SELECT {other}, since FROM unheard WHERE {own} = $0 AND conversation = '' ORDER BY since, {other}",
        static row => KeyValuePair.Create(Call.Id(row.GetInt64(0)), (object)new JsonMap { ["beginTime"] = row.GetInt64(1) }), call.Player).ToDictionary());

    private static List<long> WhoDoesntHear(Call call, string id, long player) =>
        call.Database.Rows("SELECT player FROM unheard WHERE other = $0 AND conversation IN ('', $1)", static row => row.GetInt64(0), player, id);

    /// <summary>The caller gets the words of those whom he doesn't want to hear, too, and hides them himself.</summary>
    private static void MarkUnheard(Call call, string id, JsonMap messages)
    {
        var unheard = call.Database.Rows(
            "SELECT other, MAX(conversation) FROM unheard WHERE player = $0 AND conversation IN ('', $1) GROUP BY other",
            static row => (Player: Call.Id(row.GetInt64(0)), Why: row.GetString(1) == Everywhere ? "userIgnored" : "userHidden"), call.Player, id)
            .ToDictionary(static other => other.Player, static other => other.Why);
        foreach (var message in messages.Values.Cast<JsonMap>())
            if (unheard.TryGetValue((string)message["qid"], out var why)) message["visibility"] = why;
    }

    /// <summary>Where a guild talks, only its members do.</summary>
    private static PublisherReply Invite(Call call)
    {
        var id = DemandVoice(call);
        if (IsOfGuild(id)) throw Denied("grant");
        var (invited, failed, refused, known, present) = (new JsonList(), new JsonList(), new JsonList(), new JsonList(), new JsonList());
        foreach (var player in Players(call, "qids"))
        {
            var group = !Accounts.Exists(call.Database, player) ? failed
                : IsSubscriber(call, id, player) ? present
                : WhoDoesntHear(call, id, call.Player).Contains(player) ? refused
                : call.Database.Run("INSERT OR IGNORE INTO conversation_invites VALUES ($0, $1, $2, $3)", id, player, call.Player, call.Now) == 0 ? known
                : invited;
            group.Add(Call.Id(player));
            if (group == invited) TellOne(call, player, id, "invite");
        }
        return PublisherReply.Json(new JsonMap
        {
            ["conversationID"] = id,
            ["timestamp"] = call.Now,
            ["invitedQIDs"] = invited,
            ["failedInvites"] = failed,
            ["blockedByUsers"] = refused,
            ["existingInvites"] = known,
            ["subscribedUsers"] = present,
        });
    }

    private static PublisherReply CancelInvite(Call call)
    {
        var id = call.Text("id");
        var (cancelled, missing) = (new JsonList(), new JsonList());
        foreach (var player in Players(call, "qids"))
        {
            var wasThere =
                call.Database.Run("DELETE FROM conversation_invites WHERE conversation = $0 AND player = $1 AND inviter = $2", id, player, call.Player) > 0;
            (wasThere ? cancelled : missing).Add(Call.Id(player));
            if (wasThere) TellOne(call, player, id, "cancelInvite");
        }
        return PublisherReply.Json(
            new JsonMap { ["conversationID"] = id, ["timestamp"] = call.Now, ["cancelledInvites"] = cancelled, ["unavailableInvites"] = missing });
    }

    private static void Respond(Call call, string answer)
    {
        var id = call.Text("id");
        var inviter = call.Database.Value<long>("SELECT inviter FROM conversation_invites WHERE conversation = $0 AND player = $1", id, call.Player);
        if (inviter == 0) throw new PublisherError(400, BadInput, "no pending invite available");
        call.Database.Run("DELETE FROM conversation_invites WHERE conversation = $0 AND player = $1", id, call.Player);
        TellOne(call, inviter, id, answer);
    }

    private static PublisherReply AnswerInvites(Call call, string other, string own)
    {
        var invites = new JsonMap();
        foreach (var (id, player, time) in call.Database.Rows(
            $"SELECT conversation, {other}, created FROM conversation_invites WHERE {own} = $0 ORDER BY created LIMIT {MostAtOnce}",
            static row => (row.GetString(0), row.GetInt64(1), row.GetInt64(2)),
            call.Player))
        {
            if (!invites.TryGetValue(id, out var players)) invites[id] = players = new JsonMap();
            ((JsonMap)players)[Call.Id(player)] = time;
        }
        return PublisherReply.Json(new JsonMap { ["pendingInvites"] = invites });
    }

    private static PublisherReply AnswerLanguage(Call call)
    {
        var own = new JsonMap();
        if (call.Database.Value<string>("SELECT language FROM languages WHERE player = $0", call.Player) is { } language) own["language"] = language;
        return PublisherReply.Json(new JsonMap { [Call.Id(call.Player)] = own });
    }

    private static void TellOne(Call call, long player, string id, string type) =>
        call.Publish(
            [player], "conversation", new JsonMap { ["type"] = type, ["conversationID"] = id, ["actor"] = Call.Id(call.Player), ["timestamp"] = call.Now });

    private static IEnumerable<long> Players(Call call, string name) =>
        (call.Json.GetValueOrDefault(name) as JsonList ?? []).Take(MostAtOnce)
            .Select(static player => long.TryParse(player as string, out var id) ? id : 0)
            .Distinct();
}
