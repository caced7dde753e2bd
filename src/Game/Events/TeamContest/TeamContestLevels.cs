/// <summary>The race of the red boat and the blue one.</summary>
[LevelKindBook]
public static class TeamContestLevels
{
    public static LevelKind Kind => new("team_contest", 50001, 51999)
    {
        EarnsCrowns = true,
        KeepsHighScore = false,
        Events = EventPoints.Always,
        EventsSetting = "choco_champs_allow_events",
        PaysStar = false,
        MoveOffers = ["eoc"],
        AtStake = static () => ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.GetPointsForCurrentLevelAndCurrentAttempts() ?? 0,
        AfterLoss = static () => ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.PostLevelLossWatchToEarn.OrNull()?.ButtonFor(),
        OfferText = "CC_DesperateBuy",
        QuitText = "CC_AtStake_Quit",
        AssistanceSetting = "sympathy_assistance_enabled_eoc",
        HudLook = "Rush",
        Emblem = "event-boats",
        ReturnsToRow = false,
        WhenBackHome = static () => ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.QueueMainDialog(),
    };
}
