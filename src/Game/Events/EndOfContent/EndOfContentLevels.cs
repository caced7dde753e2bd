/// <summary>Mirabelle's recipes.</summary>
[LevelKindBook]
public static class EndOfContentLevels
{
    public static LevelKind Kind => new("eoc", 20001, 20999)
    {
        EarnsCrowns = true,
        KeepsHighScore = false,
        CountsAttemptsTogether = true,
        Events = EventPoints.Always,
        EventsSetting = "eoc_allow_events",
        IsOpen = static () => EndOfContentFeatureManager.Instance.OrNull() is { State: RecipeState.Active },
        GoldSettings = "_EOC",
        MoveOffers = ["eoc"],
        OfferText = "EOC_DesperateBuy",
        AssistanceSetting = "sympathy_assistance_enabled_eoc",
        HudLook = "Rush",
        Emblem = "event-recipes",
        EmblemOf = static _ => EndOfContentFeatureManager.Instance.OrNull()?.RecipeProgressManager.DishOfCourse,
        AlwaysHasBonusRound = true,
        NumberAt = static place => EndOfContentFeatureManager.Instance.OrNull()?.GetNumberInCourse(place) ?? place + 1,
        ReturnsToRow = false,
        WhenBackHome = static () => EndOfContentFeatureManager.Instance.OrNull()?.QueueMainDialog(),
    };
}
