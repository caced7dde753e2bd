using System.Collections;
using System.Globalization;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>Flowers that go from bed to bed of their group, one after each move, until they have all their petals.</summary>
public sealed class RackFeatureRainbowSwirl : RackFeature, IBringsPieces, IGivesGoal
{
    /// <summary>The beds by their step.</summary>
    public sealed record RainbowSwirlsDef(int id, SortedDictionary<int, Vector2> pathCoord, int totalLives);

    private const float UntilGone = 0.4f;
    private const float UntilThere = 0.2f;
    private const float CollectDelay = 1;

    private readonly List<RainbowSwirlsDef> rainbowSwirls = [];
    private readonly List<LevelFault> _faults = [];

    public static GoalKind Goal => new(RackWinLose.EndCondition.RainbowSwirls, -220, "RainbowSwirlsHud")
    {
        Text = "WinCondition_ClearRainbowSwirls", Keys = ["rainbow_swirls"], IsEndless = true,
    };
    public static PieceMakers Pieces =>
        new() { ["rainbowswirls"] = static r => RackPieceRainbowSwirl.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target) };

    public RackFeatureRainbowSwirl(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.RainbowSwirls);

    public override bool IsEnabled => rainbowSwirls.Count > 0;

    public override void Parse(RackScript script)
    {
        foreach (var name in script.Env.GetFields("rainbow_swirls"))
        {
            var key = $"rainbow_swirls.{name}";
            int.TryParse(script.Env.Get(key + ".lives"), NumberStyles.Integer, CultureInfo.InvariantCulture, out var lives);
            var beds = new SortedDictionary<int, Vector2>();
            foreach (var (sign, coord) in script.GetThings(key + ".position"))
                if (sign is >= '1' and <= '9' && !beds.TryAdd(sign - '0', coord))
                    _faults.Add(new LevelFault(key + ".position", $"step {sign} stands there twice"));
            rainbowSwirls.Add(new RainbowSwirlsDef(rainbowSwirls.Count + 1, beds, Math.Clamp(lives, 1, RackPieceRainbowSwirl.MostLives)));
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script) => _faults;

    /// <summary>One for each group, whose flower begins at step 1.</summary>
    public override int GetMostForGoal(RackScript script) => rainbowSwirls.Count(static group => group.pathCoord.ContainsKey(1));

    public override void SetupRack(Rack rack)
    {
        foreach (var group in rainbowSwirls)
            foreach (var (step, coord) in group.pathCoord)
            {
                if (PlacePiece(
                    rack, coord, RackPieceRainbowSwirl.ID, group.totalLives,
                    FindTarget(rack, RackPieceRainbowSwirl.ID, coord)) is not RackPieceRainbowSwirl swirl)
                    return;
                (swirl.rainbowGroupId, swirl.step, swirl.isMaster) = (group.id, step, step == 1);
            }
    }

    public override string GetScrollingTrigger() => RackPieceRainbowSwirl.ID;

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) =>
        AddPiecesToBounds(ref bounds, static piece => piece is RackPieceRainbowSwirl { IsVisibleFruit: true });

    /// <summary>Each flower takes one step, all at the same time.</summary>
    public IEnumerator MoveRainbowSwirls(List<RackPieceRainbowSwirl> swirls)
    {
        if (swirls.Exists(static swirl => swirl.RackTarget is { GoalComplete: true })) yield break;
        var moves = new List<CustomRoutine?>();
        foreach (var group in rainbowSwirls)
        {
            var beds = swirls.FindAll(swirl => swirl.rainbowGroupId == group.id && swirl is { FrostCount: 0, IsVisibleFruit: true });
            beds.Sort(static (a, b) => a.step.CompareTo(b.step));
            var master = beds.FindIndex(static swirl => swirl.CanSeekerTargetPiece());
            if (beds.Count > 1 && master >= 0) moves.Add(StartRoutine(swapSwirlPieces(beds[master], beds[(master + 1) % beds.Count])));
        }

        foreach (var move in moves) yield return move;
    }

    /// <summary>Flowers that have all their petals leave with their whole group.</summary>
    public void CollectFlavoredSwirls(RackAction? parentAction)
    {
        if (!rack.Exists()) return;
        var swirls = rack.PieceManager.RackPiecesList
            .Select(static piece => piece is RackPieceWhirlpool whirlpool && whirlpool.IsOnCurrentPanel() ? whirlpool.GetCapturedPiece() : piece)
            .OfType<RackPieceRainbowSwirl>().Where(static swirl => swirl.IsOnCurrentPanel()).ToList();
        var complete = swirls.Where(static swirl => swirl is { isMaster: true, Level: < 1 }).Select(static swirl => swirl.rainbowGroupId).ToHashSet();
        foreach (var swirl in swirls)
        {
            if (!complete.Contains(swirl.rainbowGroupId)) continue;
            if (swirl.isMaster) Credit(rack, swirl);
            while (swirl.FrostCount > 0) swirl.BreakFrostLayer();
            swirl.ClaimPiece(parentAction);
        }

        if (EndCondition == null || !rack.WinLose.Test(EndCondition)) return;
        foreach (var swirl in swirls)
            if (!complete.Contains(swirl.rainbowGroupId)) swirl.ClaimPiece(parentAction);
    }

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override bool IsDue => IsEnabled && !rack.HasGrownThisTurn;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        RackActionRainbowSwirls.QueueAction(rack, null, rack.PiecesOnPanel<RackPieceRainbowSwirl>());
        yield return rack.WaitWhileBusy();
        onComplete(rack.QueueNewMatches());
    }

    private static void Credit(Rack rack, RackPieceRainbowSwirl master)
    {
        rack.Notifications.RaiseAudio("RainbowSwirl_Land");
        if (rack.WinLose.FindWinCondition(RackWinLose.EndCondition.RainbowSwirls) is not { } condition) return;
        master.RackTarget = RackTarget.ForCondition(master._rack.RackDef, condition, master.GetID());
        master.FlyOff();
        master.PopDelay = CollectDelay;
        master.HideBase();
        rack.WinLose.IncrementCleared(RackWinLose.EndCondition.RainbowSwirls, 1);
    }

    private IEnumerator swapSwirlPieces(RackPieceRainbowSwirl master, RackPieceRainbowSwirl other)
    {
        rack.Notifications.RaiseAudio("RainbowSwirl_Come");
        master.ScaleSwirl(RackPieceRainbowSwirl.PieceScaleType.SHRINK);
        yield return new WaitForSeconds(UntilGone);
        rack.OrNull()?.DoSwapPieces(master, other, false, true);
        (master.step, other.step) = (other.step, master.step);
        rack.Notifications.RaiseAudio("RainbowSwirl_Leave");
        master.ScaleSwirl(RackPieceRainbowSwirl.PieceScaleType.APPEAR);
        yield return new WaitForSeconds(UntilThere);
    }
}
