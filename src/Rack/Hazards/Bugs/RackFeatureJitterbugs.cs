using System.Collections;

namespace CoreRack;

/// <summary>Bugs that sit on fruit and fly on after each move. Clearing the fruit below gets rid of one.</summary>
public sealed class RackFeatureJitterbugs : RackFeature
{
    public sealed record RackDefJitterbug(int MaxCount, int MinCount, int Chance, int Total);

    public const float Interval = 0.1f;

    private const string BugPath = "RackArt/RackItem_Jitterbug";
    private const int DEFAULT_TOTAL_BUGS = 1000;
    private const float Depth = -14;
    private const float FlightSeconds = 1;
    private const float FallSeconds = 2;
    private const float FallSpeed = 25;

    private readonly List<Vector2> paintedJitterbugs = [];
    private readonly Dictionary<Vector2, SceneObject> _bugs = [];
    private SceneObject? _bugContainer;
    private int _movingCount;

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

    public override void Initialize() => rack.Notifications.PanelChanged += OnPanelChanged;

    public override void Unload()
    {
        rack.Notifications.PanelChanged -= OnPanelChanged;
        StopAllRoutines();
        _bugs.Clear();
        _movingCount = 0;
        if (_bugContainer.Exists()) _bugContainer.Destroy();
        _bugContainer = null;
    }

    /// <summary>The level has one there from the beginning.</summary>
    public void AddJitterbug(Vector2 coord) => paintedJitterbugs.Add(coord);

    public void PopulateRack()
    {
        if (rack.RackView.OrNull() is not { } view || !IsEnabled) return;
        _bugContainer = view.BackgroundObject.AddChild("Jitterbugs");
        foreach (var coord in paintedJitterbugs)
            if (view.Rack.GetPiece(coord) is { FrostCount: 0 } piece && (piece.isPieceFruitOnly || piece.isPieceHay)) AddBug(coord, coord, 0);
        OnPanelChanged();
    }

    public List<Vector2> GetBugs(int panel) => _bugs.Keys.Where(coord => _rackDef.GetPanelIndexFromPosition(coord) == panel).OrderBy(static coord => coord.Y).ThenBy(static coord => coord.X).ToList();

    /// <summary>It sits on the piece at the end from now on, and flies there from the start.</summary>
    public void AddBug(Vector2 start, Vector2 end, float delay)
    {
        if (!_bugContainer.Exists() || rack.OrNull()?.GetPiece(end) is not { } piece) return;
        var bug = rack.DisableGraphics ? new SceneObject("RackItem_Jitterbug", _bugContainer) : Templates.Find(BugPath)!.Copy(_bugContainer);
        bug.LocalPosition = new Vector3(start, Depth);
        _bugs[end] = bug;
        piece.IsJitterbug = true;
        if (start != end) StartRoutine(Fly(bug, start, end, delay));
    }

    /// <summary>All at once: one may go where another leaves. The pieces know for themselves whether they carry one.</summary>
    public void MoveBugs(IEnumerable<(Vector2 From, Vector2 To)> moves, float interval)
    {
        var moving = new List<(SceneObject Bug, Vector2 From, Vector2 To)>();
        foreach (var (from, to) in moves)
            if (_bugs.Remove(from, out var bug)) moving.Add((bug, from, to));
        for (var i = 0; i < moving.Count; i++)
        {
            var (bug, from, to) = moving[i];
            _bugs[to] = bug;
            StartRoutine(Fly(bug, from, to, i * interval));
        }
    }

    public void KillBug(Vector2 coord)
    {
        if (_bugs.Remove(coord, out var bug)) StartRoutine(FallDie(bug));
    }

    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) =>
        CoreRackUtilityLibrary.UpdateVisibleTiles(_bugs, bottomRow, topRow, leftColumn, rightColumn);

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

    /// <summary>Out and in again along a spiral.</summary>
    private IEnumerator Fly(SceneObject bug, Vector2 start, Vector2 end, float delay)
    {
        _movingCount++;
        try
        {
            if (delay > 0) yield return new WaitForSeconds(delay);
            rack.Notifications.RaiseAudio("BugLaunch");
            SetTrigger(bug, "fly");
            var duration = rack.IsSimulating ? Interval : FlightSeconds;
            var way = start - end;
            var startAngle = MathF.Atan2(way.Y, way.X);
            for (var time = 0f; time < duration && bug.Exists(); time += Time.deltaTime)
            {
                var left = 1 - time / duration;
                var angle = startAngle + MathF.Tau * (1 - left * left);
                bug.LocalPosition = new Vector3(end + way.Length() * left * left * new Vector2(MathF.Cos(angle), MathF.Sin(angle)), Depth);
                yield return null;
            }

            if (!bug.Exists()) yield break;
            bug.LocalPosition = new Vector3(end, Depth);
            SetTrigger(bug, "land");
            rack.Notifications.RaiseAudio("BugLand");
        }
        finally
        {
            _movingCount--;
        }
    }

    private IEnumerator FallDie(SceneObject bug)
    {
        SetTrigger(bug, "die");
        var velocity = new Vector2(Random.Shared.NextSingle() * 10 - 5, 10);
        for (var time = 0f; time < FallSeconds && bug.Exists(); time += Time.deltaTime)
        {
            velocity.Y -= FallSpeed * Time.deltaTime;
            bug.LocalPosition += new Vector3(velocity * Time.deltaTime, 0);
            yield return null;
        }

        if (bug.Exists()) bug.Destroy();
    }

    private void SetTrigger(SceneObject bug, string trigger)
    {
        if (!rack.IsSimulating && bug.Get<Animator>() is { } animator) animator.SetTrigger(trigger);
    }
}
