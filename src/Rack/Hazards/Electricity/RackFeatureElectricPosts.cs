/*
 * Reads the posts from the level script, checks that the level has a fitting energy goal, places
 * the posts and starts discharges. Parse fills ElectricPosts and the loop flags, SetupRack turns
 * each entry into a piece, and Act queues the discharge on the feature's turn. With panels, each
 * has its own energy goal, and OnPanelChanged carries the charge over from one to the next.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Posts in up to three lines, numbered along each. When enough charge has been collected, a current runs from post to post.</summary>
public sealed class RackFeatureElectricPosts(RackDef rackDef) : RackFeature(rackDef), IBringsPieces
{
    public sealed record RackDefElectricPost(Vector2 coord, int postid);

    /// <summary>With less, what a discharge clears is enough for the next one, without end.</summary>
    private const int LeastCharge = 3;

    private static readonly string[] _keys = ["electricityA", "electricityB", "electricityC"];

    /// <summary>
    /// One flag for each key, so the index of a line is the same here, in _keys and in the colour
    /// part of a post's ID.
    /// </summary>
    private readonly bool[] LoopFlags = new bool[_keys.Length];

    public List<RackDefElectricPost> ElectricPosts { get; } = [];

    public static PieceMakers Pieces => new() { ["epost"] = static r => RackPieceElectricPost.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target) };

    public override bool IsEnabled => ElectricPosts.Count > 0;

    public override void Parse(RackScript script)
    {
        var taken = new HashSet<Vector2>();
        for (var line = 0; line < _keys.Length; line++)
        {
            // A missing or unreadable value means the line doesn't loop.
            LoopFlags[line] = bool.TryParse(script.Env.Get(_keys[line] + "_loop"), out var loops) && loops;
            foreach (var (sign, coord) in script.GetThings(_keys[line]))
            {
                // Only the signs 1 to 9 make a post. The set is shared by the three lines, so a
                // cell named twice keeps the post that was read first.
                if (sign is < '1' or > '9' || !taken.Add(coord)) continue;
                ElectricPosts.Add(new RackDefElectricPost(coord, RackPieceElectricPost.MakePostId(line, sign - '0')));
                _rackDef.ImmutableCells.Add(coord);
            }
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        if (!IsEnabled) yield break;
        // In a panel level each panel is held against its own colours and goals, including panels
        // on which no post stands.
        for (var panel = 0; panel < _rackDef.PanelCount; panel++)
        {
            var colors = _rackDef.IsPanelLevel ? _rackDef.PanelColorSets[panel] : _rackDef.ColorSet;
            var targets = _rackDef.IsPanelLevel ? _rackDef.TargetManager.PanelTargetDefs[panel] : _rackDef.TargetManager.TargetDefs;
            var energy = targets.Find(target => colors.GetPieceIDOverride(target._typeIndex) == "energy");
            // A missing goal fails this pattern too and is reported under the first key, having no
            // name of its own.
            if (energy is not { _goal: >= LeastCharge, _isWinCondition: false })
                yield return new LevelFault(
                    energy == null ? _keys[0] : $"target.{energy._name}.goal",
                    $"posts want a goal that collects energy, at least {LeastCharge}, and that is no win condition");
        }
    }

    public override void SetupRack(Rack rack)
    {
        // The post's ID travels in the level argument, and the piece maker passes it on to
        // CreatePiece.
        foreach (var def in ElectricPosts) PlacePiece(rack, def.coord, "epost", def.postid);
    }

    public override void Initialize() => rack.Notifications.PanelChanged += OnPanelChanged;

    public override void Unload() => rack.Notifications.PanelChanged -= OnPanelChanged;

    /// <summary>The last post leads back to the first.</summary>
    public bool ShouldLoop(int line) => line >= 0 && line < LoopFlags.Length && LoopFlags[line];

    /// <summary>
    /// Null without panel goals, for a panel out of range, such as the one before the first, or
    /// when the panel has no energy goal.
    /// </summary>
    public RackTarget? GetPanelTarget(int panel) => rack.OrNull()?.PanelTargets is { } targets && panel >= 0 && panel < targets.Count
        ? targets[panel].Find(target => _rackDef.PanelColorSets[panel].GetPieceIDOverride(target.FoodIndex) == "energy")
        : null;

    public override FeatureTurn Turn => FeatureTurn.Always;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        // Only a discharge makes this wait: the board must come to rest before new matches are
        // looked for. Without one, onComplete is called with false straight away.
        var isPowered = RackActionElectricPost.QueueActions(rack, null);
        if (isPowered)
        {
            yield return rack.WaitWhileBusy();
            rack.QueueNewMatches();
        }

        onComplete(isPowered);
    }

    /// <summary>What was collected on the last panel goes along.</summary>
    private void OnPanelChanged()
    {
        if (!IsEnabled || GetPanelTarget(_rackDef.CurrentPanel - 1) is not { } last || GetPanelTarget(_rackDef.CurrentPanel) is not { } target) return;
        // The new goal must be filled before the old one is emptied, because both steps read the
        // old count. With 5 collected, the new goal gets 5 and the old one drops to 0.
        target.Collect(last.CollectedCount);
        last.Collect(-last.CollectedCount);
        rack.Notifications.RaiseGoalCollected(target);
    }
}
