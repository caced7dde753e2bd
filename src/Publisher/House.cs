namespace Orvane.Publishing;

/// <summary>What the publisher itself tells players over their lines, and what it doesn't know: places on earth, and other people's documents.</summary>
public sealed class House : PublisherService
{
    private const int MostAtOnce = 1000;

    public override void AddRoutes(Routes routes)
    {
        routes.Post("beacon/sendHalvardMessage", static call =>
        {
            var players = (call.Json.GetValueOrDefault("toQids") as JsonList ?? []).Take(MostAtOnce)
                .Select(static id => long.TryParse(id as string, out var player) ? player : 0);
            call.Publish(players, call.Text("serviceName"), call.Text("msg"));
            return PublisherReply.Done();
        }, Access.House);
        routes.Post("beacon/publish-to-app", static call =>
        {
            call.Publish(null, call.Text("type"), call.Text("msg"));
            return PublisherReply.Json(new JsonMap { ["http_code"] = 200, ["status_code"] = 0, ["data"] = true });
        }, Access.House);

        // Where an address is in the world, nobody here knows or wants to know.
        routes.Get("location/ip", static _ => PublisherReply.Done());
        foreach (var method in (string[])["GET", "PUT", "POST", "DELETE"])
            foreach (var rest in (string[])["", "/{what}", "/{what}/{id}"])
                routes.Add(method, "finder/app/{app}/index/{index}"
                    + rest, Access.Player, static _ => throw new PublisherError(404, "finder.NotFound", "There is no such index."));
    }
}
