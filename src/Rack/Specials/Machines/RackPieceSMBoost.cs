namespace CoreRack;

/// <summary>One of the four sweets of the sugar machines. They combine with nothing.</summary>
public abstract class RackPieceSMBoost : RackPieceBoost
{
    /// <summary>The large ones are seen over everything else when they go off.</summary>
    private const int OrderOfLargeOnes = 400;

    public override PieceTraits Traits => PieceTraits.ClearsWay;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => null;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        _preventCombo = true;
    }

    /// <summary>Its consuming action plays it.</summary>
    public Animator? SMAnimator { get; private set; }

    public override void AddCustomFruitParts() => SMAnimator = FindAnimator();

    protected void FireInFront(RackAction? parentAction)
    {
        fruit.OrNull()?.SetSortingOrder(OrderOfLargeOnes);
        Fire(parentAction);
    }
}
