/// <summary>Lets chance say which way an animation goes on.</summary>
public sealed class RandomIntegerAnimationBehavior : StateBehavior
{
    public string ParameterName = "";
    public int InclusiveMin;
    public int ExclusiveMax = 10;

    protected override void OnEntered(Animator animator) =>
        animator.SetInteger(ParameterName, Random.Shared.Next(InclusiveMin, Math.Max(ExclusiveMax, InclusiveMin)));
}
