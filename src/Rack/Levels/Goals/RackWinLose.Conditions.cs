namespace CoreRack;

public sealed partial class RackWinLose
{
    public enum EndCondition
    {
        None = 0,
        Score = 1,
        Mud = 2,
        Rocks = 3,
        Collect = 4,
        Moves = 5,
        Ice = 6,
        TilesFor = 7,
        TilesAgainst = 8,
        Timer = 9,
        Frogs = 10,
        Sludge = 11,
        Bugs = 12,
        Hourglass = 13,
        Boulder = 14,
        Stompels = 15,
        Path = 16,
        Torch = 17,
        Spread = 18,
        Panels = 19,
        Mining = 20,
        MovableDraggers = 21,
        Blockers = 22,
        BigMover = 23,
        Rope = 24,
        Rovers = 25,
        Whirlpool = 26,
        Maker = 27,
        RainbowSwirls = 28,
    }

    public enum WinStateEnum
    {
        None = 0,
        Win = 1,
        Lose = 2,
    }

    public enum LossReasonStateEnum
    {
        None = 0,
        Forced = 1,
        OutOfMoves = 2,
        Tiles = 3,
    }

    /// <summary>One kind of goal; every list that names the kind shares its record.</summary>
    public sealed class Condition
    {
        public EndCondition _condition;

        /// <summary>The number in the script; 0 when it gives none.</summary>
        public int _value;

        /// <summary>That number before the level was tuned.</summary>
        public int? Written { get; set; }

        /// <summary>The slot of the level's display that shows it.</summary>
        public int _collectorIndex;

        /// <summary>How many such things the level laid out.</summary>
        public int Total { get; set; }

        public int Cleared { get; set; }

        /// <summary>The text of its goal line; empty when it has none.</summary>
        public string GoalStr { get; init; } = "";
    }

    public sealed class PanelWinCondition
    {
        public EndCondition _condition;
        public int _value;
    }
}
