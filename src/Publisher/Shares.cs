namespace Orvane.Publishing;

/// <summary>What each caller has taken of the publisher in this minute: of its time, and how often he has said who he is.</summary>
internal sealed class Shares
{
    private const int SecondsOfWindow = 60;

    private readonly Lock _gate = new();
    private readonly Dictionary<string, int> _signIns = [];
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
                _signIns.Clear();
                _times.Clear();
            }

            Demand(request.Network, Share.TimeOfNetwork);
            if (request.Path[0] != "auth") return;
            _signIns[request.Network] = _signIns.GetValueOrDefault(request.Network) + 1;
            if (_signIns[request.Network] > Share.SignInsOfNetwork) throw TooMany();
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

    private static PublisherError TooMany() => new(429, "publisher.tooMany", "Too many requests. Wait a minute.");
}
