/// <summary>
/// Asks whether the player likes it here. Who does can say so where others look for games, who doesn't can tell the help why. Nobody is asked as long as
/// the publisher names no page for it.
/// </summary>
public static class RateGameUtil
{
    private const string RateUsURL = "RateUsURL";
    private const string RateThisGame = "RateThisGame_";

    /// <summary>The publisher has named a page.</summary>
    public static bool HasPage => Page != "";

    private static string Flag => RateThisGame + JXPlugin.GetModel();
    private static string Page => HostPage.Of(RateUsURL + JXPlugin.GetModel());

    /// <summary>For the card that asks.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() =>
        ProtoExpression.RegisterFunction("canShowRateGameMotd", null, static (_, _) => HasPage && InventoryHelper.GetFlag(Flag) == 0);

    public static void PreRateGame()
    {
        var answer = Dialogs.Queue(new PreRateThisGameDialog());
        answer.OnCompleted(() =>
        {
            if (answer.Value == PreRateThisGameDialog.Answer.Good) Dialogs.Queue(new RateThisGamePanel());
            else if (answer.Value == PreRateThisGameDialog.Answer.Bad) AskWhatWouldBeBetter();
        });
    }

    /// <summary>Where his words lie, and where an answer comes, he sees afterwards.</summary>
    private static void AskWhatWouldBeBetter()
    {
        if (!JXGameManager.IsHelpshiftEnabled)
        {
            JXGameManager.showFAQ();
            return;
        }

        var answer = Dialogs.Queue(new FeedbackDialog(JXGameManager.GetHelpshiftInstance(), HelpDesk.AboutPlayer(JXGameManager.getFAQConfig(null, "", true))));
        answer.OnCompleted(() =>
        {
            if (answer.Value) JXGameManager.showConversation();
        });
    }

    /// <summary>False without a connection.</summary>
    public static bool RateGame()
    {
        if (!GlobalHelper.IsOnline) return false;
        JXPlugin.OpenWebView(Page);
        InventoryHelper.SetFlag(Flag, 1);
        return true;
    }
}
