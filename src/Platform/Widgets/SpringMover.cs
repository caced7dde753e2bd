using System.Numerics;

namespace Stage;

/// <summary>Pulls an object to a place, fast at first and then gently.</summary>
public class SpringMover : Component
{
    private const float Near = .5f;

    public event Action? Finished;

    public Vector3 Target { get; set; }

    public float Strength { get; set; } = 10;

    /// <summary>Begins, or goes on to another place (local), with the mover that the object has or gets.</summary>
    public static SpringMover Begin(SceneObject what, Vector3 target, float strength)
    {
        var mover = what.GetOrAdd<SpringMover>();
        mover.Target = target;
        mover.Strength = strength;
        mover.IsEnabled = true;
        return mover;
    }

    protected internal override void OnFrame()
    {
        var left = Target - Object.LocalPosition;
        var isThere = left.Length() < Near;
        var place = isThere ? Target : Object.LocalPosition + left * (1 - MathF.Exp(-Strength * StageClock.UnscaledDelta));
        if (Object.Get<ScrollView>() is { } view)
        {
            view.Speed = default;
            view.MoveRelative(new(place.X - Object.LocalPosition.X, place.Y - Object.LocalPosition.Y));
        }
        else
        {
            Object.LocalPosition = place;
        }

        if (!isThere) return;
        IsEnabled = false;
        Finished?.Invoke();
    }
}
