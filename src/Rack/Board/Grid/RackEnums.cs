namespace CoreRack;

public static class RackEnums
{
    /// <summary>What a touch on the board does.</summary>
    public enum InputMode
    {
        Swap = 0,
        Drag = 1,
        Shovel = 2,
        Splitter = 3,
        RemoveColor = 4,
        Plump = 5,
        LevelLoad = 6,
        PlaceDragger = 7,
        PlaceBarrel = 8,
        ExtraMovesIngame = 9,
        RowClear = 10,
        TheirTurn = 11,
        RemoveTiles = 12,
        Lumara = 13,
        Strawick = 14,
        Ferrick = 15,
        Maneth = 16,
        Team = 17,
        RackClear = 18,
        Leagues = 19,
        ColorChanger = 20,
        SlingShotDrag = 21,
    }

    /// <summary>What was matched, or which specials were swapped into each other.</summary>
    public enum MatchType
    {
        None = 0,
        Five = 1,
        Four = 2,
        Three = 3,
        PrizedFruit = 4,
        Marvelbar = 5,
        PaintFruit = 6,
        LT = 7,
        Square = 8,
        Splitter = 9,
        Seeker = 10,
        ComboSplitterToSplitter = 11,
        ComboPrizedFruitToPrizedFruit = 12,
        ComboPrizedFruitToSplitter = 13,
        ComboBarrelToBarrel = 14,
        ComboBarrelToSplitter = 15,
        ComboBarrelToPrizedFruit = 16,
        ComboBarrelToFruit = 17,
        ComboPaintToBarrel = 18,
        ComboPaintToSplitter = 19,
        ComboPaintToPrizedFruit = 20,
        ComboPaintToPaint = 21,
        ComboPaintToFruit = 22,
        ComboSeekerToFruit = 23,
        ComboSeekerToSeeker = 24,
        ComboSeekerToSplitter = 25,
        ComboSeekerToPrizedFruit = 26,
        ComboSeekerToBarrel = 27,
        ComboSeekerToPaint = 28,
        SuperT = 29,
        SuperT_PlayerCreated = 30,
        Dragging = 31,
    }

    /// <summary>Which match gets a cell that several matches claim: the lowest.</summary>
    public enum PriorityShape
    {
        SuperT = 0,
        Five = 1,
        LOrT = 2,
        Four = 3,
        PrizedFruit = 4,
        None = 5,
    }

    /// <summary>How a splitter comes to its place.</summary>
    public enum NewSplitterType
    {
        StandardSplitter = 0,
        OrbSplitter = 1,
        MissleSplitter = 2,
        SplitterOnOther = 3,
        LightningSplitter = 4,
        MissleNoSplitter = 5,
    }
}
