using Orvane.Core.JsonUtil;
using Orvane.Qkit.Net;

/// <content>What its people ask of each other.</content>
public sealed partial class GameFacebookWrapper
{
    /// <summary>Somebody's requests, as far as the player may see them; null when nobody answers.</summary>
    public static async Task<List<JsonMap>?> GetRequests(string person) =>
        Circle is { } circle
            && await circle.Call(Uri.EscapeDataString(person) + "/apprequests", WebMethod.Get) is { } answer
            && answer.GetValueOrDefault("data") is JsonList requests
            ? [.. requests.OfType<JsonMap>()]
            : null;

    public static async Task DeleteRequest(string id)
    {
        if (Circle is { } circle) await circle.Call("requests/" + Uri.EscapeDataString(id), WebMethod.Delete);
    }

    /// <summary>Says who gets it; null when nobody answers.</summary>
    /// <param name="once">Sent again with the same, it still arrives only once.</param>
    public static async Task<List<string>?> Request(IEnumerable<string> people, JsonMap data, string once)
    {
        if (Circle is not { } circle) return null;
        var answer =
            await circle.Call("requests", WebMethod.Post, new JsonMap { ["to"] = new JsonList(people), ["data"] = Json.Serialize(data), ["once"] = once });
        return answer == null ? null : OrvaneUtil.GetList<string>(answer, "to");
    }
}
