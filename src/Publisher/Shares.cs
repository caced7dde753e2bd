namespace Orvane.Publishing;

/// <summary>What each caller has taken of the publisher in this minute: of its time, and how often he has said who he is. And of its disk, in this day.</summary>
internal sealed class Shares
{
    private const int SecondsOfWindow = 60;
    private const int SecondsOfDay = 86400;

    private readonly Lock _gate = new();
    private readonly Dictionary<string, int> _signIns = [];
    private readonly Dictionary<string, TimeSpan> _times = [];
    private readonly Dictionary<string, long> _stored = [];
    private long _window;
    private long _day;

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

        if (request.Path is [_, "registerDevice"]) Store(request, Share.BytesOfEntry, 0, now);
    }

    /// <param name="more">Has come to what there was.</param>
    /// <param name="all">So much the caller has here by now.</param>
    /// <exception cref="PublisherError">His network has filled enough for today.</exception>
    public void Store(PublisherRequest request, long more, long all, long now)
    {
        if (request.Network is "" or Network.Here || more <= 0) return;
        lock (_gate)
        {
            if (now - _day is >= SecondsOfDay or < 0)
            {
                _day = now;
                _stored.Clear();
            }

            var stored = _stored.GetValueOrDefault(request.Network) + more;
            if (stored > (all > Share.BytesOfPlayer ? Share.BytesOfNetworkADay / 2 : Share.BytesOfNetworkADay)) throw new PublisherError(413, "publisher.full", "Too much has come from this network today.");
            _stored[request.Network] = stored;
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
