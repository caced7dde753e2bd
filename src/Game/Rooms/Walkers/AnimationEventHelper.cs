/// <summary>
/// Hears what the animation of somebody in a room calls, by name, and does it: with him, and with the thing at which he is busy, whose animator it
/// knows.
/// </summary>
public sealed class AnimationEventHelper : Component
{
    /// <summary>That of the one with whom it plays together.</summary>
    public Animator? TargetAnimator;

    public WaypointAnimatorOverride? CurrentAnimatorOverride;

    private WaypointPathFollower? _follower;

    /// <summary>States that the animation itself has named; scripts wait for them.</summary>
    public HashSet<string> EnabledAnimationStates { get; } = [];

    public WaypointPathFollower? Follower => _follower.Exists() ? _follower : _follower = Get<WaypointPathFollower>();

    /// <summary>Those who listen: below the nearest object upwards that passes a parameter of that name on.</summary>
    public static IEnumerable<Animator> FindListeningAnimators(SceneObject start, string parameter)
    {
        for (var level = start; level.Exists(); level = level.Parent)
            if (level.Get<AnimationEventListener>()?.CanBroadcast(parameter) == true) return level.AllBelow<Animator>();
        return [];
    }

    public void SetFollower(WaypointPathFollower follower) => _follower = follower;

    // Called by animations

    /// <summary>The text says what he does; the numbers, how long and which way round.</summary>
    public void HandleAnimationEvent(AnimationEvent message)
    {
        if (message.stringParameter == "DestroySelf")
        {
            Follower.OrNull()?.DeactivateFromAnimationEvent();
            Object.Destroy();
            return;
        }

        if (Follower.OrNull() is not { } follower) return;
        switch (message.stringParameter)
        {
            case "Deactivate":
                follower.DeactivateFromAnimationEvent();
                break;
            case "Rotate":
                follower.AERotate(follower.GetWaypointRotation(message.intParameter, false), message.floatParameter);
                break;
            case "RestoreController":
                follower.RestoreController();
                break;
            case "Unwind":
                follower.AEUnwind(message.floatParameter, message.intParameter);
                break;
        }
    }

    /// <summary>The other one, and if asked for all who listen to either.</summary>
    public IEnumerable<Animator> FindLinkedAnimators(string parameter, bool broadcast)
    {
        if (TargetAnimator.OrNull() is { } target) yield return target;
        if (!broadcast) yield break;
        foreach (var listening in FindListeningAnimators(Object, parameter)) yield return listening;
        if (TargetAnimator.OrNull() is not { } other) yield break;
        foreach (var listening in FindListeningAnimators(other.Object, parameter)) yield return listening;
    }

    public IEnumerable<Animator> FindAnimatorsWithParameter(string parameter, bool broadcast) =>
        string.IsNullOrEmpty(parameter) ? [] : FindLinkedAnimators(parameter, broadcast).Where(one => one.Object != Object && one.ParameterExists(parameter));
}
