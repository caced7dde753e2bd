using static Stage.Ui;

/// <summary>The season is over. Whatever the player hasn't picked yet is handed to him.</summary>
public sealed class BattlePassEndDialog(BattlePassContext season) : PrizeDialog, IHasLayout
{
    private const int Columns = 7;
    private const float PrizeHeight = 52;
    private const string LeftOver = "battlepass_main_ui_season_end";

    public static BattlePassEndDialog Example
    {
        get
        {
            var season = BattlePassContext.Example;
            season.GrantMilestonePoints(1000);
            season.CollectAll();
            return new(season);
        }
    }

    public Element Layout()
    {
        var look = season.UIData ?? new();
        var isWhole = season.AreAllMilestoneUnlocked;
        var gifts = season.PendingRewards;
        return Frame("panel-large", 56, 40,
            Column(12, Space(480, 62), Text(Say(isWhole ? "BattlePass_End_Title" : "BattlePass_End_Title_Part"), TextStyle.Headline),
                    Text(Say(gifts.Count > 0 ? "BattlePass_End_Body" : "BattlePass_End_Body_Nothing"), TextStyle.Lead.Sized(21)).Sized(460), Divider(400),
                    gifts.Count > 0
                        ? Grid(Columns, 14, [.. gifts.Select(static gift => RewardCards.Card(gift, PrizeHeight))]).Do(built => Prizes = [.. built.Children])
                        : Row(16, RewardCards.Row(season.GetAcquiredRewards()), Icon("check-on", 34)), // he has had them
                    Text(Say("BattlePass_Leaf", "num", season.CurrMilestoneTier), TextStyle.Figure),
                    Space(0, 4),
                    Button("green", Say(gifts.Count > 0 ? "Event_TakeThem" : "OK"), 260, 76).Named("Take").OnEnter().Answers("Take")))
            .Named("Sheet").Shape(static box => box.MostWidth = 700).FitsWindow(EventEndDialog.PictureAbove).Add<HitArea>()
            .Over(.5f, 0, Icon(look.icon, 138), 0, -56).Over(.5f, 0, Ribbon(look.ribbon, season.SeasonName).Named("Title"), 0, 50);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        if (season.PendingRewards.Count > 0) StatManager.TrackCount("battlepass", LeftOver, "view", 1);
        else TrackEnd("view");
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        if (season.PendingRewards.Count > 0)
            StatManager.TrackCount(
                "battlepass", LeftOver, "click_claim_all", $"{season.CurrMilestoneTier}", Pass, season.Bucket, season.GetMilestoneForStats(),
                2 * (season.CurrMilestoneTier + 1));
        else TrackEnd("click_ok");
        return season.GrantPendingRewards();
    }

    private string Pass => season.IsPremiumUser ? "premium" : "free";

    /// <summary>Nothing was left over.</summary>
    private void TrackEnd(string phylum) => StatManager.TrackCount(
        "battlepass", "battlepass_season_end_popup", phylum, "", Pass, season.Bucket, season.GetMilestoneForStats(), season.CurrMilestoneTier);
}
