/*
 * Shows the pending rewards of SourceType.StarSink as cards and, through Grant, has
 * GameRewardManager hand them over. Layout gives the cards to PrizeDialog as its Prizes, and
 * closing restarts the cooldown and settles the cohort anew.
 */
using static Stage.Ui;

/// <summary>What the Pipkins have left. It lies ready in the save until it is taken.</summary>
public sealed class StarSinkRewardsDialog : PrizeDialog, IHasLayout
{
    private static List<GameReward> Rewards => GameRewardManager.Instance.OrNull()?.GetPendingRewards(SourceType.StarSink) ?? [];

    public Element Layout() => Notice("gold", Say("SS_Done_Title"), Icon("paint-bucket-yellow", 120), Text(Say("SS_Done_Body"), TextStyle.Lead).Sized(440),
        RewardCards.Row(Rewards).Do(row => Prizes = [.. row.Children]),
        Button("green", Say("SS_Take"), 240, 76).Named("Take").OnEnter().Answers("Take"));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (StarSinkManager.Instance.OrNull() is { } day) day.Count("dialog", "view_reward", day.StarsSunk);
    }

    public override void OnClose()
    {
        base.OnClose();
        if (StarSinkManager.Instance.OrNull() is not { } day) return;
        day.UpdateLastShownDialogTimestamp();
        // After the timestamp, since IsDue reckons its pause from it: the other way round, the
        // next painting day could be offered on the spot.
        day.UpdateCurrentCohortAndScheduleMotd();
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        var rewards = GameRewardManager.Instance.OrNull()?.GrantPendingRewards(SourceType.StarSink) ?? [];
        if (StarSinkManager.Instance.OrNull() is { } day) day.Count("ui_nav", "claim_reward", day.StarsSunk);
        return rewards;
    }
}
