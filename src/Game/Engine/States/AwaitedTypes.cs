// What game states ask of the game around them and isn't built yet. Whoever builds one deletes it here.

/// <summary>In one of the rooms.</summary>
public class RoomState : MainState;

public class RoomManager : Component
{
    public static RoomManager? Instance => null;
    public bool SceneLoadComplete => false;
}

/// <summary>Leads the player to one thing after another and lets him touch nothing else.</summary>
public static class ForcedQuestFlowState
{
    public enum TargetElementType
    {
        HUDElem = 1,
    }

    public static TargetElementType? elemType => null;
}
