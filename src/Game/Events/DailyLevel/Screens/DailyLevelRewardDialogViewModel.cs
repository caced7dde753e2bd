using static Stage.Ui;

/// <summary>Yesterday's paper has the player's name in it, and something comes with that.</summary>
/// <param name="total">So many have played it.</param>
public sealed class DailyLevelRewardDialogViewModel(DailyLevelManager paper, BaseLeaderboardMember? own, int total) : PrizeDialog, IHasLayout
{
    /// <summary>Up to here it is worth a headline.</summary>
    private const int InTheHeadline = 10;

    public static DailyLevelRewardDialogViewModel Example => new(DailyLevelManager.Instance.OrNull() ?? new(), BaseLeaderboardMember.Examples[2], 86);

    public Element Layout()
    {
        var rank = own?.Rank + 1 ?? 0;
        var kind = rank <= InTheHeadline ? "DailyLevel_Reward" : "DailyLevel_Reward_Low";
        return Notice("teal", Say("DailyLevel_Title"), Icon("event-puzzle", 84), Text(Say(kind + "_Title"), TextStyle.Headline),
            Text(
                Say(kind + "_Body", "rank", rank, "total", total, "points", LocaleFormatter.formatNumber(own?.Score ?? 0)),
                TextStyle.Lead).Sized(460),
            Divider(420),
            Row(36, own == null ? Space(0) : PaperNames.Photo(own, 118), RewardCards.Row(DailyLevelManager.GetPotentialRewards(rank))),
            Button("green", Say("Event_TakeThem"), 260, 72).Named("Take").OnEnter().Answers("Take"));
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Prizes = [.. Object.AllBelow<PictureWidget>().Where(static picture => picture.Object.Name == "Reward").Select(static picture => picture.Object)];
    }

    protected override IReadOnlyList<GameReward> Grant() => paper.GrantRewards();
}
