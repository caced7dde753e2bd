using System.Collections;

namespace CoreRack;

/// <summary>Every bug flies to another fruit, and new ones come in. They like fruit best that the player couldn't clear with his next move.</summary>
public sealed class RackActionJitterbugs : RackActionBaseFruitUtil
{
    private const float SPAWN_OFFSET = 9;
    private const int PRIORITY_QUEUE_CHANCE = 80;

    private RackAnalyze? _analyze;

    public static RackActionJitterbugs? QueueAction(Rack rack, RackAction? parent) => rack.OrNull()?.ActionManager.QueueAction<RackActionJitterbugs>(parent);

    private RackAnalyze Analyze => _analyze ??= new RackAnalyze(rack);

    protected override IEnumerator DoAction()
    {
        if (rack.RackDef.GetFeature<RackFeatureJitterbugs>() is { IsEnabled: true } feature)
        {
            var bugs = feature.GetBugs(rack.RackDef.CurrentPanel);
            var targets = CreatePriorityQueue(bugs);
            var moves = new List<(Vector2 From, Vector2 To)>();
            foreach (var bug in bugs)
                if (targets.TryDequeue(out var target)) moves.Add((bug, target));
            foreach (var (from, _) in moves) SetJitterbugFlag(from, false);
            foreach (var (_, to) in moves) SetJitterbugFlag(to, true);
            feature.MoveBugs(moves, RackFeatureJitterbugs.Interval);
            BringNewOnes(feature, targets, bugs.Count, moves.Count);
            while (feature.BugsMoving) yield return null;
        }

        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, false));
        OnActionComplete();
    }

    /// <summary>Where there are too few, the first comes for certain.</summary>
    private void BringNewOnes(RackFeatureJitterbugs feature, Queue<Vector2> targets, int count, int flying)
    {
        var limits = feature.JitterbugsInfo[rack.RackDef.CurrentPanel];
        var left = limits.Total - feature.EndCondition!.Cleared - count;
        var isForced = count < limits.MinCount;
        for (var attempts = Math.Max(1, limits.MinCount - count); attempts > 0 && count < limits.MaxCount && left > 0 && targets.Count > 0; attempts--)
        {
            if (!isForced && rack.RandomInt(100) > limits.Chance) continue;
            var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
            feature.AddBug(new Vector2(cos, sin) * SPAWN_OFFSET, targets.Dequeue(), ++flying * RackFeatureJitterbugs.Interval);
            count++;
            left--;
            isForced = false;
        }
    }

    private Queue<Vector2> CreatePriorityQueue(List<Vector2> bugs)
    {
        Analyze.FindAllPotentialMovesOnRack(0, rack.RackDef.CurrentPanel);
        var moved = (Analyze.PotentialMoves ?? []).SelectMany(static move => move._motion).ToHashSet();
        List<Vector2> first = [], last = [];
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece is not { FrostCount: 0 } || !piece.IsOnCurrentPanel() || bugs.Contains(piece.Position)) continue;
            if (!piece.isPieceFruitOnly && piece is not RackPieceColorize { WasColorized: true }) continue;
            (moved.Contains(piece.Position) || rack.RandomInt(100) >= PRIORITY_QUEUE_CHANCE ? last : first).Add(piece.Position);
        }

        rack.Shuffle(first);
        rack.Shuffle(last);
        return new Queue<Vector2>(first.Concat(last));
    }

    private void SetJitterbugFlag(Vector2 coord, bool isOn)
    {
        var piece = rack.GetPiece(coord);
        if (piece is RackPieceWhirlpool whirlpool) piece = whirlpool.GetCapturedPiece();
        if (piece != null) piece.IsJitterbug = isOn;
    }
}
