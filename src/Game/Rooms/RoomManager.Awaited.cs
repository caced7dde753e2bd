public class RoomManager : Component
{
    public static RoomManager? Instance => null;
    public bool SceneLoadComplete => false;
}
