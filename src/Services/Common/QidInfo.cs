/*
 * Pairs an account's id with its Snid; without an account the text ends in "qid = 0".
 */
namespace Orvane.Qkit.Services.Common;

public readonly struct QidInfo(Snid snid, Qid qid)
{
    public Snid Snid { get; } = snid;
    public Qid Qid { get; } = qid;

    public override string ToString() => $"snid = {Snid}, qid = {Qid}";
}
