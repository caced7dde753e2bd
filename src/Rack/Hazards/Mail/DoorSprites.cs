namespace CoreRack;

/// <summary>A door across several cells, with the number of knocks that it still waits for.</summary>
public sealed class DoorSprites : RackBehaviour
{
    public SceneObject Whole = null!;
    public SceneObject Closed = null!;
    public SceneObject Open = null!;
    public RackPieceCounter Counter = null!;

    public void Fit(Vector2 middle) => Whole.LocalPosition = new Vector3(middle, 0);

    public void Show(int knocks, bool isOpen)
    {
        (Closed.IsActive, Open.IsActive) = (!isOpen, isOpen);
        Counter.SetValue(knocks);
    }
}
