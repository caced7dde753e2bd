using System.Net;
using System.Net.Sockets;

namespace Orvane.Publishing;

/// <summary>Where somebody calls from, as far as it matters: the whole net that a household has of the newer addresses, or its one older address.</summary>
public static class Network
{
    /// <summary>This machine.</summary>
    public const string Here = "here";

    private const int BytesOfHousehold = 7; // most have 256 nets of 8 bytes

    public static string Of(IPAddress? address)
    {
        if (address == null) return "unknown";
        if (IPAddress.IsLoopback(address)) return Here;
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        return Convert.ToHexString(address.GetAddressBytes(), 0, address.AddressFamily == AddressFamily.InterNetworkV6 ? BytesOfHousehold : 4);
    }
}
