using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>
/// What happens between two turns without a feature of its own. Each step says through its callback whether all of them must have another look at the board.
/// </summary>
public partial class Rack
{
    private Rest? _rest;

    /// <summary>For routines of the board: <c>yield return rack.WaitWhileBusy()</c>.</summary>
    public RoutineCondition WaitWhileBusy() => _rest ??= new Rest(this);

    private IEnumerator EOT_Matches(Action<bool> onComplete)
    {
        onComplete(QueueNewMatches());
        yield break;
    }

    private IEnumerator EOT_Plumping(Action<bool> onComplete)
    {
        RackActionPlumpFruit.QueueAction(this, null);
        yield return WaitWhileBusy();
        onComplete(false);
    }

    private IEnumerator EOT_Ghosts(Action<bool> onComplete)
    {
        RackActionGhosts.QueueAction(this, null);
        yield return WaitWhileBusy();
        onComplete(QueueNewMatches());
    }

    private IEnumerator EOT_CountdownTriggered(Action<bool> onComplete)
    {
        yield return WaitWhileBusy(); // others may have left the board in the same moment
        foreach (var piece in CountdownTriggeredPieces.FindAll(PieceManager.IsPieceInRackArray))
            RackActionWizardMedallion.QueueAction(this, null, piece as RackPieceDropMedallion, 0);
        yield return WaitWhileBusy();
        CountdownTriggeredPieces.Clear();
        onComplete(false);
    }

    private IEnumerator EOT_Fireball(Action<bool> onComplete)
    {
        if (GetTarget("ash") is { } target && target.IsMoveInvervalReady())
        {
            yield return WaitWhileBusy();
            var amount = target.BalloonDropMin + RandomInt(target.BalloonDropMax - target.BalloonDropMin + 1);
            RackActionDropFireballs.QueueAction(this, null, new RackFeatureBalloonDrops.DropInfo(target, amount, 0, 0, -1));
            yield return WaitWhileBusy();
        }

        onComplete(false);
    }

    /// <summary>The helper's special is due: the player asked for it, or has run out of moves with a full meter.</summary>
    public bool LumaraCanTrigger()
    {
        if (IsSimulating || Host.Legends is not { } legends) return false;
        if (!legends.UserTriggered && (WinLose.GetMovesRemaining() != 0 || !legends.CanPerformLegendSpecial())) return false;
        return !HasPingedGameOver && !WinLose.IsWinPending(); // the player has been told of a loss: she would come over the question whether he goes on
    }

    private IEnumerator EOT_Lumara()
    {
        if (Host.Legends is not { } legends) yield break;
        yield return legends.ShowLumaraWheel(WinLose.GetMovesRemaining() == 0);
        legends.UserTriggered = false;
        yield return WaitWhileBusy();
    }

    public List<T> PiecesOnPanel<T>(Predicate<T>? fits = null) where T : RackPiece
    {
        var found = new List<T>();
        foreach (var piece in PieceManager.RackPiecesList)
            if (piece is T match && match.IsOnCurrentPanel() && (fits == null || fits(match))) found.Add(match);
        return found;
    }

    private sealed class Rest(Rack rack) : RoutineCondition
    {
        public override bool IsMet => !rack.RackIsBusy(0);
    }
}
