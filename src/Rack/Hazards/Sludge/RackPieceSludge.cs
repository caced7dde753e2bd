namespace CoreRack;

/// <summary>One hit clears it. After a turn in which none was cleared, one of them swallows a neighbour.</summary>
public sealed class RackPieceSludge : RackPiece
{
    /// <summary>How it looks, in the order of its pictures.</summary>
    private enum Mood
    {
        Bored = 0,
        Young = 1,
        Swelling = 2,
        Hit = 3,
    }

    private const string ClassNameOfSludge = "sludge";
    private const float PopDelayOfObstacle = 0.01f;
    private const float InFront = -1.6f;

    /// <summary>So long one sees what it has swallowed.</summary>
    private const float SwallowSeconds = 0.45f;

    private static readonly Vector2[] _neighbors = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    private static Template? _template;

    public static RackPieceSludge CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var sludge = new RackPieceSludge { _rack = rack };
        sludge.Init(x, y, target);
        return sludge;
    }

    public override HitBy HitBy => HitBy.Shovel | HitBy.Paint | HitBy.Beams | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.HoldsBelts;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.HazardLevel9;

    public override string GetID() => ClassNameOfSludge;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ClassNameOfSludge;
        FoodIndex = -1;
        _isCascadable = _isSwappable = false;
        DisablePopAdjacent();
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureSludge>();
        if (Feature is RackFeatureSludge feature) feature.HasCome = true;
        LoadLook("Sludge", ref _template);
    }

    public override bool CanSelect() => false;

    public override bool IsHazard() => true;

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered) => Trigger(parentAction, false);

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (WasTriggered) return;
        if (FrostCount < 1)
        {
            IsPopAdjacentTriggerEnabled = false;
            _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Sludge, 1);
            _rack.SludgeClearedThisTurn = true;
            _rack.Notifications.RaiseAudio("SludgeCleared");
            _rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Sludge, Position);
            PopDelay = PopDelayOfObstacle;
            Show(Mood.Hit);
        }

        base.Trigger(parentAction, isDragChain);
        ClaimPiece(parentAction);
    }

    /// <summary>A turn that used a move is over.</summary>
    public static void OnEndOfTurn(Rack rack)
    {
        if (!rack.Exists() || rack.RackDef.GetFeature<RackFeatureSludge>() is not { HasCome: true }) return;
        var all = rack.PieceManager.GetPiecesOfType<RackPieceSludge>(false);
        foreach (var sludge in all) sludge.Show(Mood.Bored);
        if (all.Count > 0 && !rack.SludgeClearedThisTurn) Spread(rack);
        rack.SludgeClearedThisTurn = false;
    }

    private static void Spread(Rack rack)
    {
        var sludge = rack.PieceManager.GetPiecesOfType<RackPieceSludge>(true);
        rack.Shuffle(sludge);
        foreach (var takesSpecials in (ReadOnlySpan<bool>)[false, true])
            foreach (var piece in sludge)
            {
                if (piece.GetTargets(takesSpecials) is not { Count: > 0 } targets) continue;
                Swallow(rack, piece, targets[rack.RandomInt(targets.Count)]);
                return;
            }
    }

    private static void Swallow(Rack rack, RackPieceSludge from, RackPiece victim)
    {
        rack.PieceManager.RemovePiece(victim, "");
        var grown = rack.MakeRackPiece(victim.Position, null, ClassNameOfSludge, 0, true, SpecialType.NA, -1, 0)!;
        rack.Show(grown, InFront);
        from.Show(Mood.Swelling);
        (grown as RackPieceSludge)?.Show(Mood.Young);
        rack.Signs.RaiseSludgeGrew(from.Position, grown);
        victim.Destroy(SwallowSeconds);
        if (rack.WinLose.GetEndCondition(RackWinLose.EndCondition.Sludge) is not { } goal) return;
        goal.Total++;
        rack.Notifications.RaiseEndConditionChanged(goal);
    }

    private void Show(Mood mood) => ShowState((int)mood);

    /// <summary>Near the upper edge of what is seen it only runs downwards.</summary>
    private List<RackPiece> GetTargets(bool takesSpecials)
    {
        var found = new List<RackPiece>();
        if (_rack.SludgeIgnoreList.Contains(Position)) return found;
        var (top, bottom) = (_rack.RackVisibleTopRowIndex, _rack.RackVisibleBottomRowIndex);
        foreach (var offset in _neighbors)
        {
            var place = Position + offset;
            if (place.Y < bottom || place.Y > top || _rack.GetPiece(place) is not { FrostCount: 0, _blockSplitters: false } piece || !piece.IsThere) continue;
            if (Position.Y >= top - 1 ? offset != -Vector2.UnitY : place.Y >= top - 1) continue;
            var isFood = takesSpecials ? piece.isPieceFruit : piece is { isPieceFruitOnly: true, HasSplitter: false } || piece.Has(HitBy.Sludge);
            if (isFood || piece.isPieceColorize) found.Add(piece);
        }

        return found;
    }
}
