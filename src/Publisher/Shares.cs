namespace Orvane.Publishing;

/// <summary>What each caller has taken of the publisher in this minute: of its time, and of what costs it much or others something.</summary>
internal sealed class Shares
{
    private const int SecondsOfWindow = 60;

    private readonly Lock _gate = new();
    private readonly Dictionary<(string Network, int Most), int> _counts = [];
    private readonly Dictionary<string, TimeSpan> _times = [];
    private long _window;

    /// <exception cref="PublisherError">He has had his share.</exception>
    public void Count(PublisherRequest request, long now)
    {
        if (request.Network == "") return;
        lock (_gate)
        {
            if (now - _window is >= SecondsOfWindow or < 0)
            {
                _window = now;
                _counts.Clear();
                _times.Clear();
            }

            Demand(request.Network, Share.TimeOfNetwork);
            if (MostOf(request) is not { } most) return;
            var key = (request.Network, most);
            _counts[key] = _counts.GetValueOrDefault(key) + 1;
            if (_counts[key] > most) throw TooMany();
        }
    }

    /// <exception cref="PublisherError">He has had his share.</exception>
    public void DemandTime(PublisherRequest request, long player)
    {
        if (request.Network == "" || player == 0) return;
        lock (_gate) Demand(Call.Id(player), Share.TimeOfAccount);
    }

    public void Spend(PublisherRequest request, long player, TimeSpan time)
    {
        if (request.Network == "") return;
        lock (_gate)
        {
            if (player != 0) Add(Call.Id(player), time);
            if (request.Network != Network.Here) Add(request.Network, time);
        }
    }

    private void Add(string caller, TimeSpan time) => _times[caller] = _times.GetValueOrDefault(caller) + time;

    private void Demand(string caller, TimeSpan most)
    {
        if (_times.GetValueOrDefault(caller) > most) throw TooMany();
    }

    private static int? MostOf(PublisherRequest request) =>
        request.Path[0] == "auth" ? Share.SignInsOfNetwork
        : request.Method != "GET" && Array.Exists(request.Path, static part => part is "appendBlob" or "incBlob") ? Share.AppendsOfNetwork
        : null;

    private static PublisherError TooMany() => new(429, "publisher.tooMany", "Too many requests. Wait a minute.");
}
