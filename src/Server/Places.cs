using System.Net;
using System.Net.Sockets;

namespace Orvane.Serving;

/// <summary>How many things one caller may keep open at a time, so that he leaves some to others.</summary>
internal sealed class Places(int most)
{
    private readonly Dictionary<string, int> _taken = [];

    /// <summary>Null when he has all that are his. To dispose of it gives it back.</summary>
    public IDisposable? Take(string caller)
    {
        lock (_taken)
        {
            var taken = _taken.GetValueOrDefault(caller);
            if (taken >= most) return null;
            _taken[caller] = taken + 1;
        }

        return new Place(this, caller);
    }

    /// <summary>A household has a whole net of the newer addresses to itself.</summary>
    public IDisposable? Take(EndPoint? address)
    {
        var ip = (address as IPEndPoint)?.Address ?? IPAddress.None;
        if (ip.IsIPv4MappedToIPv6) ip = ip.MapToIPv4();
        return Take(Convert.ToHexString(ip.GetAddressBytes(), 0, ip.AddressFamily == AddressFamily.InterNetworkV6 ? 8 : 4));
    }

    private void Free(string caller)
    {
        lock (_taken)
        {
            if (_taken[caller] == 1) _taken.Remove(caller);
            else _taken[caller]--;
        }
    }

    private sealed class Place(Places places, string caller) : IDisposable
    {
        private int _isFree;

        public void Dispose()
        {
            if (Interlocked.Exchange(ref _isFree, 1) == 0) places.Free(caller);
        }
    }
}
