/*
 * Recolours a list of horseshoes one at a time, with a short pause after each change and a longer
 * rest before it completes. QueueAction hands the list to InitParams, and DoAction then calls
 * ChangeColor on the pieces in list order.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Each horseshoe takes its next colour, one after the other.</summary>
public sealed class RackActionRandomizeHorseshoes : RackAction
{
    private const float Pause = 0.1f;
    private const float Rest = 0.25f;

    private List<RackPieceHorseshoe> _pieceList = [];

    public static RackActionRandomizeHorseshoes? QueueAction(Rack rack, RackAction? parent, List<RackPieceHorseshoe> horseshoes) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionRandomizeHorseshoes>(parent, horseshoes);

    /// <summary>
    /// Anything but a horseshoe list becomes an empty list, which CanBeExecuted turns down.
    /// </summary>
    public override void InitParams(object?[] args) => _pieceList = args[0] as List<RackPieceHorseshoe> ?? [];

    public override bool CanBeExecuted() => _pieceList.Count > 0;

    protected override IEnumerator DoAction()
    {
        yield return new WaitForSeconds(Pause);
        foreach (var horseshoe in _pieceList)
        {
            // On a scrolling rack, horseshoes out of sight keep their colour and cost no pause.
            if (rack.IsScrollingEnabled && !horseshoe.IsVisibleFruit) continue;
            horseshoe.ChangeColor();
            yield return new WaitForSeconds(Pause);
        }

        yield return new WaitForSeconds(Rest);
        OnActionComplete();
    }
}
