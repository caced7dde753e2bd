using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>Many calls in one form, an answer for each in their order. A call that fails spoils none of the others.</summary>
public sealed class BatchedCalls : PublisherService
{
    private const int MostAtOnce = 100;

    public override void AddRoutes(Routes routes) => routes.Post("", static call =>
    {
        if (Json.Deserialize(call.Request.Calls) is not JsonMap request) throw new PublisherError(400, "publisher", "There are no calls.");
        var caller = Identify(call, request.GetValueOrDefault("t") as JsonMap ?? []);
        var calls = OrvaneUtil.GetList<JsonMap>(request, "c") ?? [];
        return PublisherReply.Json(new JsonMap { ["calls"] = calls.Take(MostAtOnce).Select((one, place) => AnswerOne(caller, place, one)).ToList() });
    }, Access.Anyone);

    /// <summary>The token says who asks; with none that holds, only what needs nobody is answered.</summary>
    private static Call Identify(Call call, JsonMap token)
    {
        var isCircle = token.GetValueOrDefault("s") is JsonMap;
        var text = token.GetValueOrDefault("s") is JsonMap map ? OrvaneUtil.GetOrDefault(map, "access_token", "") : OrvaneUtil.GetOrDefault(token, "s", "");
        var account = isCircle ? Circle.FindAccount(call.Database, text, call.Now) : Accounts.FindAccount(call.Database, text, call.Now);
        return account == 0 || Compliance.IsDeleted(call.Database, account) ? call : call.As(account, Identities.PlayerOf(call.Database, account));
    }

    private static JsonMap AnswerOne(Call call, int place, JsonMap one)
    {
        try
        {
            var method = OrvaneUtil.GetOrDefault(one, "m", "").Split('.', 2);
            var arguments = one.GetValueOrDefault("al") as JsonMap ?? [];
            return new JsonMap
            {
                ["data"] = method switch
                {
                    ["track", var what] when call.Request.Network == "" => Counts.Answer(call, place, what, arguments),
                    ["UserData", var what] when call.Player != 0 => UserData.Answer(call, what, arguments),
                    ["UserData", _] => throw new PublisherError(403, "pbr.auth.NetworkTokenInvalid", "The token doesn't hold."),
                    _ => throw new PublisherError(404, "publisher", "There is no such call."),
                },
            };
        }
        catch (PublisherError error)
        {
            return new JsonMap { ["error"] = new JsonMap { ["message"] = error.Message, ["type"] = error.Category } };
        }
    }
}
