using static Stage.Ui;

/// <summary>Something that only this season gives, before it is the player's: he may look at it from near.</summary>
/// <param name="reward">Clothes for the board, or a sticker.</param>
/// <param name="offersPass">The answer is whether he wants to see the pass.</param>
public sealed class BattlePassLevelCustomizationRewardPreviewDialog(BattlePassContext season, GameReward reward, bool offersPass)
    : ModalDialog, IAsks<bool>, IHasLayout
{
    public static BattlePassLevelCustomizationRewardPreviewDialog Example =>
        new(BattlePassContext.Example, BattlePassContext.Example.GetRewardByTier(BattlePassContext.GetGrandRewardTiers().First, true)!, true);

    public Element Layout()
    {
        var isTheme = reward.RewardType == GameRewardType.Theme;
        var close = Button("green", Say("OK"), 190, 68).OnEnter().Answers(false);
        return Notice(
            season.UIData?.ribbon ?? "green",
            Say(isTheme ? "BattlePass_ZAZReward2" : "BattlePass_EOSreward1"),
            Icon(RewardCards.PictureOf(reward), isTheme ? 280 : 190),
            Text(season.GetThemeName(reward.Extra!), TextStyle.Headline), isTheme ? Text(Say(reward.Extra + "_description")).Sized(430) : Space(0),
            offersPass ? Row(16, Button("amber", Say("BattlePass_Premium_Title"), 220, 68).Named("Pass").Answers(true), close) : close).CanClose();
    }
}
