/*
 * Defines the barrel piece: colourless when made, swapped on its own, and set off through Trigger.
 * Trigger decides between doing nothing yet, queuing RackActionDoSuper and simply popping,
 * depending on whether the barrel is claimed, was hit by a splitter or has been triggered before.
 * FoodIndex and the combination carry what the barrel is to take, so they must be set before the
 * action is queued.
 */
namespace CoreRack;

/// <summary>Takes the colour of whatever it is swapped with off the board, or does what the special beside it does, larger.</summary>
public sealed class RackPieceBarrel : RackPiece
{
    public const string ID = "barrel";

    private static Template? _customGraphicTemplate_barrel;

    public static RackPieceBarrel CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        // The rack has to be set before Init, which raises a notification through it.
        var barrel = new RackPieceBarrel { _rack = rack };
        barrel.Init(x, y, target);
        return barrel;
    }

    public override HitBy HitBy => HitBy.Twister | HitBy.Specials | HitBy.Helpers | HitBy.Walkers;

    public override PieceTraits Traits => PieceTraits.ClearsMud | PieceTraits.ClearsWay;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        LoadLook("Basket", ref _customGraphicTemplate_barrel);
        // -1 stands for no colour; RackActionConsumeBarrel then picks one from the board.
        FoodIndex = -1;
        _selectionCount = 0;
        _isSpecialSingleSwappable = true;
        ResetCombo();
        _rack.Notifications.RaiseBarrelCreated();
    }

    /// <summary>
    /// The offset passed in is ignored in favour of the barrel's own depth setting.
    /// </summary>
    public override Fruit? CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals) =>
        base.CreateFruit(parent, CoreRackSettings.BarrelDepthOffset, skipVisuals);

    public override void AddCustomFruitParts() => _fruitObject.OrNull()?.Add<FruitBarrel>();

    /// <summary>
    /// Matching and popping by a neighbour exclude each other, so both flags change together.
    /// </summary>
    public override void TryEnablePopAdjacent()
    {
        _isMatchable = false;
        IsPopAdjacentTriggerEnabled = true;
    }

    public override void TryDisablePopAdjacent()
    {
        _isMatchable = true;
        IsPopAdjacentTriggerEnabled = false;
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        // When only swaps may set off specials, a splitter or an explosion just clears the colour,
        // and the barrel stays untriggered.
        if (CoreRackSettings.SupersTriggerFromSwapOnly && (WasSplitterTriggered || IsExploding))
        {
            FoodIndex = -1;
            return;
        }

        _rack.Notifications.RaiseMissileLaunched();
        // Kept from before this call, since WasTriggered is set further down.
        var wasTriggered = WasTriggered;
        // Another special holds the barrel, so it is only marked and queues nothing itself.
        if (!isDragChain && ClaimedBySuperLevel > 0)
        {
            WasTriggered = true;
            return;
        }

        if (WasSplitterTriggered)
        {
            WasTriggered = true;
            ResetCombo();
            // The splitter's piece becomes the partner and gives its colour, but the combination
            // stays at none, so the barrel acts as a plain one of that colour.
            if (SourceSplitterHint?.RackPieceParent is { } partner)
            {
                SetComboPiece(partner, false);
                Combo = ECombo.EC_None;
                FoodIndex = partner.FoodIndex;
            }

            RackActionDoSuper.QueueAction(parentAction, this, true);
            return;
        }

        // A barrel that has already done its work is only popped.
        if (wasTriggered)
        {
            RackActionPopFruit.QueueAction(parentAction, this);
            return;
        }

        WasTriggered = true;
        RackActionDoSuper.QueueAction(parentAction, this, false);
        // The dragger has no further part in the combination and is popped separately.
        if (Combo == ECombo.EC_Dragger && ComboPiece != null) RackActionPopFruit.QueueAction(parentAction, ComboPiece);
    }
}
