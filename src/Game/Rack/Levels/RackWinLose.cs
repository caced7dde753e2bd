/*
 * Keeps the goals and limits of a level as Condition records, filed by kind in ConditionMap and
 * listed again in WinConditions and LoseConditions. Condition is a class, so a record placed in
 * the map and in a list is one object, and a count changed through one is seen through the other.
 * PanelWinConditions holds smaller records, in groups, that carry a kind and a value but no
 * counts. The outcome and the reason for a loss are separate values beside these collections.
 */
namespace CoreRack;

/// <summary>Decides when a level is won or lost.</summary>
public sealed partial class RackWinLose
{
    /// <summary>
    /// The key of ConditionMap, so a level can hold one record for a kind and not two. The numbers
    /// are written out: inserting a member without renumbering leaves a stored 3 meaning Rocks.
    /// </summary>
    public enum EndCondition
    {
        /// <summary>
        /// Zero is what an unset field of this type holds, so a record whose kind was forgotten
        /// reads as None and not as Score.
        /// </summary>
        None = 0,
        Score = 1,
        Mud = 2,
        Rocks = 3,
        Collect = 4,
        Moves = 5,
        Ice = 6,
        /// <summary>
        /// A different key from TilesAgainst, so both can stand in the map at once with separate
        /// counts.
        /// </summary>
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

    /// <summary>
    /// Win and loss share one value, so a level can't be both; None leaves room for neither.
    /// </summary>
    public enum WinStateEnum
    {
        None = 0,
        Win = 1,
        Lose = 2,
    }

    /// <summary>
    /// Kept apart from WinStateEnum, so a reason can be read without widening the outcome to
    /// several kinds of loss.
    /// </summary>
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
        /// <summary>
        /// Repeats the key under which the record is filed. Nothing ties the two together, so
        /// whoever adds a record must give both the same kind.
        /// </summary>
        public EndCondition _condition;

        /// <summary>The number in the script; 0 when it gives none.</summary>
        public int _value;

        /// <summary>The slot of the level's display that shows it.</summary>
        public int _collectorIndex;

        /// <summary>How many such things the level laid out.</summary>
        public int Total { get; set; }

        /// <summary>
        /// Starts at 0 and isn't limited by Total: with a Total of 10, a Cleared of 12 is stored as
        /// 12. Readers that need a ceiling must apply it themselves.
        /// </summary>
        public int Cleared { get; set; }

        /// <summary>The text of its goal line; empty when it has none.</summary>
        public string GoalStr { get; init; } = "";
    }

    /// <summary>
    /// Has no Total or Cleared. Two groups can name the same kind with different values, say 5 and
    /// 8, because each holds its own object.
    /// </summary>
    public sealed class PanelWinCondition
    {
        public EndCondition _condition;
        public int _value;
    }

    /// <summary>
    /// Enumerates in the order of adding. Assigning to a key that exists replaces the record in its
    /// old place, but a list that held the old record keeps it, so the counts would then drift
    /// apart. Calling Add with such a key throws.
    /// </summary>
    public OrderedDictionary<EndCondition, Condition> ConditionMap { get; } = [];
    /// <summary>
    /// The list can't be exchanged, only its contents, so a caller that keeps a reference sees
    /// later changes.
    /// </summary>
    public List<Condition> WinConditions { get; } = [];
    public List<Condition> LoseConditions { get; } = [];
    /// <summary>
    /// Null, not empty, until this class assigns it, so check before indexing. The private setter
    /// guards only the outer reference; callers can still change the lists inside.
    /// </summary>
    public List<List<PanelWinCondition>>? PanelWinConditions { get; private set; }

    private readonly RackDef _rackDef;

    /// <summary>
    /// Stores the definition and nothing more: the map and both lists are still empty afterwards
    /// and PanelWinConditions is null.
    /// </summary>
    public RackWinLose(RackDef rackDef) => _rackDef = rackDef;

    public WinStateEnum WinState { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Setting it changes no other state, and it reads None until set.
    /// </summary>
    public LossReasonStateEnum LossReasonState { get; set; }
    public bool IsOver => throw new NotImplementedException();
    public bool IsWin => throw new NotImplementedException();
    public bool IsLose => throw new NotImplementedException();
    public float WinConditionsCompleted { get; set; }
    /// <summary>
    /// Starts at 0, and integer division by it would throw, so test it before forming a ratio.
    /// Convert to float as well: 3 / 4 in integers gives 0.
    /// </summary>
    public int GoalTotal { get; private set; }
    public int GoalCurrent { get; private set; }
    /// <summary>
    /// Stored on its own, not computed from GoalCurrent, so code that changes one must also update
    /// the other.
    /// </summary>
    public int GoalCurrentClamped { get; private set; }
    public int RemainingMovesRightAfterWin { get; set; }
    public bool isAPointsScoringLevel => throw new NotImplementedException();
    public bool IsForceCompleted => throw new NotImplementedException();
    /// <summary>
    /// A live view of the map, not a copy. Adding or removing a kind during a loop over it makes
    /// the enumeration throw; changing the counts of a record doesn't.
    /// </summary>
    public IEnumerable<Condition> AllConditions => ConditionMap.Values;

    public void ParseScript(RackScript script, ProtoArcadeLevel? level) => throw new NotImplementedException();
    public void ResetWinConditions() => throw new NotImplementedException();
    public void Initialize(Rack rack) => throw new NotImplementedException();
    public void Prescan() => throw new NotImplementedException();
    public void SetPanelWinConditions(int panel) => throw new NotImplementedException();
    public void ResetBetweenPanels() => throw new NotImplementedException();

    public float Recalculate() => throw new NotImplementedException();
    public bool Test(Condition? condition) => throw new NotImplementedException();
    public void IncrementCleared(EndCondition condition, int count) => throw new NotImplementedException();
    public void SetCleared(EndCondition condition, int count) => throw new NotImplementedException();
    public void AddMoves(int moves) => throw new NotImplementedException();
    public void SetLoseState(LossReasonStateEnum reason) => throw new NotImplementedException();

    public Condition? GetEndCondition(EndCondition condition) => throw new NotImplementedException();
    public int GetTotal(EndCondition condition) => throw new NotImplementedException();
    public int GetCleared(EndCondition condition) => throw new NotImplementedException();
    public int GetClearedByPanel(EndCondition condition) => throw new NotImplementedException();
    public Condition? FindWinCondition(EndCondition condition) => throw new NotImplementedException();
    public Condition? FindLoseCondition(EndCondition condition) => throw new NotImplementedException();
    public bool HasLoseCondition(EndCondition condition) => throw new NotImplementedException();
    public bool HasWinCondition(EndCondition condition, bool checkPanels = false) => throw new NotImplementedException();
    public PanelWinCondition? FindWinConditionInPanel(EndCondition condition, int panel) => throw new NotImplementedException();
    public bool HasWinConditionInPanel(EndCondition condition, int panel) => throw new NotImplementedException();
    public static Condition? GetRackGoalCondition(List<Condition> list, EndCondition condition) => throw new NotImplementedException();
    public static Condition? GetConditionFromPanelCondition(PanelWinCondition? panelCondition) => throw new NotImplementedException();
    public static List<Condition> GetConditionsFromPanelConditions(List<PanelWinCondition> list) => throw new NotImplementedException();
    public RackFeature? GetFeature(EndCondition condition) => throw new NotImplementedException();
    public int GetGoalCount(EndCondition condition) => throw new NotImplementedException();
    public List<string> GetGoals() => throw new NotImplementedException();
    public int GetMoves() => throw new NotImplementedException();
    public int GetMovesRemaining() => throw new NotImplementedException();
    public int GetMaxMoves() => throw new NotImplementedException();
    public int GetOriginalMaxMoves() => throw new NotImplementedException();
    public int GetMove() => throw new NotImplementedException();
    public int GetMovesToWin() => throw new NotImplementedException();
    public int GetBonusMoves() => throw new NotImplementedException();
    public float GetProgress(int index) => throw new NotImplementedException();
    public float GetFraction() => throw new NotImplementedException();
    public int GetNumerator() => throw new NotImplementedException();
    public int GetDenominator() => throw new NotImplementedException();
    public float GetWinConditionData(out int currentCollected, out int maxCollectable, bool overrideIsOverCheck = false) => throw new NotImplementedException();
    public bool IsWinPending() => throw new NotImplementedException();

    public void Serialize(Dictionary<string, object?> dict) => throw new NotImplementedException();
    public void Deserialize(Dictionary<string, object?> dict) => throw new NotImplementedException();

    public void DevForceWin() => throw new NotImplementedException();
    public void DevForceLose() => throw new NotImplementedException();
    public void DevSetWin(bool skipEndBonus) => throw new NotImplementedException();
    public string DevGetSummary() => throw new NotImplementedException();
}
