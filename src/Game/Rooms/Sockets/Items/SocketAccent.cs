/*
 * Brings one part of a placed thing into view once: it waits, switches the object on, starts
 * effect and sound, then moves the local pose along the curves of its data. Spawn and
 * DespawnWithAccent both run Appear as a routine of the host, because Spawn has switched this
 * object off by then. accentPlayed is shared by both ways in and is not cleared, so whichever
 * comes first uses up the accent. Completion is announced from Watch, once the particles have
 * died.
 */
using System.Collections;
using static AccentAnimCurve;

/// <summary>A part of a thing that comes by itself when the thing is put in its place: once, and the later the further it is from the middle.</summary>
public class SocketAccent : Component
{
    public SocketAccentData? data;

    /// <summary>It belongs to what goes: it comes when the thing leaves, and keeps its last pose.</summary>
    public bool PlayOnDisable;

    private Routine? _appearance;
    private bool accentPlayed;

    /// <summary>
    /// The delay grows with the distance in the scene: 2 units from the center at .2 seconds a
    /// unit, with an initial delay of .1, gives .5 seconds.
    /// </summary>
    public void Spawn(Vector3 center, float initialDelay, SocketObject host)
    {
        if (data == null) return;
        if (!accentPlayed) Object.IsActive = false;
        _appearance = host.StartRoutine(Appear(Vector3.Distance(center, Object.Position) * data.SpeedFromCenter + initialDelay, host));
    }

    /// <summary>
    /// Without data it ends at once and the callback is not called; if the accent has already
    /// played, the callback still comes after the delay.
    /// </summary>
    public IEnumerator DespawnWithAccent(float initialDelay, SocketObject host, Action? callback)
    {
        if (data == null) yield break;
        yield return _appearance = host.StartRoutine(Appear(initialDelay, host));
        callback?.Invoke();
    }

    /// <summary>
    /// The routine belongs to the host and would outlive this component, so it is stopped here.
    /// </summary>
    protected override void OnDestroyed() => _appearance?.Stop();

    private IEnumerator Appear(float delay, SocketObject host)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        // During the wait the component may have been destroyed, or another call may have played
        // the accent.
        if (!this.Exists() || accentPlayed) yield break;
        accentPlayed = true;
        Object.IsActive = true;
        if (data!.VFXPrefab?.Copy() is { } effect)
        {
            (effect.Position, effect.Rotation) = (Object.Position, Object.Rotation);
            if (effect.GetBelow<ParticleSystem>() is { } particles && Object.IsActiveInScene) StartRoutine(Watch(particles, effect, host));
        }

        if (!string.IsNullOrEmpty(data.SoundID)) JXEngineNotifications.RaiseAudio(data.SoundID, position: Object);
        // The pose at rest is taken once, so each frame is worked out from it and offsets don't
        // pile up.
        var (position, angles, scale, duration) = (Object.LocalPosition, Object.LocalAngles, Object.LocalScale, data.Duration);
        host.Get<EventComponent>()?.FireEvent(VJAnimationEvent.CreateEvent(VJAnimationEvent.ANIMATION_BEGIN_EVENT, duration));
        for (var time = 0f; time < duration; time += StageClock.Delta)
        {
            foreach (var curve in data.AnimationCurves!) Apply(curve, time, position, angles, scale);
            yield return null;
            if (!this.Exists()) yield break;
        }

        // The loop ends before a sample at the full duration, so the exact resting position and
        // scale are put back.
        if (!PlayOnDisable) (Object.LocalPosition, Object.LocalScale) = (position, scale);
    }

    private void Apply(AccentAnimCurve motion, float time, Vector3 position, Vector3 angles, Vector3 scale)
    {
        // Each curve runs on its own Duration: .25 seconds into a curve of .5 samples it at .5.
        // Position and angles add the value, scale multiplies by it, so rest is 0 for the former
        // and 1 for the latter.
        var value = motion.Curve.At(time / motion.Duration);
        switch (motion.TransformAxis)
        {
            case TransformAndAxis.PositionY: Object.LocalPosition = position with { Y = position.Y + value }; break;
            case TransformAndAxis.ScaleAll: Object.LocalScale = scale * value; break;
            case TransformAndAxis.ScaleY: Object.LocalScale = scale with { Y = scale.Y * value }; break;
            case TransformAndAxis.ScaleZ: Object.LocalScale = scale with { Z = scale.Z * value }; break;
            case TransformAndAxis.RotateX: Object.LocalAngles = Object.LocalAngles with { X = angles.X + value }; break;
            case TransformAndAxis.RotateY: Object.LocalAngles = Object.LocalAngles with { Y = angles.Y + value }; break;
            case TransformAndAxis.RotateZ: Object.LocalAngles = Object.LocalAngles with { Z = angles.Z + value }; break;
        }
    }

    private static IEnumerator Watch(ParticleSystem particles, SceneObject effect, SocketObject host)
    {
        while (particles.Exists() && particles.IsAlive()) yield return null;
        if (effect.Exists()) effect.Destroy();
        if (host.OrNull()?.SocketItemJustPlaced is { } item) GameNotifications.RaiseOnSocketAccentCompleted(item.id);
    }
}
