namespace CoreRack;

/// <summary>Bursts around itself: when it is triggered, and once more when the board has settled.</summary>
public class RackPiecePrizedFruit : RackPieceFruit
{
    public enum ETriggerStage
    {
        TS_Dorment = 0,
        TS_Trigger_Detonation = 1,
        TS_Trigger_Detonation_After_Next_Collapse = 2,
        TS_Destroy = 3,
        TS_Standard = 4,
    }

    public enum ExplosionType
    {
        Square = 0,
        Diamond = 1,
    }

    public const string ID = "prized";
    public const int INVALID_DETONATION_COLLAPSE_INDEX = -10000;

    protected const float DetonationDelayOfOne = 0.1f;

    /// <summary>How many cells wide a burst is.</summary>
    internal const int NoExplosion = 1, StandardSize = 3, LargeSize = 5;

    protected ExplosionType _explosionType;

    /// <summary>The count of collapses of the turn at its last burst: it bursts once in each.</summary>
    public int DetonationCollapseIndex { get; set; } = INVALID_DETONATION_COLLAPSE_INDEX;

    public ETriggerStage CurrentTriggerStage
    {
        get;
        set
        {
            field = value;
            if (WaitsForBurst) _rack.PieceExplosionSystem.IsAnyWaiting = true;
        }
    }

    /// <summary>It goes off when the board has settled.</summary>
    public bool WaitsForBurst => CurrentTriggerStage is not (ETriggerStage.TS_Dorment or ETriggerStage.TS_Destroy);

    public int UsesRemaining { get; set; }
    public float DetonationDelay { get; set; }

    /// <summary>It goes off once at most until the board has fallen.</summary>
    public bool HasBurst => CurrentTriggerStage == ETriggerStage.TS_Destroy || DetonationCollapseIndex == _rack.CollapseCountThisTurn;

    /// <summary>The side of the square that it clears.</summary>
    public int ExplosionSize { get; set; } = StandardSize;

    public bool ExplosionDisabled
    {
        get => ExplosionSize <= NoExplosion;
        set => ExplosionSize = value ? NoExplosion : StandardSize;
    }

    public bool IsDiamond => _explosionType == ExplosionType.Diamond;

    /// <summary>Its bubble shows: it hasn't handed its burst on.</summary>
    public bool VisualsAreEnabled => !ExplosionDisabled;

    public bool ComesWobbling { get; private set; } = true;

    public static RackPiecePrizedFruit CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = new RackPiecePrizedFruit { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    public static RackPiecePrizedFruit CreatePieceNoIntro(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = CreatePiece(rack, x, y, target);
        piece.ComesWobbling = false;
        return piece;
    }

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.SpecialSuper;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        DetonationDelay = DetonationDelayOfOne;
        ExplosionSize = StandardSize;
        ResetTriggerState();
        _explosionType = ExplosionType.Square;
        UsesRemaining = 2;
        AnnounceCreation();
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict[ID] = true;
    }

    public override bool IsConsumeable() => CurrentTriggerStage == ETriggerStage.TS_Destroy || ExplosionDisabled;

    /// <summary>As new, when a swap uses it for something else.</summary>
    public void ResetTriggerState()
    {
        DetonationCollapseIndex = INVALID_DETONATION_COLLAPSE_INDEX;
        CurrentTriggerStage = ETriggerStage.TS_Dorment;
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (!_rack.Exists() || ExplosionTriggerPiece == this) return;
        _rack.Notifications.RaiseSuperTriggered(ID);
        if (ExplosionDisabled)
        {
            base.Trigger(parentAction, isDragChain);
            return;
        }

        if (ForceTriggerInstantly) TriggerInstantly(parentAction, isDragChain);
        if (HasBurst) return;
        DetonationCollapseIndex = _rack.CollapseCountThisTurn;
        if (IsThere && GetSplitter is { } splitter)
        {
            Pop();
            RemoveModifier(splitter);
        }

        UsesRemaining--;
        CurrentTriggerStage = UsesRemaining <= 0 ? ETriggerStage.TS_Destroy : ETriggerStage.TS_Trigger_Detonation;
        RackActionDoSuper.QueueAction(parentAction, this, false);
    }

    /// <summary>It bursts by itself, as wide as it can, whatever stage it is in.</summary>
    public RackActionExplodeFruit? TriggerExplosion(RackAction? parentAction, float preDelay, float postDelay) =>
        RackActionExplodeFruit.QueueAction(_rack, parentAction, new Queue<RackPiece>([this]), preDelay, postDelay, ExplosionSize, IsDiamond);

    public override void TriggerInstantly(RackAction? parentAction, bool isDragChain)
    {
        PopDelay = 0;
        UsesRemaining = 1;
        DetonationDelay = 0;
    }

    /// <summary>Whoever claims it ends it.</summary>
    public override bool ClaimPiece(RackAction? parentAction)
    {
        CurrentTriggerStage = ETriggerStage.TS_Destroy;
        ExplosionTriggerPiece = this;
        ClaimedBySuperLevel = 0;
        return base.ClaimPiece(parentAction);
    }

    public override void AddCustomFruitParts() => _rack.Signs.RaiseBubbleFormed(this);

    public void StageForSplitterCombo() => StageForCombo();

    public void EnableVisuals()
    {
        ExplosionSize = StandardSize;
        _rack.Signs.RaiseBurstForeseen(this, 0);
    }

    public void DisableVisuals()
    {
        ExplosionSize = NoExplosion;
        _rack.Signs.RaiseBurstForeseen(this, NoExplosion);
    }

    protected virtual void AnnounceCreation()
    {
        if (_rack.GameStarted && _rack.ActionManager.GetCountActiveActions<RackActionConsumePaint>() == 0) _rack.Notifications.RaisePrizedFruitCreated();
    }

    /// <summary>It goes up in another special: no burst of its own any more.</summary>
    private void StageForCombo()
    {
        ResetCombo();
        DetonationCollapseIndex = INVALID_DETONATION_COLLAPSE_INDEX;
        CurrentTriggerStage = ETriggerStage.TS_Destroy;
        ExplosionSize = NoExplosion;
        ClaimedBySuperLevel = 0;
        UsesRemaining = 1;
    }
}
