/*
 * Takes moves from the player for one escaped frog: it plays the leap to the counter, waits,
 * lowers the count and tells listeners the new number. RackActionMoveFrogs waits for it before it
 * destroys the frog.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A frog that got away jumps to the counter of moves and takes some.</summary>
public sealed class RackActionStealMoves(int numMovesToSteal, RackPiece thief) : RackActionBaseFruitUtil
{
    private const string SETTING_STEAL_MOVES_DELAY = "CoreRack_StealMoves_FinishDelay";
    private const string SETTING_DEDUCT_FROM_DESTROY_DELAY = "CoreRack_StealMoves_FinishDestroyDelay";

    public static RackActionStealMoves? QueueAction(Rack rack, RackAction? parent, int numMovesToSteal, RackPiece thief) =>
        rack.OrNull()?.ActionManager.Queue(new RackActionStealMoves(numMovesToSteal, thief), parent);

    protected override IEnumerator DoAction()
    {
        yield return rack.Signs.Play(new LeapForMoves(thief));
        yield return new WaitForSeconds(CoreRackSettings.GetSetting(SETTING_STEAL_MOVES_DELAY));
        // In hero mode the leap is still seen, but no moves are lost.
        if (!rack.HeroModeActive)
        {
            // A frog that steals 3 when 2 are left takes 2, so the count stops at zero.
            rack.WinLose.TakeMoves(Math.Min(numMovesToSteal, rack.WinLose.GetMovesRemaining()));
            rack.Notifications.RaiseMovesChanged(rack.WinLose.GetMovesRemaining());
        }

        yield return new WaitForSeconds(CoreRackSettings.GetSetting(SETTING_DEDUCT_FROM_DESTROY_DELAY));
        OnActionComplete();
    }
}
