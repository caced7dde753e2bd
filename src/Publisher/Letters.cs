using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>Whether players want letters. This publisher writes none, and knows nobody's address.</summary>
public sealed class Letters : PublisherService
{
    private const string OptOuts = "messaging/v1/app/{app}/channel/email/id/{id}/optouts";

    public override string Tables => "CREATE TABLE IF NOT EXISTS unwanted_letters (id INTEGER, app TEXT, player INTEGER, PRIMARY KEY (id, app));";

    internal override PersonalTable[] Personal => [new("unwanted_letters", "player", "Letters that are not wanted")];

    public override void AddRoutes(Routes routes)
    {
        routes.Get(OptOuts, static call =>
        {
            var isUnwanted = call.Database.Value<long>("SELECT COUNT(*) FROM unwanted_letters WHERE id = $0 AND app = $1", Own(call), call["app"]) > 0;
            return Answer(new JsonMap
            {
                ["global"] = new JsonMap { ["opt_out"] = 0 },
                ["apps"] = new JsonList { new JsonMap { ["app_id"] = call["app"], ["opt_out"] = isUnwanted ? 1 : 0 } },
            });
        });
        routes.Post(OptOuts, static call =>
        {
            foreach (var choice in (call.Json.GetValueOrDefault("apps") as JsonList ?? []).OfType<JsonMap>())
            {
                if (OrvaneUtil.GetOrDefault(choice, "app_id", "") != call["app"]) continue;
                if (OrvaneUtil.GetOrDefault(choice, "opt_out", 0) == 1) call.Database.Run("INSERT OR IGNORE INTO unwanted_letters VALUES ($0, $1, $2)", Own(call), call["app"], call.Player);
                else call.Database.Run("DELETE FROM unwanted_letters WHERE id = $0 AND app = $1", Own(call), call["app"]);
            }

            return Answer([]);
        });
    }

    private static PublisherReply Answer(JsonMap data) => PublisherReply.Json(new JsonMap { ["status"] = 0, ["data"] = data });

    /// <summary>Games ask for the account or for the player, and only for their own.</summary>
    private static long Own(Call call)
    {
        if (call["id"] == Call.Id(call.Account)) return call.Account;
        call.DemandPlayer(call["id"]);
        return call.Player;
    }
}
