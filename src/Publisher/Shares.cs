using System.Diagnostics;
using System.Net;

namespace Orvane.Publishing;

/// <summary>
/// What one caller may take of the publisher in a minute, so that something is left for the others: of its time, and of what costs it much or others
/// something. A household or a class stays far below.
/// </summary>
internal sealed class Shares
{
    private const int SecondsOfWindow = 60;
    private const int SignIns = 400;
    private const int Appends = 3000;

    private static readonly TimeSpan TimeOfPlayer = TimeSpan.FromSeconds(12);
    private static readonly TimeSpan TimeOfAddress = TimeSpan.FromSeconds(25);

    private readonly Dictionary<(string Address, int Most), int> _counts = [];
    private readonly Dictionary<string, TimeSpan> _times = [];
    private long _window;

    /// <exception cref="PublisherError">He has had his share.</exception>
    public void Count(PublisherRequest request, long now)
    {
        if (request.Address == "") return;
        if (now - _window is >= SecondsOfWindow or < 0)
        {
            _window = now;
            _counts.Clear();
            _times.Clear();
        }

        Demand(request.Address, TimeOfAddress);
        if (MostOf(request) is not { } most) return;
        var key = (request.Address, most);
        _counts[key] = _counts.GetValueOrDefault(key) + 1;
        if (_counts[key] > most) throw TooMany();
    }

    /// <exception cref="PublisherError">He has had his share.</exception>
    public void DemandTime(PublisherRequest request, long player)
    {
        if (request.Address != "" && player != 0) Demand(Call.Id(player), TimeOfPlayer);
    }

    /// <param name="since">A stamp of the <see cref="Stopwatch"/>.</param>
    public void Spend(PublisherRequest request, long player, long since)
    {
        if (request.Address == "") return;
        var time = Stopwatch.GetElapsedTime(since);
        if (player != 0) Add(Call.Id(player), time);
        if (!IsNeighbour(request.Address)) Add(request.Address, time);
    }

    private void Add(string caller, TimeSpan time) => _times[caller] = _times.GetValueOrDefault(caller) + time;

    private void Demand(string caller, TimeSpan most)
    {
        if (_times.GetValueOrDefault(caller) > most) throw TooMany();
    }

    /// <summary>Behind another server on this machine, everybody comes from here.</summary>
    private static bool IsNeighbour(string address) => IPAddress.TryParse(address, out var parsed) && IPAddress.IsLoopback(parsed);

    private static int? MostOf(PublisherRequest request) =>
        request.Path[0] == "auth" ? SignIns
        : request.Method != "GET" && Array.Exists(request.Path, static part => part is "appendBlob" or "incBlob") ? Appends
        : null;

    private static PublisherError TooMany() => new(429, "publisher.tooMany", "Too many requests. Wait a minute.");
}
