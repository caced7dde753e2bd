namespace CoreRack;

/// <summary>What is drawn of a piece, asked of the piece, which passes it on. Where nobody looks there is nothing, and nothing happens.</summary>
public abstract partial class RackPiece
{
    /// <summary>The visual's own object.</summary>
    public SceneObject? _fruitObject => fruit.OrNull()?.Object;

    /// <summary>The drawn thing inside the visual; none without graphics.</summary>
    public SceneObject? _rackItemObject => fruit.OrNull()?.Item;

    /// <summary>Nearer or farther than its row.</summary>
    public float SortingOffset
    {
        get => fruit.OrNull()?.SortingOffset ?? 0;
        set => fruit.OrNull()?.SortingOffset = value;
    }

    public void SetSortingOffset(float offset) => SortingOffset = offset;

    /// <summary>A number on it; it has one at most.</summary>
    public void AddCounter(string poolType, SceneObject? parent = null) => fruit.OrNull()?.AddCounter(poolType, parent);

    public void RemoveCounter() => fruit.OrNull()?.RemoveCounter();

    /// <summary>What <see cref="AddCounter"/> has put on it says so much.</summary>
    protected void ShowCount(int value) => fruit.OrNull()?.ShowCount(value);

    /// <summary>The multiplier that is shown; none at 1.</summary>
    public void SetPlumper(int value) => fruit.OrNull()?.SetPlumper(value);

    public virtual SceneObject? GetParentForCounter() => fruit.OrNull() is { } visual ? visual.GetGraphicsChild().OrNull() ?? visual.Object : null;

    /// <summary>What it looks like now, as a thing of its own in the same place.</summary>
    public SceneObject? CloneFruitObject() => fruit.OrNull()?.Clone();

    /// <summary>The note and the number on a medal that brings something along.</summary>
    public void SetupTicketData() => fruit.OrNull()?.AddTicket(RackTarget!.BalloonDropNotif, NumberToDrop);

    /// <summary>Changes its picture to that of a state, counted from 0: NAME_1 is the first.</summary>
    protected void ShowState(int state) => fruit.OrNull()?.ShowState(state);

    /// <summary>Its state is another: what is drawn of it looks at it again (<see cref="IShowsPiece"/>).</summary>
    public void ShowChange() => fruit.OrNull()?.ShowChange();

    /// <summary>The first animation in the visual, also while that is out of the window.</summary>
    protected Animator? FindAnimator() => _fruitObject.OrNull()?.GetBelow<Animator>(true);

    public void SetAnimationTrigger(string trigger)
    {
        var animator = FindAnimator();
        if (animator.Exists()) animator.SetTrigger(trigger);
    }
}
