using static Stage.Ui;

/// <summary>What the Pipkins have left. It lies ready in the save until it is taken.</summary>
public sealed class StarSinkRewardsDialog : ModalDialog, IHasLayout
{
    private static List<GameReward> Rewards => GameRewardManager.Instance.OrNull()?.GetPendingRewards(SourceType.StarSink) ?? [];

    public Element Layout() => Notice("gold", Say("SS_Done_Title"), Icon("paint-bucket-yellow", 120), Text(Say("SS_Done_Body"), TextStyle.Lead).Sized(440),
        Row(24).Do(static row => Rewards.ForEach(reward => reward.SpawnRewardObject(row, true))),
        Button("green", Say("SS_Take"), 240, 76).OnEnter().Answers("Take", true));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (StarSinkManager.Instance.OrNull() is { } day) day.Count("dialog", "view_reward", day.StarsSunk);
    }

    /// <summary>However it closes: it is the player's.</summary>
    public override void OnClose()
    {
        base.OnClose();
        GameRewardManager.Instance.OrNull()?.GrantPendingRewards(SourceType.StarSink);
        if (StarSinkManager.Instance.OrNull() is not { } day) return;
        day.Count("ui_nav", "claim_reward", day.StarsSunk);
        day.UpdateLastShownDialogTimestamp();
        day.UpdateCurrentCohortAndScheduleMotd();
    }
}
