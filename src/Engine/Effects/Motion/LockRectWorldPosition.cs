/// <summary>Holds a widget where it is, whatever moves those above it.</summary>
public sealed class LockRectWorldPosition : Component
{
    public Vector3 lockPosition { get; set; }

    protected override void OnLateFrame() => Object.Position = lockPosition;
}
