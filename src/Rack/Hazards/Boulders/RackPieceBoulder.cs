namespace CoreRack;

/// <summary>
/// One cell of a boulder, with a gem in it. A match of its colour beside the boulder puts out the nearest gem of that colour; when none burns any more,
/// the whole boulder bursts. One of its cells is the master, which knows them all.
/// </summary>
public sealed class RackPieceBoulder : RackPiece
{
    public const string ID = "boulder";

    private const float BoulderV2DestroyDelay = 1;

    private static Template? _template;

    private static readonly string[] _fruitNames = ["Red", "Orange", "Yellow", "Green", "Blue", "Violet"];

    private int _colorTriggeredWith = -1;

    /// <summary>Which boulder of the level it belongs to.</summary>
    public int BoulderId { get; private set; }

    /// <summary>The colour of its gem; -1 for none.</summary>
    public int BoulderColorIndex { get; private set; } = -1;

    public bool IsMaster { get; set; }
    public RackPieceBoulder? Master { get; private set; }

    /// <summary>On the master every cell with its place, itself included, in the order in which they joined.</summary>
    public OrderedDictionary<RackPieceBoulder, int> pieces { get; } = [];

    /// <summary>Its gem is out.</summary>
    public bool IsCleared { get; private set; }

    /// <summary>No other gem is left: the stone won't hold much longer.</summary>
    public bool IsLast => Master?.GetNonClearedSlaves() is [var last] && last == this;

    public static RackPieceBoulder CreatePiece(Rack rack, int x, int y, int level, RackTarget? target, int foodIndex)
    {
        var boulder = new RackPieceBoulder { _rack = rack };
        boulder.Init(x, y, target);
        boulder.BoulderId = level;
        boulder.BoulderColorIndex = foodIndex;
        boulder.IsCleared = foodIndex < 0;
        return boulder;
    }

    public override HitBy HitBy => IsCleared ? HitBy.Nothing : HitBy.Shovel | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.IsPartOfLarger | PieceTraits.HidesMud | PieceTraits.KeepsDropsUp | PieceTraits.KeepsSpreadOff;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => null;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        FoodIndex = -1;
        _isCascadable = _isSwappable = false;
        DisablePopAdjacent();
        ClassName = ID;
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureBoulders>();
        LoadCustomGraphicTemplate(BoulderTemplates.Cell, ref _template);
    }

    public override bool IsHazard() => true;

    public override bool IsDraggable() => false;

    public override bool IsPieceMaster() => IsMaster;

    public void AddSlave(RackPieceBoulder slave)
    {
        slave.Master = this;
        if (slave.BoulderColorIndex <= 0) slave.IsCleared = true;
        pieces.Add(slave, pieces.Count);
    }

    public List<RackPieceBoulder> GetNonClearedSlaves() => [.. pieces.Keys.Where(static piece => !piece.IsCleared)];

    public bool AreAllSlaveCleared()
    {
        for (var i = 0; i < pieces.Count; i++)
            if (!pieces.GetAt(i).Key.IsCleared) return false;
        return true;
    }

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        if (neighborPieceTriggered.isPieceFruit || neighborPieceTriggered.isPieceColorize)
            Master?.SlaveCleared(parentAction, this, neighborPieceTriggered.FoodIndex, false);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (FindColorOfHit() is { } color && (color >= 0 || WasSlingShotTriggered)) Master?.SlaveCleared(parentAction, this, color, false);
    }

    /// <summary>Asked of the master: a hit of that colour has reached one of its cells.</summary>
    public void SlaveCleared(RackAction? parentAction, RackPieceBoulder slaveCleared, int color, bool axeUsed)
    {
        if (ChooseGem(slaveCleared, color, axeUsed) is not { } gem) return;
        gem.PutOut();
        if (AreAllSlaveCleared())
        {
            ClearBoulder(parentAction);
            RackActionMatchEndDelay.QueueAction(_rack, parentAction, BoulderV2DestroyDelay);
            _rack.Notifications.RaiseAudio("BoulderClearedFinal");
            _rack.Notifications.RaiseBoulderCleared();
        }
        else
        {
            _rack.Notifications.RaiseAudio("BoulderCleared");
            if (GetNonClearedSlaves() is [var last]) last.ShowChange();
        }

        slaveCleared.WasTriggered = true;
        _colorTriggeredWith = color;
    }

    /// <summary>Null when nothing with a colour has hit it.</summary>
    private int? FindColorOfHit()
    {
        if (ExplosionTriggerPiece is { } exploded) return exploded.FoodIndex;
        if (WasSplitterTriggered && SourceSplitterHint?.RackPieceParent is { } source)
        {
            if (source is RackPieceBoulder other) return other.BoulderColorIndex;
            return source.FoodIndex < 0 && !IsCleared && Master is { WasTriggered: false } ? BoulderColorIndex : source.FoodIndex;
        }

        return WasSlingShotTriggered ? -1 : null;
    }

    private RackPieceBoulder? ChooseGem(RackPieceBoulder hit, int color, bool axeUsed)
    {
        if (FindNearestGem(hit.Position, color) is { } gem) return gem;
        if (hit.SourceSplitterHint?.RackPieceParent is { WasPowerUpTriggered: true } && !WasTriggered) return FindNearestGem(hit.Position, null);
        return hit.WasSlingShotTriggered ? GetNonClearedSlaves().FirstOrDefault() : null;
    }

    /// <summary>Null takes any colour. Of several that are as near, the first.</summary>
    private RackPieceBoulder? FindNearestGem(Vector2 place, int? color)
    {
        var (nearest, least) = ((RackPieceBoulder?)null, float.MaxValue);
        for (var i = 0; i < pieces.Count; i++)
        {
            var piece = pieces.GetAt(i).Key;
            if (piece.IsCleared || color != null && piece.BoulderColorIndex != color) continue;
            var distance = Vector2.DistanceSquared(piece.Position, place);
            if (distance < least) (nearest, least) = (piece, distance);
        }

        return nearest;
    }

    private void PutOut()
    {
        IsCleared = true;
        var name = _rack.ColorSet.GetColorHintName(BoulderColorIndex);
        var color = Array.FindIndex(_fruitNames, known => known.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (color >= 0) _rack.Signs.RaiseGemBurst(Position, color);
        ShowChange();
    }

    private void ClearBoulder(RackAction? parentAction)
    {
        _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Boulder, 1);
        List<Vector2> cells = [.. pieces.Keys.Select(static piece => piece.Position)];
        var points = pieces.Keys.ToArray().Sum(piece => piece.ClaimSlave(parentAction));
        if (points > 0) _rack.ScorePieces(RackScore.FindCenterOfPop(cells), points, RackSelection.SelectionType.None, 0, -1);
    }

    /// <returns>What it brings.</returns>
    private int ClaimSlave(RackAction? parentAction)
    {
        var points = 0;
        base.Trigger(parentAction, false);
        if (IsThere)
        {
            RemoveSplitterModifier(true);
            ClaimedBySuperLevel = 0;
            ClaimPiece(parentAction);
            points = _rack._score.AddRockRemovalScore();
            _rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Boulder_Destroy, Position);
        }

        _rack.PieceManager.RemoveAndDestroyPiece(this, "");
        return points;
    }
}
