/// <summary>One animation sets triggers of others.</summary>
public sealed class TargetAnimatorTriggerListener : Component
{
    public List<Animator> TargetedAnimators = [];

    public void AddAnimator(Animator animator)
    {
        if (!TargetedAnimators.Contains(animator)) TargetedAnimators.Add(animator);
    }
}
