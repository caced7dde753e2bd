public sealed class SetIntegerBehavior : StateBehavior
{
    public string ParameterName = "";
    public int Value;

    protected override void OnEntered(Animator animator) => animator.SetInteger(ParameterName, Value);
}
