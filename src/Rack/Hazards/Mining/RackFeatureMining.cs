namespace CoreRack;

/// <summary>Things to dig out from under earth. The earth that a board has scrolled past is cleared away.</summary>
public sealed class RackFeatureMining : RackFeature, IBringsPieces, IGivesGoal
{
    public sealed record RackDefMining(Vector2 coord, int count);

    /// <summary>Signs above it stand for rewards, those up to it for earth.</summary>
    private const int LastRockCount = 2;

    public static GoalKind Goal => new(RackWinLose.EndCondition.Mining, -140, "MiningHud")
    {
        Text = "WinCondition_ClearMining", Picture = "RackItem_Mine_Bear", Keys = ["mining"], IsOfWholeBoard = true,
    };
    public static PieceMakers Pieces => new()
    {
        ["mineRock"] = static r => RackPieceMineRock.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
        ["mineReward"] = static r => RackPieceMineReward.CreatePiece(r.Rack, r.X, r.Y, r.RequestedLevel, r.Target),
    };

    public RackFeatureMining(RackDef rackDef) : base(rackDef)
    {
        EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Mining);
        AutoScrollTrigger = true;
    }

    public List<RackDefMining> Mining { get; } = [];

    public override bool IsEnabled => Mining.Count > 0;

    public override void Parse(RackScript script)
    {
        foreach (var (sign, coord) in script.GetThings("mining", "1234")) Mining.Add(new RackDefMining(coord, sign - '0'));
    }

    public override int GetGoalCount() => Mining.Count(static def => def.count > LastRockCount);

    public override int GetMostForGoal(RackScript script) => GetGoalCount();

    public override void SetupRack(Rack rack)
    {
        StartingGoalCount = 0;
        foreach (var def in Mining)
        {
            var isReward = def.count > LastRockCount;
            var level = isReward ? def.count - LastRockCount : def.count;
            PlacePiece(rack, def.coord, isReward ? "mineReward" : "mineRock", level, isReward ? FindTarget(rack, "mineReward", def.coord) : null);
            if (isReward) EndCondition!.Total++;
            StartingGoalCount += level;
        }
    }

    public override int GetCurrentGoalCount() => SumOfPieces(Mining.Select(static def => def.coord), static piece => piece.isPieceMining ? piece.Level : 0);

    public override string GetScrollingTrigger() => "mining";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds) => AddPiecesToBounds(ref bounds, static piece => piece.isPieceMiningReward);

    public override void QueueScrollingActions()
    {
    }

    public override void QueuePostScrollingActions()
    {
        ClearMineRocks(false);
    }

    /// <summary>Whether the board has scrolled past a cell.</summary>
    public bool CheckPieceBounds(Vector2 coord) => rack.ScrollingWindow?.HasPassed(coord) != false;

    private void ClearMineRocks(bool visible)
    {
        foreach (var piece in rack.PieceManager.RackPiecesList.ToArray())
        {
            if (piece is not RackPieceMineRock rock || rack.IsCoordVisible((int)rock.Position.X, (int)rock.Position.Y) != visible) continue;
            if ((!visible && !CheckPieceBounds(rock.Position)) || !rack.IsCoordPlayable(rock.Position)) continue;
            rack.PieceManager.RemoveAndDestroyPiece(rock, "ClearMineRocks");
        }
    }
}
