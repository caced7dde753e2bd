namespace CoreRack;

/// <summary>Two on top of each other.</summary>
public sealed class TwoInRowInPlaceVertical : PatternSet
{
    public TwoInRowInPlaceVertical() => Add([0, 0, 1, 0, 0, 0], 0, true, 1, 1, "Pattern 2InRow2 V", false);
}
