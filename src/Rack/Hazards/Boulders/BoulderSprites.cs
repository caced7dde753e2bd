namespace CoreRack;

/// <summary>The parts from which boulders are put together.</summary>
public sealed class BoulderSprites : RackBehaviour
{
    public List<SceneObject> BoulderPieces = [];
}
