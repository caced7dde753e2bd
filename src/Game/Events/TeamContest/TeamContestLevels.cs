using static Stage.Ui;

/// <summary>The race of the red boat and the blue one.</summary>
[LevelKindBook]
public static class TeamContestLevels
{
    public static LevelKind Kind => new("team_contest", 50001, 51999)
    {
        EarnsCrowns = true,
        KeepsHighScore = false,
        CountsAttemptsAnew = true,
        Events = EventPoints.Always,
        EventsSetting = "choco_champs_allow_events",
        IsOpen = static () => ZuzuvevedezUrizivFeatureManager.Instance.OrNull() is { State: ContestState.Active, SecondsLeft: > 0 },
        GoldSettings = "_EOC",
        MoveOffers = ["eoc"],
        AtStake = static () => ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.GetPointsForCurrentLevelAndCurrentAttempts() ?? 0,
        AfterWin = static () => Row(12, Icon("boat-stroke", 76),
            Text($"+{LocaleFormatter.formatNumber(ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.StrokesOfLastWin ?? 0)}", TextStyle.BigFigure))
            .Named("Strokes"),
        AfterLoss = static () => ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.PostLevelLossWatchToEarn.OrNull()?.ButtonFor(),
        OfferText = "CC_DesperateBuy",
        QuitText = "CC_AtStake_Quit",
        BesideMenus = BesideMenus,
        AssistanceSetting = "sympathy_assistance_enabled_eoc",
        HudLook = "Rush",
        Emblem = "event-boats",
        EmblemOf = static _ =>
            ZuzuvevedezUrizivFeatureManager.Instance.OrNull() is { } contest ? "boat-pennant-" + ContestBoat.ColourOf(contest.Context.TeamColor) : null,
        AlwaysHasBonusRound = true,
        // The next one, or the one that was just won.
        NumberAt = static place => ZuzuvevedezUrizivFeatureManager.Instance.OrNull() is not { } contest
            ? place + 1
            : contest.LevelNumber - (place == contest.LevelNumberIndex ? 0 : 1),
        ReturnsToRow = false,
        WhenBackHome = static () => ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.ComeBack(),
    };

    /// <summary>What a win is worth now, and what the next attempt would be worth.</summary>
    private static Element BesideMenus(bool isLeaving)
    {
        var contest = ZuzuvevedezUrizivFeatureManager.Instance;
        var (now, next) =
            (contest.OrNull()?.GetPointsForCurrentLevelAndCurrentAttempts() ?? 0, contest.OrNull()?.GetPointsForCurrentLevelAndNextAttempt() ?? 0);
        if (!isLeaving || now == next) return EventCard.Count("boat-stroke", now);
        return EventCards.Entry(12, 10, Column(4, Icon("boat-stroke", 48), Row(6, Number(now), Mark("arrow-right", 14, TextStyle.SoftInk), Number(next))))
            .Shape(static box => box.FixedWidth = EventCard.Width);

        static Element Number(int strokes) => Text(LocaleFormatter.formatNumber(strokes), TextStyle.Figure.Sized(21));
    }
}
