namespace CoreRack;

/// <summary>What happens to a piece during a turn.</summary>
public abstract partial class RackPiece
{
    private sbyte _frost;

    public int _frostCount
    {
        get => _frost;
        set => _frost = (sbyte)value;
    }

    /// <summary>What hit it last, also after its turn. Most kinds never ask.</summary>
    public virtual SplitterModifier? WasHitBySplitter { get => null; set { } }

    /// <summary>Points that it brings when it is scored.</summary>
    public int Score { get; set; }

    protected virtual int FrostBelow => 0;

    /// <summary>The layers of frost, a bug counting as one.</summary>
    public int FrostCount
    {
        get => _showsFrostBelow ? FrostBelow : IsJitterbug ? _frost + 1 : _frost;
        set
        {
            if (value == 0 && _frostCount > 0)
            {
                _rack.ScorePieces(Position, _rack._score.AddFrostRemovalScore(), RackSelection.SelectionType.Frost, 0, -1);
                _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Ice, 1);
            }

            _frostCount = value;
        }
    }

    public virtual int RawFrostCount => _frostCount;

    public virtual bool IsSwappable() => _isSwappable && FrostCount < 1;

    public virtual bool IsConsumeable() => FrostCount < 1;

    public bool IsCascadable() => _isCascadable && FrostCount < 1;

    public bool IsAbleToPopAdjacent => _isAbleToPopAdjacent;

    public bool GetIsCombo => Combo != ECombo.EC_None;

    /// <summary>Whether it reacts to neighbours that pop.</summary>
    public bool IsPopAdjacentTriggerEnabled
    {
        get => Has(Marks.NoticesPops);
        set
        {
            if (IsPopAdjacentTriggerEnabled == value) return;
            if (value) _rack.PieceManager.RegisterAdjacentPiece(this);
            else _rack.PieceManager.UnregisterAdjacentPiece(this);
            Mark(Marks.NoticesPops, value);
        }
    }

    /// <summary>Pieces that change their colours are hit once a turn, the others as often as it comes.</summary>
    private bool TriggersOnce => isPieceColorize;

    /// <summary>A bug is the outermost layer.</summary>
    public void BreakFrostLayer()
    {
        PieceMatchHint = null;
        if (WasTriggered && TriggersOnce) return;
        if (KillBug() || _frostCount < 1) return;
        _frostCount--;
        if (_frostCount == 0)
        {
            _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Ice, 1);
            OnFrostCleared();
        }
        else
        {
            TryDisablePopAdjacent();
        }

        if (IsThere) _rack.Notifications.RaiseFrostBroken();
        fruit.OrNull()?.BreakFrostLayer();
        if (IsGrowCrop && this is RackPieceGrowCrop crop) crop.TriggeredThisCollapse = true;
    }

    /// <summary>True when there was frost to break.</summary>
    public bool BreakFrostIfPresent()
    {
        if (isPieceWhirlpool || (WasTriggered && TriggersOnce) || IsConsumeable() || FrostCount < 1) return false;
        int before;
        do
        {
            before = FrostCount;
            BreakFrostLayer();
            if (TriggersOnce) WasTriggered = true;
        }
        while (ForceTriggerInstantly && FrostCount > 0 && FrostCount < before);
        return true;
    }

    public bool KillBug()
    {
        if (!IsJitterbug) return false;
        IsJitterbug = false;
        _rack.RackDef.GetFeature<RackFeatureJitterbugs>()?.KillBug(Position);
        _rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Bugs, 1);
        _rack.Notifications.RaiseAudio("BugDie");
        JitterbugFlyupText();
        return true;
    }

    public void JitterbugFlyupText()
    {
        if (_rack.WinLose.FindWinCondition(RackWinLose.EndCondition.Bugs) is not { } condition) return;
        var hud = _rack.Host.Hud;
        if (hud == null) return;
        var goal = new RackTarget(_rack.RackDef) { Goal = condition._value, ClassName = "bugs" };
        _rack.Signs.RaiseGoalCounted(goal, 1, hud.GetTargetCollectorPosition(goal));
    }

    public void DisablePopAdjacent() => _isAbleToPopAdjacent = false;

    public virtual void TryEnablePopAdjacent() { }

    public virtual void TryDisablePopAdjacent() { }

    public virtual void OnFrostCleared() { }

    /// <summary>A piece that counts for a named goal flies there instead of popping.</summary>
    public virtual bool CanPop()
    {
        if (WasTriggeredBySuper || PopDelay != 0 || HasSplitter || isPiecePaintFruit || RackTarget is { bIsFakeTarget: true }) return true;
        RackTarget = _rack.FindTargetForScoring(this);
        return RackTarget == null || RackTarget.AvatarName.Length == 0;
    }

    /// <summary>It fires its splitter, and clears, captures or covers the ground. Whoever pops it takes it off the board.</summary>
    public void Pop()
    {
        if (GetSplitter is { CanFire: true }) FireSplitter();
        if (Has(PieceTraits.ClearsMud)) _rack.PopCellMud(Position);
        RackActionCaptureTile.QueueAction(_rack, null, Position);
        RackActionUpdatePathTiles.QueueAction(_rack, null, this);
        RackActionUpdateSpread.QueueAction(_rack, null, Position);
        if (isPieceFruit) _rack._rackStats.CountColor(FoodIndex);
        fruit.OrNull()?.OnPop();
    }

    public virtual bool CanSelect() => true;

    /// <summary>Whether a thing to collect can leave the board where it stands.</summary>
    public virtual bool CanTrigger() => true;

    public virtual bool CanBeSplitterTriggered() => !IsPieceRockBuster;

    public virtual bool CanBePrizedFruitTriggered() => !IsPieceRockBuster;

    /// <summary>Pieces that move with this one.</summary>
    public virtual List<RackPiece>? GetDependentPieces() => null;

    /// <summary>Of a thing that is hit as one, wherever it is hit, the piece that stands for it.</summary>
    public virtual RackPiece Whole => this;

    /// <summary>The cells that it covers besides its own.</summary>
    public virtual IEnumerable<Vector2> OtherCells => [];

    /// <summary>The one that leads a piece of several cells.</summary>
    public virtual bool IsPieceMaster() => false;

    public virtual void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered) { }

    public virtual void Trigger(RackAction? parentAction, bool isDragChain) => WasTriggered = true;

    public virtual void TriggerInstantly(RackAction? parentAction, bool isDragChain) { }

    /// <summary>It is triggered in place instead of flying to its goal.</summary>
    public virtual bool ShouldTriggerNotFly() => false;

    /// <summary>Pops it when it can; says whether it will be gone.</summary>
    public virtual bool ClaimPiece(RackAction? parentAction)
    {
        if (CanPop()) RackActionPopFruit.QueueAction(parentAction, this);
        return IsConsumeable();
    }

    /// <summary>What it counts for a goal, once.</summary>
    public virtual int GetFinalCollectableValue()
    {
        if (WasFinalCollectableValueTaken) return 0;
        WasFinalCollectableValueTaken = true;
        return CollectableValue();
    }

    public virtual int CollectableValue() =>
        (GetModifier<PlumperModifier>()?.GetMultiplier() ?? _defaultModifier) * (IsJitterbug ? 3 : 1);

    /// <summary>Adds its points to the score.</summary>
    public void ScorePiece()
    {
        if (Score == 0) return;
        _rack._score.SubTotal += Score;
        _rack.ScorePieces(Position, Score, RackSelection.SelectionType.None, 0, -1);
        Score = 0;
    }

    /// <summary>Tells once in a piece's life that a special has gone off.</summary>
    public bool TryRaisePieceTriggeredEvent(string? overrideID)
    {
        var id = string.IsNullOrEmpty(overrideID) ? GetID() : overrideID;
        if (id == "fruit" || RaisedPieceTriggeredEvent) return false;
        _rack.Notifications.RaiseSuperTriggered(id);
        RaisedPieceTriggeredEvent = true;
        return true;
    }

    public virtual void SetComboPiece(RackPiece? comboPiece, bool isToPiece)
    {
        if (comboPiece == null) return;
        ComboPiece = comboPiece;
        _isToPiece = isToPiece;
        Combo = comboPiece switch
        {
            { GetSplitter: { } splitter } => splitter.Combo,
            { isPieceDragger: true } => ECombo.EC_Dragger,
            { isPiecePaintFruit: true } => ECombo.EC_Paint,
            { isPieceBarrel: true } => ECombo.EC_Barrel,
            { isPieceBomb: true } => ECombo.EC_Bomb,
            { isPieceSMBoost: true } => ECombo.EC_SMBomb,
            { isPiecePrizedFruit: true } => ECombo.EC_PrizedFruit,
            { isPieceSeeker: true } => ECombo.EC_Seeker,
            { isPieceSlingShotDragger: true } => ECombo.EC_SlingShot,
            { IsPieceRockBuster: true } => ECombo.EC_RockBuster,
            _ => ECombo.EC_None,
        };
    }

    public void ResetCombo()
    {
        if (_rare != null) (ComboPiece, Combo) = (null, ECombo.EC_None);
    }

    public virtual bool IsValidPlumpPiece() => false;

    public virtual bool IsMatchable() => IsMatchableFast() && (!_rack.IsScrollingEnabled || !IsThere || IsVisibleFruit);

    public bool IsMatchableFast() => _isMatchable && !_preventMatch;

    public virtual bool IsHazard() => FrostCount > 0;

    /// <summary>It has arrived at its goal.</summary>
    public virtual void OnCollect() { }
}
