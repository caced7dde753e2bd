/*
 * Pairs a player's id with its Snid, unchecked, to pass both as one value.
 */
namespace Orvane.Qkit.Services.Common;

public readonly struct PidInfo(Snid snid, Pid playerId)
{
    public Snid Snid { get; } = snid;
    public Pid PlayerId { get; } = playerId;

    public override string ToString() => $"snid = {Snid}, pid = {PlayerId}";
}
