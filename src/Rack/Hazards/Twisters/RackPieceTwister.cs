/*
 * Holds what a twister on the board shows: its colour, its countdown and whether it rages.
 * RackFeatureTwister sets the first two and RackActionTwister switches the raging on and off.
 * Changes of number and raging go through ShowChange, and TwisterSprites reads both values to pick
 * the digit and the storm. The rules for counting and whirling aren't kept here.
 */
namespace CoreRack;

/// <summary>It stays where it is and counts down. Its colour, which it takes from what is cleared beside it, is what it will draw in.</summary>
public sealed class RackPieceTwister : RackPieceDynamicColor
{
    public const string ID = "twister";

    private static Template? _template;

    /// <summary>
    /// Below 0 there is no colour. It is kept apart from FoodIndex, which Init sets to -1, so the
    /// colour it collects doesn't make it a piece of that colour.
    /// </summary>
    private int _indicatorColor = -1;
    private int _countdownNumber;
    private bool _isRaging;

    public int IndicatorColor
    {
        get => _indicatorColor;
        set
        {
            // lastRequestedColor is set before ChangeColor is called and also when the colour is
            // taken away; only the repaint is left out for a negative value.
            _indicatorColor = lastRequestedColor = value;
            if (value >= 0) ChangeColor();
        }
    }

    public int CountdownNumber
    {
        get => _countdownNumber;
        set
        {
            _countdownNumber = value;
            ShowChange();
        }
    }

    public bool IsRaging
    {
        get => _isRaging;
        private set
        {
            _isRaging = value;
            ShowChange();
        }
    }

    public static RackPieceTwister CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var twister = new RackPieceTwister { _rack = rack };
        twister.Init(x, y, target);
        return twister;
    }

    public override HitBy HitBy => HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.KeepsDropsUp | PieceTraits.StopsWhirlpools;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => null;

    public override string GetID() => ID;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        FoodIndex = -1;
        // Set after base.Init so that these values stand. The feature finds the twister by its
        // coordinate, so it must neither fall nor be swapped.
        _isMatchable = _isCascadable = _isSwappable = false;
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureTwister>();
        LoadLook("Twister", ref _template);
    }

    public override Fruit? CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals) =>
        IsThere ? fruit : base.CreateFruit(parent, sortingOffset, skipVisuals);

    /// <summary>
    /// Looks idle, but the setter runs again and repaints, now that there is a fruit to take the
    /// colour.
    /// </summary>
    public override void PostFruitCreated() => IndicatorColor = _indicatorColor;

    public override bool CanPop() => false;

    public override bool CanSelect() => false;

    public override bool IsHazard() => true;

    public override bool CanMatchAdjacentChangeColor() => true;

    public override bool CanChangeColorThisTurn() => true;

    public override bool CanPaintTargetPiece(int foodIndex) => foodIndex == IndicatorColor;

    public override bool TryChangeColor(int colorIndex, ColorChange type, RackTarget? target, bool forceChange)
    {
        // The base is asked last, so it isn't troubled with an invalid or unchanged colour. If it
        // refuses, the indicator stays as it was.
        if (type == ColorChange.None || colorIndex < 0 || colorIndex == IndicatorColor || !base.TryChangeColor(colorIndex, type, target, forceChange))
            return false;
        IndicatorColor = colorIndex;
        return true;
    }

    public void StartTwisterVFX() => IsRaging = true;

    public void EndTwisterVFX() => IsRaging = false;
}
