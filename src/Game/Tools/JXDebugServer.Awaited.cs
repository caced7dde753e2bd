public class JXDebugServer : Component
{
    public readonly List<SceneObject> sceneObjects = [];
    public int guidCounter;
    public bool m_isLoadComplete;

    public static JXDebugServer? Instance => World.Get<JXDebugServer>();
}
