/// <summary>Turns on and on about an axis of the world, so many degrees a tick.</summary>
public sealed class AutoRotate : Component
{
    public float rotationSpeed { get; set; } = 1;
    public Vector3 rotationAxis { get; set; } = new(0, 0, -1);

    protected override void OnFrame() => Object.Rotation = Quaternion.Normalize(
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(rotationAxis), rotationSpeed * (MathF.PI / 180)) * Object.Rotation);
}
