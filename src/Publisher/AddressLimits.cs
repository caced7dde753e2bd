namespace Orvane.Publishing;

/// <summary>How often one address may do in a minute what costs us much or others something. A household or a class stays far below.</summary>
internal sealed class AddressLimits
{
    private const int SecondsOfWindow = 60;
    private const int SignIns = 400;
    private const int Appends = 3000;

    private readonly Dictionary<(string Address, int Most), int> _counts = [];
    private long _window;

    public void Count(PublisherRequest request, long now)
    {
        if (request.Address == "" || MostOf(request) is not { } most) return;
        if (now - _window is >= SecondsOfWindow or < 0)
        {
            _window = now;
            _counts.Clear();
        }

        var key = (request.Address, most);
        _counts[key] = _counts.GetValueOrDefault(key) + 1;
        if (_counts[key] > most) throw new PublisherError(429, "publisher.tooMany", "Too many requests from one address. Wait a minute.");
    }

    private static int? MostOf(PublisherRequest request) =>
        request.Path[0] == "auth" ? SignIns
        : request.Method != "GET" && Array.Exists(request.Path, static part => part is "appendBlob") ? Appends
        : null;
}
