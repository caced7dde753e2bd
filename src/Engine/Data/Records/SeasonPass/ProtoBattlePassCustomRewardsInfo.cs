using MarzelMatch.Data;

/// <summary>The look of a season.</summary>
[ProtoDerivedFromData(710)]
public class ProtoBattlePassCustomRewardsInfo : ProtoData
{
    /// <summary>The scenery behind the board; without one it stays that of the level.</summary>
    [Field(3)] public string? backgroundTemplate { get; set; }

    [Field(4)] public string? hudTheme { get; set; }
    [Field(5)] public string? themeHudIcon { get; set; }
}
