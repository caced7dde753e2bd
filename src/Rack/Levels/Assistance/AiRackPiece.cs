using System.Numerics;

namespace CoreRack;

/// <summary>
/// A cell as the assistance sees it while it chooses colours; empty to begin with. Each colour is a bit, so that a few ANDs tell which colours a shape
/// can have.
/// </summary>
public struct AiRackPiece
{
    private const uint AnyColor = uint.MaxValue;
    private const int NoFood = -1;

    /// <summary>The colour of the piece; none while it needs one.</summary>
    public uint Color { get; private set; }

    /// <summary>The same, if the piece can be swapped.</summary>
    public uint SwappableColor { get; private set; }

    /// <summary>
    /// What a shape can have here: the piece's colour or, while it needs one, any. None once a shape has been placed on it, or if it can't be swapped.
    /// </summary>
    public uint Choices { get; private set; }

    /// <summary>All colours if the piece can be swapped, else none.</summary>
    public uint Swappable { get; private set; }

    public readonly bool IsSwapable => Swappable != 0;

    public readonly bool IsFruit => (Color | Choices) != 0;

    /// <summary>Still needs a colour.</summary>
    public readonly bool IsOpen => Color == 0 && Choices != 0;

    /// <summary>-1 for a piece without a colour.</summary>
    public readonly int FoodIndex => Color == 0 || Color == ToBit(NoFood) ? NoFood : BitOperations.Log2(Color);

    /// <summary>Pieces that never have a colour share a bit of their own.</summary>
    public static uint ToBit(int foodIndex) => 1u << foodIndex;

    public void Open() => (Color, SwappableColor, Choices, Swappable) = (0, 0, AnyColor, AnyColor);

    public void Set(int foodIndex, bool isSwapable)
    {
        Color = ToBit(foodIndex);
        Swappable = isSwapable ? AnyColor : 0;
        SwappableColor = Choices = Color & Swappable;
    }

    /// <summary>Whether a shape may use it although it can't be swapped.</summary>
    public void AllowUnswappable(bool isAllowed)
    {
        if (!IsSwapable) Choices = isAllowed ? Color : 0;
    }

    /// <summary>No other shape may use it.</summary>
    public void Promise() => Choices = 0;
}
