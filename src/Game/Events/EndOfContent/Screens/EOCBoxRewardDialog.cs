using static Stage.Ui;

/// <summary>A box is full.</summary>
public sealed class EOCBoxRewardDialog(EOCBoxData box, IReadOnlyList<GameReward> rewards) : PrizeDialog, IHasLayout
{
    public static EOCBoxRewardDialog Example => new(EOCBoxManager.Boxes[0], GameRewardManager.ParseRewards("Reward_Inv_Gold-60,Reward_Inv_Palette-2"));

    public Element Layout() => Notice("gold", Say("EOC_Box_Full_Title"), Text(Say("EOC_Box_Full_Body"), TextStyle.Lead), Divider(420),
        Row(34, SweetBox.Layout(box, 190, static _ => true), RewardCards.Row(rewards).Do(row => Prizes = [.. row.Children])),
        Button("green", Say("Race_Take"), 250, 72).Named("Take").OnEnter().Answers("Take"))
        .Add<TriggerSound>(static sound => sound.sounds.soundIds = ["SweetBoxOpened"]);

    protected override IReadOnlyList<GameReward> Grant() => EndOfContentFeatureManager.Instance.OrNull()?.BoxRewardsComplete() ?? [];
}
