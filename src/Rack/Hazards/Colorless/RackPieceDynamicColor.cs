namespace CoreRack;

/// <summary>A piece that takes its colour from what happens beside it.</summary>
public abstract class RackPieceDynamicColor : RackPiece
{
    /// <summary>Where a colour comes from.</summary>
    public enum ColorChange
    {
        None = 0,
        Paint = 1,
        Splitter = 2,
        Prized = 3,
        NeighborMatch = 4,
        Seeker = 5,
    }

    /// <summary>Stand for the colours of goals that have none of their own.</summary>
    public const int LUMARACOLOR = 999;
    public const int PLUMPCOLOR = 998;

    /// <summary>The last colour that it took, or one of those that stand for a goal; -1 for none.</summary>
    protected int lastRequestedColor = -1;

    public bool ChangedColorThisCollapse { get; protected set; }
    public bool ChangedColorThisTurn { get; protected set; }
    public bool ChangedColorEver { get; protected set; }

    /// <summary>It is the root of a match of this turn.</summary>
    public bool ClaimedByMatch { get; set; }

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        base.OnNeighboringPieceTriggered(parentAction, neighborPieceTriggered);
        if (neighborPieceTriggered != null && CanMatchAdjacentChangeColor())
            TryChangeColor(neighborPieceTriggered.FoodIndex, ColorChange.NeighborMatch, neighborPieceTriggered.RackTarget, false);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (ExplosionTriggerPiece is { } exploder) TryChangeColor(exploder.FoodIndex, ColorChange.Prized, exploder.RackTarget, false);
        base.Trigger(parentAction, isDragChain);
    }

    public override void EndOfRackUpdate()
    {
        base.EndOfRackUpdate();
        ChangedColorThisTurn = ClaimedByMatch = false;
    }

    public override void ClearTriggeredFlags()
    {
        base.ClearTriggeredFlags();
        ChangedColorThisCollapse = false;
    }

    public virtual bool CanMatchAdjacentChangeColor() => !_rack.Exists() || _rack.RackDef is not { DynamicColorMatchAdjacent: false };

    public virtual bool CanChangeColorThisTurn()
    {
        if (!_rack.Exists() || _rack.RackDef is not { } rackDef || ClaimedByDrag || ClaimedByMatch) return false;
        return rackDef.DynamicColorSecondaryColoring switch
        {
            RackDef.SecondaryColoringType.Once => !ChangedColorEver,
            RackDef.SecondaryColoringType.Move => !ChangedColorThisTurn,
            _ => !ChangedColorThisCollapse,
        };
    }

    /// <summary>True when it accepts the colour. Frost keeps every colour off.</summary>
    public virtual bool TryChangeColor(int colorIndex, ColorChange type, RackTarget? target, bool forceChange)
    {
        if (FrostCount >= 1 || !forceChange && !CanChangeColorThisTurn()) return false;
        if (target is { IsLumaraTarget: true } && _rack.Host.Legends is { AreLegendItemsCollectable: true }) colorIndex = LUMARACOLOR;
        else if (target is { HintName: "Plump" }) colorIndex = PLUMPCOLOR;
        if (colorIndex == -1 || colorIndex == lastRequestedColor) return false;
        lastRequestedColor = colorIndex;
        ChangedColorThisCollapse = ChangedColorThisTurn = ChangedColorEver = true;
        ListAsTouched();
        return true;
    }

    /// <summary>Shows the colour; each has an animation named by the letter that it has in level scripts.</summary>
    public virtual void ChangeColor()
    {
        TriggerAnimation(lastRequestedColor switch
        {
            PLUMPCOLOR => "l",
            LUMARACOLOR => "p",
            _ => ((char)('a' + lastRequestedColor)).ToString(),
        });
        fruit.OrNull()?.TakeColorOf(FoodIndex);
    }

    public virtual void TriggerAnimation(string name)
    {
        if (name.Length > 0) SetAnimationTrigger(name);
    }

    /// <summary>Paint of that colour aims at it.</summary>
    public virtual bool CanPaintTargetPiece(int foodIndex) => foodIndex == lastRequestedColor && foodIndex != -1;

    /// <summary>A line of light has gone through it; true when it has dealt with that.</summary>
    public virtual bool HitBySplitter() =>
        SourceSplitterHint is { RackPieceParent: { } source } splitter
            && TryChangeColor(splitter.LastValidFoodIndex, ColorChange.Splitter, source.RackTarget, false);
}
