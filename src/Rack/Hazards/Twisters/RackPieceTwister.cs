namespace CoreRack;

/// <summary>It stays where it is and counts down. Its colour, which it takes from what is cleared beside it, is what it will draw in.</summary>
public sealed class RackPieceTwister : RackPieceDynamicColor
{
    public const string ID = "twister";

    private static Template? _template;

    private int _indicatorColor = -1;
    private int _countdownNumber;
    private SceneObject? _numbers;
    private SceneObject? _storm;

    public int IndicatorColor
    {
        get => _indicatorColor;
        set
        {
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
            if (!_numbers.Exists()) return;
            foreach (var number in _numbers.Children) number.IsActive = number.Name == $"number{value}";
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
        _isMatchable = _isCascadable = _isSwappable = false;
        IsPopAdjacentTriggerEnabled = true;
        Feature = _rack.RackDef.GetFeature<RackFeatureTwister>();
        LoadCustomGraphicTemplate("RackArt/RackItem_Twister", ref _template);
    }

    public override Fruit? CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals) =>
        IsThere ? SeenFruit : base.CreateFruit(parent, sortingOffset, skipVisuals);

    public override void PostFruitCreated()
    {
        if (!_rackItemObject.Exists()) return;
        animator = _rackItemObject.Find("ColorSwitch_container")?.GetBelow<Animator>(true);
        (_numbers, _storm) = (_rackItemObject.Find("Number_Indicator_Container"), _rackItemObject.Find("Storm_VFX"));
        (IndicatorColor, CountdownNumber) = (_indicatorColor, _countdownNumber);
    }

    public override bool CanPop() => false;

    public override bool CanSelect() => false;

    public override bool IsHazard() => true;

    public override bool CanMatchAdjacentChangeColor() => true;

    public override bool CanChangeColorThisTurn() => true;

    public override bool CanPaintTargetPiece(int foodIndex) => foodIndex == IndicatorColor;

    public override bool TryChangeColor(int colorIndex, ColorChange type, RackTarget? target, bool forceChange)
    {
        if (type == ColorChange.None || colorIndex < 0 || colorIndex == IndicatorColor || !base.TryChangeColor(colorIndex, type, target, forceChange)) return false;
        IndicatorColor = colorIndex;
        return true;
    }

    public void StartTwisterVFX() => ShowStorm(true);

    public void EndTwisterVFX() => ShowStorm(false);

    private void ShowStorm(bool isOn)
    {
        if (_storm.Exists()) _storm.IsActive = isOn;
    }
}
