namespace Orvane.Publishing;

/// <summary>Which method answers which call. A path is written as "storage/{name}/user/{id}"; what stands in braces is handed on by that name.</summary>
public sealed class Routes
{
    private readonly Dictionary<(string Method, int Length), List<Route>> _routes = [];

    public void Add(string method, string path, Access access, Func<Call, PublisherReply> answer)
    {
        var parts = path.Trim('/').Split('/');
        var key = (method, parts.Length);
        if (!_routes.TryGetValue(key, out var routes)) _routes[key] = routes = [];
        routes.Add(new Route(parts, access, answer));
    }

    public void Get(string path, Func<Call, PublisherReply> answer, Access access = Access.Player) => Add("GET", path, access, answer);
    public void Post(string path, Func<Call, PublisherReply> answer, Access access = Access.Player) => Add("POST", path, access, answer);
    public void Put(string path, Func<Call, PublisherReply> answer, Access access = Access.Player) => Add("PUT", path, access, answer);
    public void Delete(string path, Func<Call, PublisherReply> answer, Access access = Access.Player) => Add("DELETE", path, access, answer);

    /// <summary>The first that fits, in the order in which they were added.</summary>
    internal Route? Find(string method, string[] path, Dictionary<string, string> names)
    {
        foreach (var route in _routes.GetValueOrDefault((method, path.Length)) ?? [])
        {
            names.Clear();
            if (route.Fits(path, names)) return route;
        }
        return null;
    }

    internal sealed class Route(string[] parts, Access access, Func<Call, PublisherReply> answer)
    {
        public Access Access => access;
        public PublisherReply Answer(Call call) => answer(call);

        public bool Fits(string[] path, Dictionary<string, string> names)
        {
            for (var i = 0; i < parts.Length; i++)
            {
                if (parts[i].StartsWith('{')) names[parts[i][1..^1]] = path[i];
                else if (parts[i] != path[i]) return false;
            }
            return true;
        }
    }
}
