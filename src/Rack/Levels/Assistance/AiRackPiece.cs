using System.Numerics;
using System.Runtime.CompilerServices;

namespace CoreRack;

/// <summary>A cell as the assistance sees it while it chooses colours.</summary>
public readonly ref struct AiRackPiece
{
    private const uint AnyColor = uint.MaxValue;
    public const int NoFood = -1;

    private readonly ref uint _color;
    private readonly ref uint _swappableColor;
    private readonly ref uint _choices;
    private readonly ref uint _swappable;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal AiRackPiece(AiBoard board, int place)
    {
        _color = ref board.Colors[place];
        // The others are as long.
        _swappableColor = ref AiBoard.Get(board.SwappableColors, place);
        _choices = ref AiBoard.Get(board.Choices, place);
        _swappable = ref AiBoard.Get(board.Swappable, place);
    }

    public bool IsSwapable => _swappable != 0;

    public bool IsFruit => (_color | _choices) != 0;

    /// <summary>Still needs a colour.</summary>
    public bool IsOpen => _color == 0 && _choices != 0;

    /// <summary>-1 for a piece without a colour.</summary>
    public int FoodIndex => _color == 0 || _color == ToBit(NoFood) ? NoFood : BitOperations.Log2(_color);

    /// <summary>Pieces that never have a colour share a bit of their own.</summary>
    public static uint ToBit(int foodIndex) => 1u << foodIndex;

    public void Open() => (_color, _swappableColor, _choices, _swappable) = (0, 0, AnyColor, AnyColor);

    public void Set(int foodIndex, bool isSwapable)
    {
        _color = ToBit(foodIndex);
        _swappable = isSwapable ? AnyColor : 0;
        _swappableColor = _choices = _color & _swappable;
    }

    /// <summary>No other shape may use it.</summary>
    public void Promise() => _choices = 0;
}
