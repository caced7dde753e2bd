namespace CoreRack;

/// <summary>What is drawn of a piece, asked of the piece, which passes it on. Where nobody looks there is nothing, and nothing happens.</summary>
public abstract partial class RackPiece
{
    /// <summary>The visual's own object.</summary>
    public SceneObject? _fruitObject => SeenFruit.OrNull()?.Object;

    /// <summary>The drawn thing inside the visual; none without graphics.</summary>
    public SceneObject? _rackItemObject => SeenFruit.OrNull()?.Item;

    /// <summary>Nearer or farther than its row.</summary>
    public float SortingOffset
    {
        get => SeenFruit.OrNull()?.SortingOffset ?? 0;
        set => SeenFruit.OrNull()?.SortingOffset = value;
    }

    public void SetSortingOffset(float offset) => SortingOffset = offset;

    /// <summary>A number on it; it has one at most.</summary>
    public void AddCounter(string poolType, SceneObject? parent = null) => SeenFruit.OrNull()?.AddCounter(poolType, parent);

    public void RemoveCounter() => SeenFruit.OrNull()?.RemoveCounter();

    /// <summary>What <see cref="AddCounter"/> has put on it says so much.</summary>
    protected void ShowCount(int value) => SeenFruit.OrNull()?.ShowCount(value);

    /// <summary>The multiplier that is shown; none at 1.</summary>
    public void SetPlumper(int value) => SeenFruit.OrNull()?.SetPlumper(value);

    public virtual SceneObject? GetParentForCounter() => SeenFruit.OrNull() is { } visual ? visual.GetGraphicsChild().OrNull() ?? visual.Object : null;

    /// <summary>What it looks like now, as a thing of its own in the same place.</summary>
    public SceneObject? CloneFruitObject() => SeenFruit.OrNull()?.Clone();

    /// <summary>The note and the number on a medal that brings something along.</summary>
    public void SetupTicketData() => SeenFruit.OrNull()?.AddTicket(RackTarget!.BalloonDropNotif, NumberToDrop);

    /// <summary>Changes its picture to that of a state, counted from 0: NAME_1 is the first.</summary>
    protected void ShowState(int state) => SeenFruit.OrNull()?.ShowState(state);

    /// <summary>Its state is another: what is drawn of it looks at it again (<see cref="IShowsPiece"/>).</summary>
    public void ShowChange() => SeenFruit.OrNull()?.ShowChange();

    /// <summary>The first animation in the visual, also while that is out of the window.</summary>
    protected Animator? FindAnimator() => _fruitObject.OrNull()?.GetBelow<Animator>(true);

    public void SetAnimationTrigger(string trigger)
    {
        var animator = FindAnimator();
        if (animator.Exists()) animator.SetTrigger(trigger);
    }
}
