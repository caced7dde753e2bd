// Actions and input states that aren't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public abstract class RackActionProcessMatches : RackAction;

public abstract class RackActionCollapse : RackAction;

public abstract class RackActionDrop : RackAction;

public static class RackActionGhosts
{
    public static void ClearTargets() { }
}

public class RackActionGeneratePowerup
{
    public enum SuperType;
}

public class RackStateManager : RackBehaviour;

public class RackInputLog : Component
{
    public static RackInputLog? Instance => null;

    public void InputSetChance() { }
    public void RecordAction(RackAction action, bool processed) => throw new NotImplementedException();
}

public class RackSelection
{
    public enum SelectionType
    {
        None = 0,
        Mud = 1,
        Frost = 2,
    }

    public List<Vector2> Points { get; } = [];
}

public class Fruit : RackBehaviour
{
    public bool GetVisibleState() => throw new NotImplementedException();
}
