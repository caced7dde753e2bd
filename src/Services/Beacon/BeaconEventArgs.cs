/*
 * Carries what the client's events tell their handlers: a new state, the app and player of an
 * established session, or an error. The values are set on construction and have no setters, so
 * handlers sharing one instance can't change them for each other.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Beacon;

public sealed class StateChangeEventArgs(State state) : EventArgs
{
    public State State { get; } = state;
}

public sealed class SessionEstablishedEventArgs(long appId, Pid playerId) : EventArgs
{
    public long AppId { get; } = appId;
    public Pid PlayerId { get; } = playerId;
}

public class BeaconErrorEventArgs(ErrorCode code, string? message) : EventArgs
{
    public ErrorCode Code { get; } = code;
    public string? Message { get; } = message;

    public override string ToString() => $"code={Code} message=\"{Message}\"";
}

/// <summary>What the publisher didn't like.</summary>
public sealed class BeaconServerErrorEventArgs(ErrorCode code, string? message, string? commandName, string? payload) : BeaconErrorEventArgs(code, message)
{
    public string? CommandName { get; } = commandName;
    public string? Payload { get; } = payload;

    /// <summary>
    /// CommandName isn't part of the text; read the property when it matters.
    /// </summary>
    public override string ToString() => $"{base.ToString()} payload=\"{Payload}\"";
}
