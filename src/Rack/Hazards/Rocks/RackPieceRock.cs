/*
 * Implements an obstacle with layers that neither falls nor can be swapped, and serves as the base
 * of RackPieceAdjacentRock. Trigger decides whether a hit counts, and TriggerRock carries it out:
 * it lowers Level, redraws, plays the effects and, when no layer is left, claims the piece and
 * scores it. Derived rocks change the effects through the virtual methods and call TriggerRock
 * from their own Trigger. Level is the state that the sprite, the goal count and the saved data
 * share.
 */
namespace CoreRack;

/// <summary>Stands fast and loses a layer with each hit. What is cleared beside it leaves it cold.</summary>
public class RackPieceRock : RackPiece
{
    private const int NUM_LEVELS = 6;
    private const int NUM_LEVELS_STUMP = 3;
    private const int MovesOfRock = 3;

    private static Template? _rockTemplate;

    /// <summary>It brings moves when its last layer goes.</summary>
    protected bool _addMoves;

    /// <summary>Its goal has been told.</summary>
    protected bool _cleared;

    /// <summary>What flies off it when it is hit; none means splinters.</summary>
    protected RackParticle.PoolType _overrideEffect;

    /// <summary>The most layers that hazards may give it.</summary>
    public virtual int MaxLevels => _addMoves ? NUM_LEVELS_STUMP : NUM_LEVELS;

    public static RackPieceRock CreatePiece(Rack rack, int x, int y, int level, RackTarget? target, bool addMoves)
    {
        var rock = new RackPieceRock { _rack = rack };
        rock.Init(x, y, level, target, addMoves);
        return rock;
    }

    public override HitBy HitBy => HitBy.Shovel | HitBy.Paint | HitBy.Beams | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.HasLayers | PieceTraits.KeepsSpreadOff;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.Rock;

    public override string GetID() => "rock";

    protected override int TakeColor(int color) => -1;

    public void Init(int x, int y, int level, RackTarget? target, bool addMoves)
    {
        Init(x, y, target);
        ClassName = "rock";
        // Level is set before the look is loaded, since AddCustomFruitParts picks the sprite by
        // it.
        Level = level;
        _addMoves = addMoves;
        _isCascadable = false;
        _isSwappable = false;
        DisablePopAdjacent();
        LoadCustomGraphicTemplate("RackArt/Hazard_Rocks", ref _rockTemplate);
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["RockLevel"] = Level;
    }

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        base.Deserialize(dict);
        // Without a saved value the rock has 0 layers. The sprite has to be redrawn because it
        // doesn't follow Level by itself.
        Level = OrvaneUtil.GetOrDefault(dict, "RockLevel", 0);
        UpdateRockSprite();
    }

    public override void AddCustomFruitParts() => UpdateRockSprite();

    public override bool CanSelect() => false;

    public override bool IsDraggable() => false;

    public override bool IsHazard() => true;

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        // A level of 0 still passes, so a rock without layers can be cleared by a hit.
        if (Level < 0 || WasTriggered) return;
        TriggerRock(parentAction, isDragChain);
    }

    /// <summary>One hit, whoever deals it.</summary>
    public void TriggerRock(RackAction? parentAction, bool isDragChain)
    {
        // A rock that had no layer left before this hit brings no moves.
        if (Level < 1) _addMoves = false;
        base.Trigger(parentAction, isDragChain);
        Level = Math.Max(Level - 1, 0);
        // The layer is gone even if the piece no longer is there, but effects, goal and score are
        // then left out.
        if (!IsThere) return;
        UpdateRockSprite();
        RemoveSplitterModifier(true);
        TriggerParticleEffect();
        if (Level > 0)
        {
            FruitEffects.AddRattle(fruit);
            return;
        }

        // Only adjacent rocks count towards the end condition, and _cleared keeps a further hit
        // from counting the same rock twice.
        if (!_cleared && isPieceRockAdjacent)
        {
            _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Rocks, 1);
            _cleared = true;
        }

        TriggerOutroEffect();
        ClaimPiece(parentAction);
        _rack.ScorePieces(Position, _rack._score.AddRockRemovalScore(), RackSelection.SelectionType.None, 0, -1);
        // A rock of 2 layers that brings moves only rattles at the first hit; the second claims
        // and scores it and queues 3 moves, unless hero mode is active.
        if (_addMoves && !_rack.HeroModeActive) RackActionAddMoves.QueueAction(_rack, parentAction, MovesOfRock, Position);
    }

    public virtual void TriggerParticleEffect()
    {
        SetAnimationTrigger("Hit");
        _rack.Signs.RaiseRockHit(this, Level, _overrideEffect == RackParticle.PoolType.NA ? RackParticle.PoolType.Particles_HitWood : _overrideEffect);
    }

    public virtual void TriggerOutroEffect() { }

    /// <summary>
    /// States start at 0, so a rock with 1 layer shows state 0 and one with 3 shows state 2.
    /// </summary>
    public virtual void UpdateRockSprite() => ShowState(Level - 1);
}
