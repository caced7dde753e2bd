/*
 * Reads the movers of a level, checks them and puts them on the board. Parse makes one definition
 * for each panel, so the place in the list is the panel's number. SetupRack creates a piece for
 * each valid definition and hands the definition over with FinishInit; for a saved game, Resume
 * finds the definition that fits a piece already standing. FindFaults tells the level's maker
 * about cells that do not add up and ways that lead nowhere.
 */
namespace CoreRack;

/// <summary>One large piece on each panel, which is pushed in one direction, to its place or over the edge.</summary>
public sealed class RackFeatureBigMover : RackFeature, IBringsPieces, IGivesGoal
{
    /// <summary>The first cell is the one at which it is placed; without places to reach, it goes on to the edge.</summary>
    public sealed record RackDefMover(List<Vector2> coords, List<Vector2> targetCoords)
    {
        public Vector2 direction { get; set; }
        public int requiredAmountOfCoords { get; init; }
        public int breakPieceRequirement { get; init; }
        public bool destroyOnReached { get; init; }
        public bool shouldHighlightCoords { get; init; }
        public string overrideTemplatePath { get; init; } = "";
        public RackPieceBigMover? mover { get; set; }

        /// <summary>
        /// With 4 cells required, 4 starts with 0 or 4 places are valid, and 4 starts with 3 places
        /// are not.
        /// </summary>
        public bool IsValid => coords.Count > 0 && coords.Count == requiredAmountOfCoords && (targetCoords.Count == 0 || targetCoords.Count == coords.Count);
    }

    private const int UsualSize = 4;

    private readonly List<RackDefMover> moverDef = [];

    public static GoalKind Goal => new(RackWinLose.EndCondition.BigMover, -230, "BigMoverHud") { Keys = ["bigMover"] };
    public static PieceMakers Pieces => new() { ["bigMover"] = static r => RackPieceBigMover.CreatePiece(r.Rack, r.X, r.Y, r.Target) };

    public RackFeatureBigMover(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.BigMover);

    /// <summary>
    /// Stays false until SetupRack or Resume has given the current panel its piece.
    /// </summary>
    public override bool IsEnabled => GetCurrentPanelMover() != null;

    public RackPieceBigMover? GetCurrentPanelMover() => _rackDef.CurrentPanel < moverDef.Count ? moverDef[_rackDef.CurrentPanel].mover : null;

    public override void Parse(RackScript script)
    {
        for (var panel = 0; panel < _rackDef.PanelCount; panel++)
        {
            // A negative number falls back to the usual one: -3 cells become 4, while 0 is kept.
            int Number(string key, int usual) => script.Env.GetInt(script.PanelKey(key, panel), usual) is >= 0 and var number ? number : usual;
            bool Flag(string key, string usual) =>
                string.Equals(script.Env.Get(script.PanelKey(key, panel), usual), "true", StringComparison.OrdinalIgnoreCase);
            // Added even for a panel without a mover, or the list would no longer match the panel
            // numbers.
            moverDef.Add(new RackDefMover([], [])
            {
                requiredAmountOfCoords = Number("bigMoverCoordCount", UsualSize),
                breakPieceRequirement = Number("bigMoverBreakCount", 1),
                destroyOnReached = Flag("bigMoverDestroyOnReached", "true"),
                shouldHighlightCoords = Flag("bigMoverHighlightCoords", "false"),
                overrideTemplatePath = script.Env.Get(script.PanelKey("bigMoverPrefab", panel)),
            });
        }

        foreach (var (sign, coord) in script.GetMarks("bigMover", "<>^vVeE"))
        {
            if (moverDef.ElementAtOrDefault(_rackDef.GetPanelIndexFromPosition(coord)) is not { } mover) continue;
            if (sign is 'e' or 'E') mover.targetCoords.Add(coord);
            else if (FindDirection(sign) is { } direction)
            {
                // The first sign sets the direction and the anchor cell. Later signs add cells and
                // do not turn it: '>' followed by '^' still goes right.
                if (mover.coords.Count == 0) mover.direction = direction;
                mover.coords.Add(coord);
            }
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        foreach (var (sign, coord) in script.GetMarks("frost").ToArray())
            if (char.IsAsciiDigit(sign) && moverDef.Exists(mover => mover.coords.Contains(coord)))
                yield return new LevelFault("frost", "nothing freezes a big mover: leave its cells without ice");
        // A panel without any marks is no fault. CanArrive is asked after IsValid, because with
        // neither cells nor places its loop would not end.
        foreach (var mover in moverDef)
            if (mover.coords.Count + mover.targetCoords.Count > 0 && !mover.IsValid)
                yield return new LevelFault(
                    "bigMover",
                    $"it takes {mover.requiredAmountOfCoords} cells, and as many places to go to, or none: here are {mover.coords.Count} and {mover.targetCoords.Count}");
            else if (mover.IsValid && !CanArrive(mover))
                yield return LevelFault.ForMaker(
                    "bigMover", "it never gets to its end: the way leads straight on, for a cell or more, and bigMoverBreakCount is 1 or more");
    }

    /// <summary>All of it goes the same way: to its places, or until its front looks over the edge.</summary>
    private bool CanArrive(RackDefMover mover)
    {
        if (mover.breakPieceRequirement < 1) return false; // it pushes through nothing
        for (var cells = mover.coords; ;)
        {
            var next = cells.ConvertAll(coord => coord + mover.direction);
            // The front alone: two by two cells at x 0 and 1, going right, have the two cells at x
            // 2 ahead.
            var ahead = next.Except(cells).ToList();
            // At a hole the way is over. That is a good end if there are no places to reach, the
            // whole front is at holes, and at least one step was made; the list is still the same
            // object as mover.coords in the first round, which rules out a start at the edge.
            if (ahead.Exists(_rackDef.IsHole)) return mover.targetCoords.Count == 0 && cells != mover.coords && ahead.TrueForAll(_rackDef.IsHole);
            cells = next;
            if (mover.targetCoords.Count > 0 && cells.TrueForAll(mover.targetCoords.Contains)) return true;
        }
    }

    /// <summary>
    /// One goal for the level, on however many panels movers stand.
    /// </summary>
    public override int GetGoalCount() => moverDef.Exists(static mover => mover.IsValid) ? 1 : 0;

    public override void SetupRack(Rack rack)
    {
        foreach (var definition in moverDef)
        {
            definition.mover = definition.IsValid ? PlacePiece(rack, definition.coords[0], RackPieceBigMover.ID) as RackPieceBigMover : null;
            if (definition.mover == null) continue;
            // Only now does the piece learn its direction and its other cells. The total is set
            // and not added to, so movers on two panels still make 1.
            definition.mover.FinishInit(definition);
            (EndCondition!.Total, EndCondition._value) = (1, 1);
        }
    }

    /// <summary>A mover of a saved game goes on along the way on which it stands.</summary>
    public void Resume(RackPieceBigMover mover)
    {
        // The way walked must lie along the direction. From (2, 3) going right, a mover at (5, 3)
        // has walked (3, 0), and its projection is the same; at (5, 4) it is (3, 1) against (3,
        // 0), which does not fit.
        var own = moverDef.FirstOrDefault(definition =>
            definition.IsValid && mover.Position - definition.coords[0] is var way && Vector2.Dot(way, definition.direction) * definition.direction == way);
        if (own == null) return;
        own.mover = mover;
        mover.FinishInit(own);
    }

    private static Vector2? FindDirection(char sign) => sign switch
    {
        '<' => -Vector2.UnitX,
        '>' => Vector2.UnitX,
        'v' or 'V' => -Vector2.UnitY,
        '^' => Vector2.UnitY,
        _ => null,
    };
}
