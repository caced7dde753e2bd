namespace CoreRack;

/// <summary>What happens to a piece during a turn.</summary>
public abstract partial class RackPiece
{
    public int _frostCount;
    public bool _isPopAdjacentTriggerEnabled;
    public bool _isAbleToPopAdjacent;

    /// <summary>Its neighbours notice it even when a special triggered it.</summary>
    public bool ForcePopAdjacent;

    /// <summary>It loses all its frost at once and fires without delay.</summary>
    public bool ForceTriggerInstantly;

    /// <summary>The match that triggered it this turn.</summary>
    public PieceMatch? PieceMatchHint { get; set; }

    /// <summary>The splitter that triggered it this turn.</summary>
    public SplitterModifier? SourceSplitterHint { get; set; }

    public bool WasTriggered { get; set; }
    public bool WasSplitterTriggered { get; set; }
    public SplitterModifier? WasHitBySplitter { get; set; }
    public bool WasTornadoTriggered { get; set; }
    public bool WasPaintTriggered { get; set; }
    public bool WasSeekerTriggered { get; set; }
    public bool WasPowerUpTriggered { get; set; }
    public bool WasInputTriggered { get; set; }

    /// <summary>The piece whose explosion triggered it.</summary>
    public RackPiece? ExplosionTriggerPiece { get; set; }

    public bool WasZapped;
    public bool WasBarrelTriggered;
    public bool WasSMBoostTriggered;
    public bool WasSlingShotTriggered;
    public bool WasRockBusterTriggered;

    /// <summary>A power-up or boost placed it, not a match.</summary>
    public bool WasNonCrafted;

    public bool WasScored { get; set; }

    /// <summary>Its value was handed out; that happens once.</summary>
    public bool WasFinalCollectableValueTaken { get; set; }

    public RackPiece? ComboPiece;
    public ECombo Combo = ECombo.EC_None;

    /// <summary>Points that it brings when it is scored.</summary>
    public int Score { get; set; }

    /// <summary>0 free, 1 claimed by a special, 2 popped.</summary>
    public int ClaimedBySuperLevel { get; set; }

    public bool ClaimedByDrag { get; set; }
    public bool RaisedPieceTriggeredEvent { get; set; }

    /// <summary>The layers of frost, a bug counting as one.</summary>
    public virtual int FrostCount
    {
        get => IsJitterbug ? _frostCount + 1 : _frostCount;
        set => throw new NotImplementedException();
    }

    public virtual int RawFrostCount => _frostCount;

    public virtual bool IsSwappable() => _isSwappable && FrostCount < 1;

    public virtual bool IsConsumeable() => FrostCount < 1;

    public bool IsCascadable() => _isCascadable && FrostCount < 1;

    public bool IsAbleToPopAdjacent => _isAbleToPopAdjacent;

    public bool IsExploding => ExplosionTriggerPiece != null;

    public bool WasTriggeredBySuper => WasTornadoTriggered || WasPaintTriggered || WasSeekerTriggered || WasSplitterTriggered || IsExploding;

    public bool CanRaisePieceTriggeredEvent => !RaisedPieceTriggeredEvent;

    public bool GetIsCombo => Combo != ECombo.EC_None;

    public bool HasIncompleteRackTargetGoal => RackTarget is { Remaining: > 0 };

    /// <summary>Whether it reacts to neighbours that pop.</summary>
    public bool IsPopAdjacentTriggerEnabled
    {
        get => _isPopAdjacentTriggerEnabled;
        set => throw new NotImplementedException();
    }

    public void BreakFrostLayer() => throw new NotImplementedException();

    /// <summary>True when there was frost to break.</summary>
    public bool BreakFrostIfPresent() => throw new NotImplementedException();

    public void SetFrostToMaxLevel() => throw new NotImplementedException();

    public bool KillBug() => throw new NotImplementedException();

    public void JitterbugFlyupText() => throw new NotImplementedException();

    public void DisablePopAdjacent() => _isAbleToPopAdjacent = false;

    public virtual void TryEnablePopAdjacent() { }

    public virtual void TryDisablePopAdjacent() { }

    public virtual void OnFrostCleared() { }

    public virtual bool CanPop() => throw new NotImplementedException();

    public virtual bool CanSelect() => true;

    /// <summary>Whether a thing to collect can leave the board where it stands.</summary>
    public virtual bool CanTrigger() => true;

    public virtual bool CanBeSplitterTriggered() => !IsPieceRockBuster;

    public virtual bool CanBePrizedFruitTriggered() => !IsPieceRockBuster;

    /// <summary>Pieces that move with this one.</summary>
    public virtual List<RackPiece>? GetDependentPieces() => null;

    /// <summary>The one that leads a piece of several cells.</summary>
    public virtual bool IsPieceMaster() => false;

    public virtual void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered) { }

    public virtual void Trigger(RackAction? parentAction, bool isDragChain) => WasTriggered = true;

    public virtual void TriggerInstantly(RackAction? parentAction, bool isDragChain) { }

    /// <summary>It is triggered in place instead of flying to its goal.</summary>
    public virtual bool ShouldTriggerNotFly() => false;

    public virtual void ClearTriggeredFlags() => throw new NotImplementedException();

    /// <summary>Pops it when it can; says whether it will be gone.</summary>
    public virtual bool ClaimPiece(RackAction? parentAction) => throw new NotImplementedException();

    /// <summary>What it counts for a goal, once.</summary>
    public virtual int GetFinalCollectableValue() => throw new NotImplementedException();

    public virtual int CollectableValue() => throw new NotImplementedException();

    /// <summary>Adds its points to the score.</summary>
    public void ScorePiece() => throw new NotImplementedException();

    public bool TryRaisePieceTriggeredEvent(string overrideID) => throw new NotImplementedException();

    public virtual void SetComboPiece(RackPiece? comboPiece, bool isToPiece) => throw new NotImplementedException();

    public void ResetCombo()
    {
        ComboPiece = null;
        Combo = ECombo.EC_None;
    }

    public virtual void InputTriggerPiece(RackInputState triggeredByState) { }

    public virtual bool IsValidPlumpPiece() => false;

    public virtual bool IsMatchable() => IsMatchableFast() && (!fruit.Exists() || !_rack.IsScrollingEnabled || fruit.GetVisibleState());

    public virtual bool IsMatchableFast() => _isMatchable && !_preventMatch;

    public virtual bool IsHazard() => FrostCount > 0;

    /// <summary>It has arrived at its goal.</summary>
    public virtual void OnCollect() { }
}
