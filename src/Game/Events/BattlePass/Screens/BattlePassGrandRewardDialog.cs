using static Stage.Ui;

/// <summary>Something that only this season gives: clothes for the board, or a sticker. He has it already.</summary>
public sealed class BattlePassGrandRewardDialog(BattlePassContext season, GameReward reward) : ModalDialog, IHasLayout
{
    public static BattlePassGrandRewardDialog Example => new(BattlePassContext.Example, GameReward.Create("Reward_Sticker", 1, extra: "sticker-star")!);

    public Element Layout()
    {
        var look = season.UIData ?? new();
        var isTheme = reward.RewardType == GameRewardType.Theme;
        return Notice(look.ribbon, Say(isTheme ? "BattlePass_ZAZReward2" : "BattlePass_EOSreward1"), Icon(RewardCards.PictureOf(reward), isTheme ? 190 : 140),
            Text(season.GetThemeName(reward.Extra!), TextStyle.Headline), Button("green", Say("Great"), 240, 72).OnEnter().Answers("OK", true));
    }
}
