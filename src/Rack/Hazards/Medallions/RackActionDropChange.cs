/*
 * Runs a visit that changes up to _balloonDropAmount plain fruits. DoAction goes through Open, the
 * friend if there is one, Begin, Change for each cell with a pause after it, and End; subclasses
 * fill in these steps. A level already won skips them all but still reaches OnActionComplete.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Friends who turn plain fruit into something better, one after the other, by the board's chance.</summary>
public abstract class RackActionDropChange : RackActionDrop
{
    private int _balloonDropAmount;

    /// <summary>Null for one who works unseen.</summary>
    protected abstract string? Friend { get; }

    protected abstract float SecondsBetween { get; }

    protected virtual bool StandsInTheMiddle => false;

    public override void InitParams(object?[] args)
    {
        var info = (RackFeatureBalloonDrops.DropInfo)args[0]!;
        (_target, _balloonDropAmount) = (info.target, AtLeastOne(info.amount));
    }

    protected override IEnumerator DoAction()
    {
        var isOpen = false;
        yield return Open(opened => isOpen = opened);
        if (isOpen)
        {
            if (Friend is { } friend) yield return ShowFriend(friend, StandsInTheMiddle);
            yield return Begin();
            // ToList settles the cells before the first change, since the loop spreads over many
            // frames. For the same reason each cell is looked at again below, and passed over if
            // plain fruit no longer stands there.
            foreach (var cell in GetValidPoints()
                .Where(cell => rack.GetPiece(cell) is { isPieceFruitOnly: true, ClaimedBySuperLevel: < 1 })
                .Take(_balloonDropAmount)
                .ToList())
            {
                if (rack.GetPiece(cell) is not { isPieceFruitOnly: true } piece) continue;
                Change(piece);
                yield return new WaitForSeconds(SecondsBetween);
            }

            yield return End();
        }

        OnActionComplete();
    }

    protected abstract void Change(RackPiece piece);

    protected virtual IEnumerator? Begin() => null;

    protected virtual IEnumerator? End() => null;
}
