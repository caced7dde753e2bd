/// <summary>Is gone as soon as its animation gets to one of some states.</summary>
public sealed class DestroyOnAnimState : Component
{
    public List<string> animStateNames = [];

    private Animator? animator;

    protected override void OnFirstRun() => animator = Get<Animator>();

    protected override void OnFrame()
    {
        if (animator.Exists() && animStateNames.Contains(animator.StateName)) Object.Destroy();
    }
}
