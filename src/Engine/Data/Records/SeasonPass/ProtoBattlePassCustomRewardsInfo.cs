using MarzelMatch.Data;

/// <summary>The look of a season.</summary>
[ProtoDerivedFromData(710)]
public class ProtoBattlePassCustomRewardsInfo : ProtoData
{
    [Field(4)] public string? hudTheme { get; set; }
    [Field(5)] public string? themeHudIcon { get; set; }
}
