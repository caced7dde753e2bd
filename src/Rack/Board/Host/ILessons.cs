namespace CoreRack;

/// <summary>What a lesson allows on the board, and what it lights.</summary>
public interface ILessons
{
    bool SplittersOn { get; }
    bool PrizedFruitsOn { get; }
    bool BarrelsOn { get; }
    bool AllowSelection { get; }
    bool DisableTurnEnd { get; set; }
    bool TileDoubleCaptured { get; set; }
    int NumDragPoints { get; }
    Vector2 StartCoordinate { get; }

    /// <summary>The only cells that may be touched; none means all.</summary>
    List<Vector2> Whitelist { get; }

    /// <summary>Cells that are lit while the others are dimmed.</summary>
    List<Vector2> ScrimList { get; }

    float GetScrimHeight();
    void InitializeLevel();
}
