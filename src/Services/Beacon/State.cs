/*
 * Numbers the states of a transport; Disconnected is 0, so a new TransportCommon begins there.
 */
namespace Orvane.Qkit.Services.Beacon;

/// <summary>Of the connection.</summary>
public enum State
{
    Disconnected = 0,
    Disconnecting = 1,
    Connecting = 2,
    Connected = 3,
}
