using System.Numerics;

namespace Stage;

/// <summary>Pulls an object to a place, fast at first and then gently.</summary>
public class SpringMover : Component
{
    public event Action? Finished;

    public Vector3 Target { get; set; }

    public float Strength { get; set; } = 10;

    /// <summary>Begins, or goes on to another place (local), with the mover that the object has or gets.</summary>
    public static SpringMover Begin(SceneObject what, Vector3 target, float strength) => throw new NotImplementedException();

    protected void RaiseFinished() => Finished?.Invoke();
}
