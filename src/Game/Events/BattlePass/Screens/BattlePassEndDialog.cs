using static Stage.Ui;

/// <summary>The season is over. Whatever the player hasn't picked yet is handed to him.</summary>
public sealed class BattlePassEndDialog(BattlePassContext season) : PrizeDialog, IHasLayout
{
    private const int Columns = 7;
    private const float PrizeHeight = 52;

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
                        : Column(12,
                            RewardCards.Row(season.GetAcquiredRewards()),
                            Text(Say("BattlePass_Leaf", "num", season.CurrMilestoneTier), TextStyle.Figure)),
                    Space(0, 4),
                    Button("green", Say(gifts.Count > 0 ? "Event_TakeThem" : "OK"), 260, 76).Named("Take").OnEnter().OnClick(Take)))
            .Named("Sheet").Shape(static box => box.MostWidth = 700).FitsWindow().Add<HitArea>()
            .Over(.5f, 0, Icon(look.icon, 138), 0, -56).Over(.5f, 0, Ribbon(look.ribbon, season.SeasonName).Named("Title"), 0, 50);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Track("view");
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        Track("click_ok");
        GameReward[] gifts = [.. season.PendingRewards];
        season.GrantPendingRewards();
        return gifts;
    }

    private void Track(string phylum) => StatManager.TrackCount(
        "battlepass", "battlepass_season_end_popup", phylum, "", season.IsPremiumUser ? "premium" : "free", season.Bucket,
        season.GetMilestoneForStats(), season.CurrMilestoneTier);
}
