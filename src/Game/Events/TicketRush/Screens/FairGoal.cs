using static Stage.Ui;

/// <summary>What can be won at the fair, as its sheets show it.</summary>
internal static class FairGoal
{
    public static string TimeLeft =>
        LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(Math.Max(0, GoldenTicketManager.Instance.OrNull()?.TimeLeftForTimeframeSeconds ?? 0));

    /// <summary>The same in words, rounded down: where the clock beside it is the candle's.</summary>
    public static string LimitedTime
    {
        get
        {
            var left = (int)Math.Max(0, GoldenTicketManager.Instance.OrNull()?.TimeLeftForTimeframeSeconds ?? 0);
            var (unit, seconds) = left >= JXTime.SECONDS_IN_A_DAY ? ("Day", JXTime.SECONDS_IN_A_DAY)
                : left >= JXTime.SECONDS_IN_A_HOUR ? ("Hour", JXTime.SECONDS_IN_A_HOUR)
                : left >= JXTime.SECONDS_IN_A_MIN ? ("Minute", JXTime.SECONDS_IN_A_MIN)
                : ("Second", 1);
            return Say("GoldenTicketManager_LimitedTime", "num", left / seconds, "time", QLoc.TK("Dialogs", "GoldenTicketManager_" + unit, "", left / seconds));
        }
    }

    /// <summary>The way to the first lantern: past two gifts.</summary>
    public static Element Lantern(GoldenTicketManager fair)
    {
        var won = fair.RushHelper.ActiveRush?.LastLevelBeat ?? 0;
        var needed = GoldenTicketRushHelper.GetTokensNeededForMilestone(0, 1);
        var lantern = PictureOf(fair.ActiveTimeframe?.baseLEItemId);
        var (done, words) = fair.UsingV2 ? (won / (float)GoldenTicketManager.NumberOfLevelsInStage, Say("GoldenTicket_AllStalls"))
            : ((float)fair.RushHelper.Token / Math.Max(1, needed), Say("GoldenTicket_Tokens", "num", fair.RushHelper.Token, "total", needed));
        return Column(12, Text(words, TextStyle.Note.Sized(18)),
            Row(110, Gift(3, won), Gift(GoldenTicketManager.NumberOfLevelsInStage, won),
                Icon("row").Shape(static box => (box.FixedWidth, box.FixedHeight) = (88, 88)).Over(.5f, .5f, Icon(lantern + "-pencil", 74))),
            Bar("gold", Math.Min(1, done), 620, 20));
    }

    /// <summary>The pieces of the picture that turns the lantern to gold, and who else gathers.</summary>
    public static Element Picture(GoldenTicketManager fair)
    {
        var pieces = Column(8,
            FairPuzzle.Layout(fair, fair.ActiveTimeframe, 138, fair.RushHelper.Milestone),
            Text(Say("GoldenTicket_Pieces", "num", fair.RushHelper.Milestone, "total", fair.RewardHelper.TotalPuzzlePieceCount), TextStyle.Note));
        return Row(34, pieces, fair.UsingV2 ? Ranking(fair) : Column(10, Change(fair.ActiveTimeframe, 66),
            Text(Say("GoldenTicketRush-Manager-Hint1") + " " + Say("GoldenTicketManager_puzzle_hint1"), TextStyle.Note.Sized(18)).Sized(430, 66),
            Lanterns(fair)));
    }

    /// <summary>What becomes of the paper lantern when its picture is whole.</summary>
    public static Element Change(ProtoGoldenTicketTimeframe? timeframe, float height) => Row(height / 6,
        Icon(PictureOf(timeframe?.baseLEItemId), height),
        Mark("arrow-right", height * .23f, TextStyle.SoftInk),
        Icon(PictureOf(timeframe?.eliteLEItemId), height));

    /// <summary>Those that he has gathered. What the last evening has brought still has to come.</summary>
    private static Element Lanterns(GoldenTicketManager fair) =>
        Chip("white", LocaleFormatter.formatNumber(fair.RushHelper.VisibleToken), "event-lanterns", 30).Named("Lanterns");

    private static Element Ranking(GoldenTicketManager fair)
    {
        var board = fair.LeaderboardHelper;
        var title = Row(12, Text(Say("GoldenTicket_Ranking"), TextStyle.Lead), Timer(board.FormattedTimeRemaining, 26), Lanterns(fair));
        return Column(10, title, board.HasTalkedToLeaderboard && board.Leaderboard is { PlayerMember: not null } ? FairRanking.Layout(fair)
            : Text(Say("GoldenTicketRush-Manager-Hint2"), TextStyle.Body).Sized(420, 120));
    }

    public static string PictureOf(string? item) => JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(item)?.itemTemplateName ?? "event-lanterns";

    private static Element Gift(int stall, int won) =>
        Icon("row").Shape(static box => (box.FixedWidth, box.FixedHeight) = (88, 88))
            .Over(.5f, .5f, won >= stall ? Icon(FairPieces.ParcelOf(stall) + "-open", 68) : FairPieces.Parcel(stall, 68));

    private static string Say(string key, params object?[] values) => QLoc.T2("Dialogs", key, values);
}
