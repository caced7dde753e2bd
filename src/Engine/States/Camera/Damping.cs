/// <summary>Brings a value to its target without swinging over it. The speed is kept by the caller, from frame to frame.</summary>
public static class Damping
{
    public static float To(float value, float target, ref float speed, float seconds, float delta)
    {
        seconds = MathF.Max(.0001f, seconds);
        // The exact solution of a spring that is damped just enough.
        var rate = 2 / seconds;
        var decay = MathF.Exp(-rate * delta);
        var distance = value - target;
        var pull = (speed + rate * distance) * delta;
        speed = (speed - rate * pull) * decay;
        return target + (distance + pull) * decay;
    }

    public static Vector3 To(Vector3 value, Vector3 target, ref Vector3 speed, float seconds, float delta) => new(
        To(value.X, target.X, ref speed.X, seconds, delta), To(value.Y, target.Y, ref speed.Y, seconds, delta),
        To(value.Z, target.Z, ref speed.Z, seconds, delta));
}
