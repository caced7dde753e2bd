/*
 * A piece that starts without a colour, cannot be matched, and is dyed by a neighbour, a splitter
 * or an explosion. All dyeing goes through TryChangeColor, which sets the colour, the goal and the
 * look. Trigger then decides whether the piece stays on the board with its new colour or pops.
 * WasColorized records the dyeing, while the force flags let a piece pop that is uncoloured or was
 * already triggered.
 */
namespace CoreRack;

/// <summary>Colourless fruit. It takes the first colour that comes near it, and from then on it is fruit of that colour.</summary>
public sealed class RackPieceColorize : RackPieceDynamicColor
{
    public const string ID = "colorize";

    private const float PopDelayOfColorize = 0.01f;

    private static Template? _template;

    /// <summary>Set when it must pop with the next step, whether it has a colour by then or not.</summary>
    private bool _forceTriggerPiece;

    public bool WasColorized { get; private set; }

    private bool UsingForceTrigger => _forceTriggerPiece || ForceTriggerInstantly;

    public static RackPieceColorize CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = new RackPieceColorize { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    public override HitBy HitBy => HitBy.Twister | HitBy.Shovel | HitBy.Specials | HitBy.Helpers | HitBy.Walkers | HitBy.Frogs;

    public override PieceTraits Traits => PieceTraits.ClearsMud | PieceTraits.ClearsWay;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        // These values are set after the base has done its part, so that they stand. The -1 means
        // no colour yet.
        ClassName = ID;
        FoodIndex = -1;
        _isMatchable = false;
        IsPopAdjacentTriggerEnabled = true;
        LoadLook("Colorize", ref _template);
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["WasColorized"] = WasColorized;
    }

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        base.Deserialize(dict);
        WasColorized = _isMatchable = OrvaneUtil.GetOrDefault(dict, "WasColorized", false);
        // The base class's check for a repeated colour and ChangeColor both read this field, so it
        // is filled again from the fruit's index. A piece dyed with PLUMPCOLOR or LUMARACOLOR
        // comes back with the index of its goal instead.
        if (WasColorized) lastRequestedColor = FoodIndex;
    }

    public override void PostFruitCreated()
    {
        if (WasColorized) ChangeColor();
    }

    public override bool IsValidPlumpPiece() => WasColorized;

    public override bool IsDraggable() => true;

    public override void ClearTriggeredFlags()
    {
        base.ClearTriggeredFlags();
        // TryChangeColor leaves this alone, so a freshly dyed piece can be matched only once the
        // flags are cleared.
        _isMatchable = WasColorized;
    }

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        // In a paint combo an uncoloured piece ignores its neighbours. Otherwise the neighbour
        // must have a colour to give.
        if ((Combo != ECombo.EC_Paint || WasColorized) && HasValidFoodIndex(neighborPieceTriggered))
            base.OnNeighboringPieceTriggered(parentAction, neighborPieceTriggered);
    }

    public override bool TryChangeColor(int colorIndex, ColorChange type, RackTarget? target, bool forceChange)
    {
        if (!base.TryChangeColor(colorIndex, type, target, forceChange)) return false;
        RackTarget = target;
        FoodIndex = target != null && lastRequestedColor is LUMARACOLOR or PLUMPCOLOR ? target!.FoodIndex : lastRequestedColor;
        RackTarget = _rack.FindTargetForScoring(this);
        ChangeColor();
        // Counting as triggered keeps an unforced Trigger from popping it in the step that dyed
        // it.
        WasTriggered = WasColorized = true;
        return true;
    }

    public override bool CanPaintTargetPiece(int foodIndex)
    {
        if (!WasColorized || foodIndex != FoodIndex) return false;
        // Saying yes has an effect: the next Trigger will pop the piece even if it was triggered
        // before.
        return _forceTriggerPiece = true;
    }

    public bool CanSeekerTargetPiece() => WasColorized && CanChangeColorThisTurn();

    /// <summary>It is dyed, or goes.</summary>
    public override bool HitBySplitter()
    {
        if (WasTriggered || FrostCount > 0) return false;
        // Only an uncoloured piece hit from a coloured source can be dyed and stay. If that fails,
        // or it has a colour already, it is forced to pop.
        if (!WasColorized && HasValidFoodIndex(SourceSplitterHint?.RackPieceParent) && base.HitBySplitter()) return true;
        _forceTriggerPiece = true;
        Trigger(null, false);
        return true;
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if ((WasTriggered || WasSplitterTriggered || ChangedColorThisCollapse) && !UsingForceTrigger) return;
        // Read before the flag is set below, so that the rope is consumed for the first trigger
        // only.
        var isFirst = !WasTriggered;
        if (!WasColorized && FrostCount == 0)
        {
            WasTriggered = true;
            // The base dyes it with the colour of the exploding piece, if that has one.
            if (HasValidFoodIndex(ExplosionTriggerPiece)) base.Trigger(parentAction, isDragChain);
            if (!WasColorized) CollectForAllColors();
            // Dyed just now and not forced, it stays. If it is still uncoloured,
            // CollectForAllColors has set the force flag, and it goes on to pop.
            if (!UsingForceTrigger) return;
        }

        PopDelay = PopDelayOfColorize;
        if (FrostCount == 0) IsPopAdjacentTriggerEnabled = false;
        RackActionUpdatePathTiles.QueueAction(_rack, null, this);
        if (isFirst && !WasTriggeredBySuper && !WasPowerUpTriggered)
            RackActionConsumeRope.QueueAction(_rack, null, RackActionConsumeRope.CellDividerConsumeType.AllSides, Position, new Vector2(-1, -1), false, 0);
        ClaimPiece(parentAction);
        // Cleared only after ClaimPiece, which reads them to let an uncoloured piece go.
        _forceTriggerPiece = ForceTriggerInstantly = false;
    }

    public override bool ClaimPiece(RackAction? parentAction) => (WasColorized || FrostCount > 0 || UsingForceTrigger) && base.ClaimPiece(parentAction);

    /// <summary>Without a colour it counts for every one.</summary>
    private void CollectForAllColors()
    {
        _forceTriggerPiece = true;
        foreach (var target in _rack.Targets ?? [])
        {
            // Only winning goals with an index from 1 up count. A colour excluded from the board
            // is passed over unless its goal is a colorize target.
            if (target is not { FoodIndex: >= 1, IsWinCondition: true } || !target.IsColorizeTarget && _rack.ColorSet.IsExcluded(target.FoodIndex)) continue;
            target.Collect(1);
            _rack.Notifications.RaiseGoalCollected(target);
        }
    }

    private static bool HasValidFoodIndex(RackPiece? piece)
    {
        // A whirlpool stands for the piece that it holds; an empty one gives no colour.
        if (piece is RackPieceWhirlpool whirlpool) piece = whirlpool.GetCapturedPiece();
        return piece is { isPieceFruit: true } or RackPieceColorize { WasColorized: true };
    }
}
