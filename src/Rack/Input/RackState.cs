namespace CoreRack;

/// <summary>One of several ways to be, of which the top of a stack holds.</summary>
public abstract class RackState : RackPart
{
    /// <summary>It survives being popped.</summary>
    public bool isPersistent;

    protected bool _isSetup;

    public virtual void Setup() => _isSetup = true;

    public virtual void OnEnterState()
    {
        if (_isSetup) return;
        Setup();
        _isSetup = true;
    }

    public virtual void OnExitState() { }
}
