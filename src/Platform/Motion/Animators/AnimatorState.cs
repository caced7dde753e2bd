namespace Stage;

/// <summary>
/// Something that an animator can be busy with. Without a clip everything stays as the state before has left it. When its clip has
/// ended, it goes on to the next one, if there is one.
/// </summary>
public sealed record AnimatorState(string Name, Clip? Clip = null, string? Next = null, float Speed = 1, float Blend = 0, StateBehavior[]? Behaviors = null)
{
    /// <summary>Seconds, at its own speed.</summary>
    public float Length => Clip == null ? 0 : Clip.Seconds / Math.Max(Math.Abs(Speed), 1e-6f);
}
