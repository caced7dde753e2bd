/// <summary>Stands upright, or however it is told, whatever turns those above it.</summary>
public sealed class RotationSetter : RackBehaviour
{
    public float x, y, z;

    /// <summary>Which of them hold; the others stay as they were at the start.</summary>
    public bool setX = true, setY = true, setZ = true;

    private Quaternion _rotation;

    protected override void OnFirstRun()
    {
        var first = Object.Rotation;
        _rotation = new(setX ? x : first.X, setY ? y : first.Y, setZ ? z : first.Z, first.W);
    }

    protected override void OnLateFrame() => Object.Rotation = Quaternion.Normalize(_rotation);
}
