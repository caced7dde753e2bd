using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>One request on its way through a service.</summary>
public sealed class Call(Publisher publisher, PublisherRequest request, long account, long player, Dictionary<string, string> path, long? time = null)
{
    private const int SecondsOfNews = 60;

    public PublisherRequest Request { get; } = request;

    /// <summary>Whose token came along; 0 without one.</summary>
    public long Account { get; } = account;

    /// <summary>Who asks: several accounts may belong to one player. 0 for somebody without a token.</summary>
    public long Player { get; } = player;

    public Database Database => publisher.Database;

    /// <summary>Seconds since 1970.</summary>
    public long Now => time ?? publisher.Now;

    /// <summary>Who hosts hears of it.</summary>
    internal Watch? Watch => publisher.Watch;

    internal Words Words => publisher.Words;
    internal Telephones Telephones => publisher.Telephones;
    internal Company Company => publisher.Company;
    internal Boards Boards => publisher.Boards;
    internal Experiments Experiments => publisher.Experiments;

    public JsonMap Json => Request.Json;

    /// <summary>The part of the path that the route names.</summary>
    public string this[string name] => path[name];

    /// <summary>Which game asks; 0 for a browser, and for the house itself.</summary>
    public long App => path.TryGetValue("app", out var app) && long.TryParse(app, out var id) ? id : 0;

    public string? Query(string name) => Request.Query.GetValueOrDefault(name);

    public string Text(string name) => OrvaneUtil.GetOrDefault(Json, name, "");

    /// <summary>Tells these players at once, if they are there and this call succeeds.</summary>
    public void Publish(IEnumerable<long> players, string type, JsonMap message)
    {
        if (Now > publisher.Now - SecondsOfNews) publisher.Lines.Publish(players, type, message); // what is older is read, not heard
    }

    /// <inheritdoc cref="Lines.Publish(IEnumerable{long}, string, string)"/>
    internal void Publish(IEnumerable<long>? players, string type, string message) => publisher.Lines.Publish(players, type, message);

    /// <inheritdoc cref="Shares.DemandJoin"/>
    internal void DemandJoin() => publisher.Shares.DemandJoin(Request, Player);

    /// <inheritdoc cref="Shares.CanHaveReward"/>
    internal bool CanHaveReward(string link) => publisher.Shares.CanHaveReward(Request, link, Now);

    /// <summary>The caller's own things: refused to anybody else.</summary>
    public void DemandPlayer(string id)
    {
        if (id != Id(Player)) throw new PublisherError(403, "PERMISSION_DENIED", "This belongs to another player.");
    }

    /// <summary>The same call in somebody's name.</summary>
    internal Call As(long account, long player) => new(publisher, Request, account, player, path);

    public static string Id(long player) => player.ToString(System.Globalization.CultureInfo.InvariantCulture);
}
