/*
 * Links the guilds to the publisher's line: the constructor signs OnMessageReceived up under
 * "guilds", and disposal takes it off again.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Beacon;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>Hears of the guilds over the line to the publisher.</summary>
public sealed class BeaconGuildsNotifier : GuildsNotifierCommon
{
    private const string GuildsBeaconServiceName = "guilds";

    private readonly BeaconClientBase _beaconClient;

    public BeaconGuildsNotifier(BeaconClientBase beaconClient)
    {
        _beaconClient = beaconClient;
        beaconClient.SetHandler(GuildsBeaconServiceName, OnMessageReceived);
    }

    public void OnMessageReceived(string msg)
    {
        // Anything but a JSON object, such as a list, is dropped without a word.
        if (Json.Deserialize(msg) is JsonMap json) ProcessGuildsCommand(json);
    }

    protected override void Dispose(bool disposing) => _beaconClient.RemoveHandler(GuildsBeaconServiceName);
}
