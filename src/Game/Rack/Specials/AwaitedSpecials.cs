// What special pieces do when they go off, and isn't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public abstract class AwaitedSpecial : RackAction
{
    protected override System.Collections.IEnumerator DoAction() => throw new NotSupportedException($"{GetType().Name} isn't built yet.");
}

public class RackActionConsumeSMBomb : AwaitedSpecial;

public class RackActionRockBuster : AwaitedSpecial;

public abstract class RackActionLoadAndTriggerAnim : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction, object? context) => null;
}

public abstract class RackActionTornadoFruit : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction, RackPiece? piece) => throw new NotImplementedException();
}

public class MiniEventManager : Component
{
    public static MiniEventManager? GetInstance => null;
    public static bool IsPumpkinBomb => false;
    public int GetActiveMultiplier() => 0;
}

public abstract class RackActionRemoveRemainingFlags : RackAction
{
    public static void QueueAction(RackAction? parentAction) => throw new NotImplementedException();
}

/// <summary>The screen's splash of colour before paint flies.</summary>
public abstract class RackActionColorSplash : RackAction
{
    public static RackAction? QueueAction(RackAction? parentAction) => null;
}
