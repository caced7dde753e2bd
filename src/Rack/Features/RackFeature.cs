using System.Collections;

namespace CoreRack;

/// <summary>
/// One mechanic of the board. Every level has one instance of each, used or not. It reads its own keys of the level's
/// script, places its things while the board is built, and answers the board's calls during play.
/// </summary>
public abstract class RackFeature(RackDef rackDef) : RackRoutineHelper
{
    protected readonly RackDef _rackDef = rackDef;

    /// <summary>The board on which its level is played; none before one begins.</summary>
    protected Rack rack => _rackDef.Rack!;

    /// <summary>It steers the scrolling of a large board by itself.</summary>
    public bool AutoScrollTrigger { get; set; }

    /// <summary>The condition of the level that it feeds.</summary>
    public RackWinLose.Condition? EndCondition { get; set; }

    public virtual bool IsEnabled => true;

    /// <summary>When it acts by itself: after the others, unless the board's order of steps (Rack.FeatureSteps) names it.</summary>
    public virtual FeatureTurn Turn => FeatureTurn.None;

    /// <summary>Now that it is its turn, there is something to do.</summary>
    public virtual bool IsDue => IsEnabled;

    /// <summary>How many things to collect the board began with.</summary>
    public virtual int StartingGoalCount { get; set; }

    public bool HasWinCondition => EndCondition != null && _rackDef.WinLose.HasWinCondition(EndCondition._condition, true);

    public bool IsAnIncompleteWinCondition => HasWinCondition && !_rackDef.WinLose.Test(EndCondition);

    /// <summary>The size, rules and conditions of the level are known; there is no board yet.</summary>
    public virtual void Parse(RackScript script) { }

    /// <summary>What the script asks of it and nobody could play. Only levels that are being checked are asked.</summary>
    public virtual IEnumerable<LevelFault> FindFaults(RackScript script) => [];

    /// <summary>What it does in its turn. It says whether all features must have another look at the board.</summary>
    public virtual IEnumerator Act(Action<bool> onComplete)
    {
        yield break;
    }

    /// <summary>
    /// How many things its goal asks for when the script gives no number. The sheet before the level shows it, so it is known without a board.
    /// </summary>
    public virtual int GetGoalCount() => 0;

    /// <summary>The same for one panel of several; only who counts on each by itself knows more.</summary>
    public virtual int GetGoalCount(int panel) => GetGoalCount();

    /// <summary>As many can ever be collected for its goal. Only levels that are being checked are asked.</summary>
    public virtual int GetMostForGoal(RackScript script) => int.MaxValue;

    /// <summary>The same for a goal that collects pieces of a kind.</summary>
    public virtual int GetMostOf(string className) => int.MaxValue;

    /// <summary>The cells stand, and on them only the fruit that the level fixes.</summary>
    public virtual void SetupRack(Rack rack) { }

    /// <summary>Every cell has its piece.</summary>
    public virtual void LateSetupRack(Rack rack) { }

    /// <summary>The board is complete.</summary>
    public virtual void PostSetupRack(Rack rack) { }

    /// <summary>The board can be seen: what isn't there from the first moment comes now.</summary>
    public virtual void Begin() { }

    public virtual void PostPanelResetSetup() { }

    /// <summary>A board begins: what belongs to one attempt starts anew, and events are heard from now on. There are no cells yet.</summary>
    public virtual void Initialize() { }

    /// <summary>Called before each <see cref="Initialize"/> and when the board goes.</summary>
    public virtual void Unload() { }

    /// <summary>The word by which a script lets this feature steer the scrolling.</summary>
    public virtual string? GetScrollingTrigger() => null;

    public virtual void ProcessScrollingBounds(ref ScrollingBounds bounds) { }

    public virtual void QueueScrollingActions() { }

    public virtual void QueuePostScrollingActions() { }

    public virtual int GetCurrentGoalCount() => 0;

    public virtual string GetFeatureName() => GetType().Name;

    public virtual ObjectiveType GetGoalType() => ObjectiveType.Sub;

    /// <summary>Puts a piece without a colour on a cell, in the place of what stands there.</summary>
    protected static RackPiece? PlacePiece(Rack rack, Vector2 coord, string className, int level = 0, RackTarget? target = null) =>
        rack.MakeRackPiece(coord, target, className, level, true, RackPiece.SpecialType.NA, -1, 0);

    /// <summary>Turns a fruit into a special of its colour; its frost stays. Other pieces are left alone.</summary>
    protected static void ReplaceFruit(Rack rack, Vector2 coord, RackPiece.SpecialType type, int level = 0)
    {
        if (rack.GetPiece(coord) is not { isPieceFruit: true, FrostCount: var frost } fruit) return;
        if (rack.MakeRackPiece(coord, null, "", level, true, type, fruit.FoodIndex, 0) is { } piece) piece.FrostCount = frost;
    }

    /// <summary>The goal for which such pieces count at that place.</summary>
    protected RackTarget? FindTarget(Rack rack, string className, Vector2 coord) => rack.GetTarget(className, _rackDef.GetCurrentRackTargets(coord));

    protected int SumOfPieces(IEnumerable<Vector2> coords, Func<RackPiece, int> count)
    {
        if (!rack.Exists()) return 0;
        var sum = 0;
        foreach (var coord in coords)
            if (rack.GetPiece(coord) is { } piece) sum += count(piece);
        return sum;
    }

    /// <summary>What still stands on the board must be scrolled to.</summary>
    protected void AddPiecesToBounds(ref ScrollingBounds bounds, Predicate<RackPiece> counts)
    {
        if (!rack.Exists()) return;
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece != null && counts(piece)) bounds.Add(piece.Position);
    }
}
