/*
 * Registers itself with a beacon client for the conversation service and hands the messages that
 * arrive to the command processing of its base class, until Dispose takes the handler away.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Beacon;

namespace Orvane.Qkit.Services.Conversation;

/// <summary>Hears what is said over the line to the publisher.</summary>
public sealed class BeaconConversationNotifier : ConversationNotifierCommon
{
    private const string ConversationBeaconServiceName = "conversation";

    private readonly BeaconClientBase _beaconClient;

    public BeaconConversationNotifier(BeaconClientBase beaconClient)
    {
        _beaconClient = beaconClient;
        beaconClient.SetHandler(ConversationBeaconServiceName, OnMessageReceived);
    }

    public void OnMessageReceived(string msg)
    {
        // A text that doesn't parse to a JSON map is dropped without an event.
        if (Json.Deserialize(msg) is JsonMap json) ProcessConversationCommand(json, null);
    }

    protected override void Dispose(bool disposing) => _beaconClient.RemoveHandler(ConversationBeaconServiceName);
}
