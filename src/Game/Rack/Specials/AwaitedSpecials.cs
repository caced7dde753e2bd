// What special pieces do when they go off, and isn't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public abstract class RackActionConsumePaint : RackAction;

public abstract class RackActionConsumeSMBomb : RackAction;

public abstract class RackActionDoSuper : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction, RackPiece piece, bool skipIfClaimed) => throw new NotImplementedException();
}

public abstract class RackActionConsumeRope : RackAction
{
    public enum CellDividerConsumeType
    {
        AllSides = 0,
        SideMatched = 1,
        Vertical = 2,
        Horizontal = 3,
    }

    /// <summary>Levels with dividers don't begin yet, so there is none to clear.</summary>
    public static RackAction? QueueAction(RackAction? parentAction, CellDividerConsumeType clearType, Vector2 from, Vector2 to, bool clearAllLevelsInstantly, float popDelay) => null;
}

public abstract class RackActionExplodeFruit : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction, List<RackPiece> pieces, float preDelay, float postDelay, bool isInstant, int size) => throw new NotImplementedException();
}

public abstract class RackActionLoadAndTriggerAnim : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction, object? context) => null;
}

public abstract class RackActionTornadoFruit : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction, RackPiece? piece) => throw new NotImplementedException();
}

public static class MiniEventManager
{
    public static bool IsPumpkinBomb => false;
}

/// <summary>The moves are there at once; they don't fly to their counter yet.</summary>
public abstract class RackActionAddMoves : RackAction
{
    public static void QueueAction(RackAction? parentAction, int moves, Vector2 from)
    {
        GameSession.Rack!.AddMoves(moves);
        RackNotifications.RaiseMovesChanged(GameSession.Rack.WinLose.GetMovesRemaining());
    }
}

public class RackActionTaffyShower : RackAction
{
    protected override System.Collections.IEnumerator DoAction() => throw new NotImplementedException();
}

public abstract class RackActionRemoveRemainingFlags : RackAction
{
    public static void QueueAction(RackAction? parentAction) => throw new NotImplementedException();
}
