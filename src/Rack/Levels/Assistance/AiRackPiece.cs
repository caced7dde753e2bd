namespace CoreRack;

/// <summary>A cell as the assistance sees it while it chooses colours.</summary>
public sealed class AiRackPiece
{
    public bool IsSwapable;

    /// <summary>-1 for a new cell that has no colour yet.</summary>
    public int FoodIndex;

    /// <summary>Part of a match or pattern that was placed already.</summary>
    public bool IsPromised;

    /// <summary>Frozen all through.</summary>
    public bool IsFrozen;

    /// <summary>Still needs a colour.</summary>
    public bool IsOpen;

    public bool IsFruit;
    public int PositionIndex;

    public bool IsAssignable => IsFruit && IsOpen;

    public void Set(int positionIndex, int foodIndex, bool isOpen, bool isSwapable, bool isFrozen)
    {
        PositionIndex = positionIndex;
        FoodIndex = foodIndex;
        IsOpen = isOpen;
        IsSwapable = isSwapable;
        IsFrozen = isFrozen;
        IsFruit = true;
        IsPromised = false;
    }
}
