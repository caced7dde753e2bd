using System.Net;
using Orvane.Publishing;

namespace Orvane.Serving;

/// <summary>How many connections are open, together and from each network, so that one leaves some to others.</summary>
internal sealed class Places
{
    private readonly Dictionary<string, int> _taken = [];
    private int _all;

    /// <summary>Null when there are none left for him. To dispose of it gives it back.</summary>
    public IDisposable? Take(EndPoint? address)
    {
        var network = Network.Of((address as IPEndPoint)?.Address);
        lock (_taken)
        {
            var taken = _taken.GetValueOrDefault(network);
            if (_all >= Share.Connections || (taken >= Share.ConnectionsOfNetwork && network != Network.Here)) return null;
            _taken[network] = taken + 1;
            _all++;
        }

        return new Place(this, network);
    }

    private void Free(string network)
    {
        lock (_taken)
        {
            _all--;
            if (_taken[network] == 1) _taken.Remove(network);
            else _taken[network]--;
        }
    }

    private sealed class Place(Places places, string network) : IDisposable
    {
        private int _isFree;

        public void Dispose()
        {
            if (Interlocked.Exchange(ref _isFree, 1) == 0) places.Free(network);
        }
    }
}
