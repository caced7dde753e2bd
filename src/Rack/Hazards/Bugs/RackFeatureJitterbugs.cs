using System.Collections;

namespace CoreRack;

/// <summary>Bugs that sit on fruit and fly on after each move. Clearing the fruit below gets rid of one.</summary>
public sealed class RackFeatureJitterbugs : RackFeature, IGivesGoal
{
    public sealed record RackDefJitterbug(int MaxCount, int MinCount, int Chance, int Total);

    public const float Interval = 0.1f;

    private const int DEFAULT_TOTAL_BUGS = 1000;
    public const float FlightSeconds = 1;

    private readonly List<Vector2> paintedJitterbugs = [];
    private readonly HashSet<Vector2> _bugs = [];
    private bool _hasBegun;
    private int _movingCount;

    public static GoalKind Goal => new(RackWinLose.EndCondition.Bugs, -100, "BugHud") { Text = "WinCondition_CollectBugs", Keys = ["bugs"], IsEndless = true };

    public RackFeatureJitterbugs(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Bugs);

    /// <summary>One for each panel.</summary>
    public List<RackDefJitterbug> JitterbugsInfo { get; } = [];

    public override bool IsEnabled => JitterbugsInfo.Exists(static panel => panel is { Chance: > 0, Total: > 0 });

    public bool BugsMoving => _movingCount > 0;

    public override void Parse(RackScript script)
    {
        for (var panel = 0; panel < _rackDef.PanelCount; panel++)
        {
            int Number(string key, int usual = 0) => script.Env.GetInt(script.PanelKey(key, panel), usual);
            JitterbugsInfo.Add(new RackDefJitterbug(Number("bugs_max"), Number("bugs_min"), Number("bugs_chance"), Number("bugs_total", DEFAULT_TOTAL_BUGS)));
        }
    }

    public override int GetMostForGoal(RackScript script) =>
        JitterbugsInfo.Sum(panel => panel is { Chance: > 0, MaxCount: > 0 } ? Math.Max(panel.Total, paintedJitterbugs.Count) : paintedJitterbugs.Count);

    public override void Initialize() => rack.Notifications.PanelChanged += OnPanelChanged;

    public override void Unload()
    {
        rack.Notifications.PanelChanged -= OnPanelChanged;
        StopAllRoutines();
        _bugs.Clear();
        _movingCount = 0;
        _hasBegun = false;
    }

    /// <summary>The level has one there from the beginning.</summary>
    public void AddJitterbug(Vector2 coord) => paintedJitterbugs.Add(coord);

    public override void Begin()
    {
        if (!IsEnabled) return;
        _hasBegun = true;
        foreach (var coord in paintedJitterbugs)
            if (rack.GetPiece(coord) is { FrostCount: 0 } piece && (piece.isPieceFruitOnly || piece.isPieceHay)) AddBug(coord, coord, 0);
        OnPanelChanged();
    }

    public List<Vector2> GetBugs(int panel) =>
        _bugs.Where(coord => _rackDef.GetPanelIndexFromPosition(coord) == panel).OrderBy(static coord => coord.Y).ThenBy(static coord => coord.X).ToList();

    /// <summary>It sits on the piece at the end from now on, and flies there from the start.</summary>
    public void AddBug(Vector2 start, Vector2 end, float delay)
    {
        if (!_hasBegun || rack.OrNull()?.GetPiece(end) is not { } piece) return;
        _bugs.Add(end);
        piece.IsJitterbug = true;
        rack.Signs.RaiseBugCame(start, end, delay);
        if (start != end) StartRoutine(Fly(delay));
    }

    /// <summary>All at once: one may go where another leaves. The pieces know for themselves whether they carry one.</summary>
    public void MoveBugs(IEnumerable<(Vector2 From, Vector2 To)> moves, float interval)
    {
        var moving = moves.Where(move => _bugs.Remove(move.From)).ToList();
        foreach (var (_, to) in moving) _bugs.Add(to);
        rack.Signs.RaiseBugsMoved(moving, interval);
        for (var i = 0; i < moving.Count; i++) StartRoutine(Fly(i * interval));
    }

    public void KillBug(Vector2 coord)
    {
        if (_bugs.Remove(coord)) rack.Signs.RaiseBugDied(coord);
    }

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        RackActionJitterbugs.QueueAction(rack, null);
        yield return rack.WaitWhileBusy();
        onComplete(rack.QueueNewMatches());
    }

    private void OnPanelChanged()
    {
        if (EndCondition is { _value: > 0 } condition) condition.Total = condition._value;
    }

    /// <summary>The board waits until all have landed.</summary>
    private IEnumerator Fly(float delay)
    {
        _movingCount++;
        try
        {
            if (delay > 0) yield return new WaitForSeconds(delay);
            rack.Notifications.RaiseAudio("BugLaunch");
            var duration = rack.IsSimulating ? Interval : FlightSeconds;
            for (var time = 0f; time < duration; time += Time.deltaTime) yield return null;
            rack.Notifications.RaiseAudio("BugLand");
        }
        finally
        {
            _movingCount--;
        }
    }
}
