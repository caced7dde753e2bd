namespace CoreRack;

/// <summary>An effect that its animation drives, and which may play one last before it goes.</summary>
public sealed class EffectAnim : RackBehaviour
{
    private Animator? _animator;

    /// <summary>Seconds left; 0 while it isn't dying.</summary>
    private float _dieTime;

    public void Init() => _animator = Get<Animator>();

    public void SetTrigger(string name) => _animator.OrNull()?.SetTrigger(name);

    public void TriggerDieAnim(string name, float dieTime)
    {
        if (dieTime <= 0)
        {
            Die();
            return;
        }

        SetTrigger(name);
        _dieTime = dieTime;
    }

    public void Die() => Object.Destroy();

    protected override void OnFirstRun() => StartUpdateRoutine(DoUpdate, 1);

    private void DoUpdate()
    {
        if (_dieTime == 0) return;
        _dieTime -= Time.deltaTime;
        if (_dieTime <= 0) Die();
    }
}
