/// <summary>Does something about a sound when an animation enters a state, leaves it, or has been in it for a while; once each time.</summary>
public abstract class SoundStateBehavior : TimedStateBehavior
{
    /// <summary>No flag to ask for is as good as one that fits.</summary>
    protected static bool Fits(Animator animator, string conditionFlag, bool conditionIsTrue) =>
        conditionFlag == "" || animator.GetBool(conditionFlag) == conditionIsTrue;
}
