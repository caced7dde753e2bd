using static Stage.Ui;

/// <summary>The gate stands open.</summary>
public sealed class BattlePassPurchaseCompleteDialog(BattlePassContext season) : ModalDialog, IHasLayout
{
    public static BattlePassPurchaseCompleteDialog Example => new(BattlePassContext.Example);

    public Element Layout() => Notice("gold", Say("BattlePass_Premium_Done_Title"), Icon(season.PassPicture, 230),
        Text(Say("BattlePass_Premium_Done_Body"), TextStyle.Lead).Sized(420), Button("green", Say("Great"), 240, 72).OnEnter().Answers("OK", true));

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount(
            "battlepass", "battlepass_premium_success", "view", "", season.Bucket, $"{StatManager.GetMaxLevelReached()}", season.GetMilestoneForStats(), 1);
    }

    public override void OnClose()
    {
        base.OnClose();
        StatManager.TrackCount("battlepass", "battlepass_premium_success", "click_awesome/click_close", 1);
    }
}
