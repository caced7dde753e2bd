/// <summary>The small levels that open what is stuck in a room.</summary>
[LevelKindBook]
public static class RevealLevels
{
    public static LevelKind Kind => new("reveal", 10000, 19999)
    {
        EarnsCrowns = true,
        Events = EventPoints.FirstWin,
        Stake = LevelStake.AlwaysLife,
        TakesHelpers = false,
        AssistanceSetting = "sympathy_assistance_enabled_reveal",
        HudLook = "Rush",
    };
}
