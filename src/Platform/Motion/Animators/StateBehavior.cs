namespace Stage;

/// <summary>Is told how an animator fares in one of its states. Each animator has a copy of its own.</summary>
public abstract class StateBehavior
{
    protected internal virtual void OnEntered(Animator animator) { }

    /// <summary>Each tick that the animator spends in the state, but for the first.</summary>
    protected internal virtual void OnFrame(Animator animator) { }

    protected internal virtual void OnLeft(Animator animator) { }

    internal StateBehavior Copy() => (StateBehavior)MemberwiseClone();
}
