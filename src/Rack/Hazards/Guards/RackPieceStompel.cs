/*
 * A guard as a link in a chain: Parent stands before him, Child behind, and whoever has no Parent
 * leads. Directions must be worked out from the leader back, since followers read their parent's
 * state. Follow, ReverseChain and LeaveChain change the links, and the pictures are refreshed
 * after a turn or a departure because they depend on who leads. Hits take levels off until the
 * guard counts for the goal, leaves his chain and is claimed.
 */
namespace CoreRack;

/// <summary>A guard that marches over the board. The first of a chain chooses the way, each of the others follows the one before him.</summary>
public sealed class RackPieceStompel : RackPiece
{
    public const string ID = "stompel";

    private static readonly Vector2[] _randomDirections = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];
    private static readonly Vector2[] _searchedDirections = [Vector2.UnitY, Vector2.UnitX, -Vector2.UnitY, -Vector2.UnitX];
    private static Template? _template;
    /// <summary>
    /// Shared by all guards and not reset here; only the order of the numbers matters.
    /// </summary>
    private static int _created;

    /// <summary>Who has been there longer marches first.</summary>
    public int Priority { get; } = _created++;

    public Vector2 Direction { get; set; }
    public RackPieceStompel? Parent { get; private set; }
    public RackPieceStompel? Child { get; private set; }
    public int GroupID { get; set; }

    /// <summary>Where he looks: the leader on, the others to the one before them.</summary>
    public Vector2 Sight => Parent != null ? Parent.Position - Position : Direction;

    /// <summary>The leader sees no way.</summary>
    public bool Blocked { get; private set; }

    public static RackPieceStompel CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        // The rack must be set before Init, which looks up the feature through it.
        var guard = new RackPieceStompel { _rack = rack };
        guard.Init(x, y, null);
        guard.Level = level;
        return guard;
    }

    public override HitBy HitBy => HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.BlocksPaths | PieceTraits.HoldsBelts | PieceTraits.StopsWhirlpools | PieceTraits.TakesHitOfLines;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue =>
        _rack.WinLose.IsIncomplete(RackWinLose.EndCondition.Stompels)
            ? SeekerRackCellSorter.SeekerSortType.HazardLevel2
            : SeekerRackCellSorter.SeekerSortType.HazardLevel1;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        FoodIndex = -1;
        _isCascadable = _isSwappable = _isMatchable = false;
        _blockSplitters = true;
        DisablePopAdjacent();
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureStompels>();
        LoadLook("Stompel", ref _template);
    }

    public override bool CanSelect() => false;

    public override bool IsHazard() => true;

    public void SetRandomDirection() => Direction = _randomDirections[_rack.RandomInt(_randomDirections.Length)];

    /// <summary>
    /// Both links are set together: GetChain walks by Child, while Sight and CalculateDirection
    /// look to Parent.
    /// </summary>
    public void Follow(RackPieceStompel parent) => (Parent, parent.Child) = (parent, this);

    /// <summary>Himself and all behind him.</summary>
    public List<RackPieceStompel> GetChain()
    {
        var chain = new List<RackPieceStompel>();
        for (var guard = this; guard != null && !chain.Contains(guard); guard = guard.Child) chain.Add(guard); // what stood in his way may have closed a ring
        return chain;
    }

    /// <summary>The last becomes the first, and looks the other way.</summary>
    public void ReverseChain()
    {
        // Collected before the links are swapped, because GetChain follows Child.
        var chain = GetChain();
        // One alone turns about, from (0,1) to (0,-1). In a chain the last looks away from the one
        // before him: at (2,0) behind (2,1) he gets (0,-1).
        if (chain.Count == 1) Direction = -Direction;
        else chain[^1].Direction = chain[^1].Position - chain[^2].Position;
        // Of A, B, C the middle one now has C as parent and A as child. The looks follow in a
        // second loop, when all links are final.
        foreach (var guard in chain) (guard.Parent, guard.Child) = (guard.Child, guard.Parent);
        foreach (var guard in chain) guard.ShowChange();
    }

    /// <summary>Straight on while he can, otherwise along the first free axis.</summary>
    public void CalculateDirection()
    {
        Blocked = false;
        // A follower heads for the cell where his parent stands now, so the parent must not have
        // moved yet and must already know whether he is blocked.
        if (Parent != null)
        {
            (Direction, Blocked) = (Parent.Position - Position, Parent.Blocked);
            return;
        }

        if (IsValidTarget(Direction)) return;
        // Finds (0,0) when no way is free, which IsValidTarget rejects, so the guard ends up
        // blocked and keeps his old Direction.
        var way = Array.Find(_searchedDirections, IsValidTarget);
        // Chance picks between the way found and its opposite, and the next line turns back if
        // that one is closed. With up and down free either may come; with only left free it stays
        // left.
        if (_rack.RandomInt(2) != 0) way = -way;
        if (!IsValidTarget(way)) way = -way;
        Blocked = !IsValidTarget(way);
        if (!Blocked) Direction = way;
    }

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        // Guards don't hurt each other when one of them is hit.
        if (!neighborPieceTriggered.isPieceStompel) Trigger(parentAction, false);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (WasTriggered) return;
        base.Trigger(parentAction, isDragChain);
        // From level 2 the first hit leaves 1, and he stays with shards and a rattle; the second
        // leaves 0 and removes him. Level never drops below zero here.
        if (Level > 0) Level--;
        ShowChange();
        if (Level > 0)
        {
            _rack.Notifications.RaiseAudio("StompelHit");
            _rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Glass_Shards, Position);
            FruitEffects.AddRattle(fruit);
            return;
        }

        _rack.Notifications.RaiseAudio("StompelDestroyed");
        _rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Stompel_Destroy, Position);
        _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Stompels, 1);
        // Done before the claim, so that nobody keeps a link to a guard who is going.
        LeaveChain();
        ClaimedBySuperLevel = 0;
        ClaimPiece(parentAction);
    }

    /// <summary>Who followed him leads the rest.</summary>
    private void LeaveChain()
    {
        // If B leaves A, B, C, then A has nobody behind him and C leads, with a new look.
        if (Parent != null) Parent.Child = null;
        if (Child != null)
        {
            Child.Parent = null;
            Child.ShowChange();
        }

        Parent = Child = null;
    }

    private bool IsValidTarget(Vector2 way)
    {
        if (way == Vector2.Zero
            || _rack.GetCell(Position + way) is not { CellType: RackDefCellType.Empty or RackDefCellType.Fruit or RackDefCellType.RandomFruit })
            return false;
        if (!_rack.IsCoordPlayable(Position + way)) return false;
        // Ordinary fruit counts as free, since the march eats it. Another guard is a hazard and
        // closes the way.
        return _rack.GetPiece(Position + way) is not { } piece
            || !(piece.IsHazard() || piece.isPieceDrop || piece.isPieceDragger || piece.isPieceSuperCrate || piece._blockSplitters);
    }
}
