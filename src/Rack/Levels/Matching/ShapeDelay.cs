namespace CoreRack;

/// <summary>How long each kind of match waits before it pops, and how long the board waits after a combination.</summary>
public sealed class ShapeDelay
{
    public enum DelayType
    {
        Stage = 0,
        Cascade = 1,
    }

    private const float TicksPerSecond = 60;
    private const int Categories = (int)RackEnums.MatchType.Dragging + 1;

    private static readonly Dictionary<RackEnums.MatchType, string> _labels = new()
    {
        [RackEnums.MatchType.Five] = "5",
        [RackEnums.MatchType.Four] = "4",
        [RackEnums.MatchType.Three] = "3",
        [RackEnums.MatchType.LT] = "LT",
        [RackEnums.MatchType.SuperT] = "SuperT",
        [RackEnums.MatchType.SuperT_PlayerCreated] = "SuperT_PlayerCreated",
        [RackEnums.MatchType.Square] = "Square",
        [RackEnums.MatchType.PrizedFruit] = "PF",
        [RackEnums.MatchType.Marvelbar] = "Marvelbar",
        [RackEnums.MatchType.PaintFruit] = "Paint",
        [RackEnums.MatchType.Splitter] = "Splitter",
        [RackEnums.MatchType.Dragging] = "Dragging",
        [RackEnums.MatchType.ComboBarrelToBarrel] = "Barrel_Barrel",
        [RackEnums.MatchType.ComboBarrelToPrizedFruit] = "Barrel_PF",
        [RackEnums.MatchType.ComboBarrelToFruit] = "Barrel",
        [RackEnums.MatchType.ComboBarrelToSplitter] = "Barrel_Splitter",
        [RackEnums.MatchType.ComboPrizedFruitToPrizedFruit] = "PF_PF",
        [RackEnums.MatchType.ComboPrizedFruitToSplitter] = "Splitter_PF",
        [RackEnums.MatchType.ComboSplitterToSplitter] = "Splitter_Splitter",
        [RackEnums.MatchType.ComboPaintToFruit] = "Paint",
        [RackEnums.MatchType.ComboPaintToBarrel] = "Paint_Barrel",
        [RackEnums.MatchType.ComboPaintToPaint] = "Paint_Paint",
        [RackEnums.MatchType.ComboPaintToPrizedFruit] = "Paint_PF",
        [RackEnums.MatchType.ComboPaintToSplitter] = "Paint_Splitter",
        [RackEnums.MatchType.ComboSeekerToFruit] = "Seeker",
        [RackEnums.MatchType.ComboSeekerToBarrel] = "Seeker_Barrel",
        [RackEnums.MatchType.ComboSeekerToPaint] = "Seeker_Paint",
        [RackEnums.MatchType.ComboSeekerToPrizedFruit] = "Seeker_PF",
        [RackEnums.MatchType.ComboSeekerToSplitter] = "Seeker_Splitter",
    };

    /// <summary>Each is read when it is first asked for: a game has few kinds of matches.</summary>
    private readonly float?[] _stageDelays = new float?[Categories];
    private readonly float?[] _cascadeDelays = new float?[Categories];

    /// <summary>The special or the combination that is firing.</summary>
    public RackEnums.MatchType CurrentSuperMatchType { get; set; }

    public float CascadeDelayTime { get; set; }

    public void GetTickSettings(RackEnums.MatchType shape, string? label)
    {
        _stageDelays[(int)shape] = label == null ? 0 : CoreRackSettings.GetSetting($"FlyDelay_{label}_ticks") / TicksPerSecond;
        _cascadeDelays[(int)shape] = label == null ? 0 : CoreRackSettings.GetSetting($"CollapseDelay_{label}_ticks") / TicksPerSecond;
    }

    public static RackEnums.MatchType GetShapeCategoryFromMatch(Rack rack, PieceMatch? match)
    {
        if (match == null) return RackEnums.MatchType.None;
        if (match.MatchType == RackEnums.MatchType.Marvelbar) return RackEnums.MatchType.Marvelbar;
        if (match.ExplodingCount > 0) return RackEnums.MatchType.PrizedFruit;
        if (match.PaintCount > 0) return RackEnums.MatchType.PaintFruit;
        switch (match.Shape)
        {
            case PieceMatch.ShapeType.L or PieceMatch.ShapeType.T: return RackEnums.MatchType.LT;
            case PieceMatch.ShapeType.SuperT:
                return rack.Exists() && rack.CollapseCountThisTurn == 0 ? RackEnums.MatchType.SuperT_PlayerCreated : RackEnums.MatchType.SuperT;
            case PieceMatch.ShapeType.Line when match.HighestCount > 4: return RackEnums.MatchType.Five;
            case PieceMatch.ShapeType.Line when match.HighestCount == 4: return RackEnums.MatchType.Four;
            case PieceMatch.ShapeType.Line when match.HighestCount == 3: return RackEnums.MatchType.Three;
            case PieceMatch.ShapeType.Square: return RackEnums.MatchType.Square;
            default: return match.SplitterCount > 0 ? RackEnums.MatchType.Splitter : match.MatchType;
        }
    }

    public float GetDelay(DelayType type, RackEnums.MatchType shape)
    {
        var delays = type == DelayType.Stage ? _stageDelays : _cascadeDelays;
        if ((uint)shape >= Categories) return 0;
        if (delays[(int)shape] == null) GetTickSettings(shape, _labels.GetValueOrDefault(shape));
        return delays[(int)shape]!.Value;
    }

    /// <summary>A combination has done its work: the cascade waits as long as it asks for.</summary>
    public void SuperComboEnd()
    {
        if (CurrentSuperMatchType is >= RackEnums.MatchType.ComboSplitterToSplitter and <= RackEnums.MatchType.ComboPaintToFruit)
            CascadeDelayTime = GetDelay(DelayType.Cascade, CurrentSuperMatchType);
    }
}
