using static Stage.Ui;

/// <summary>The game had ended while the wheel was turning: here is what it has stopped at.</summary>
public sealed class SpinTheWheelUnacknowledgedRewardDialog(SpinTheWheelContext wheel) : PrizeDialog, IHasLayout
{
    public static SpinTheWheelUnacknowledgedRewardDialog Example => new(SpinTheWheelContext.Example);

    public Element Layout()
    {
        var reward = wheel.UnacknowledgedReward is { } owed ? wheel.GetReward(owed) : null;
        return Notice(
            "gold", Say("SpinTheWheel_Title"),
            Text(Say("SpinTheWheel_Unpaid_Title"), TextStyle.Headline),
            Text(Say("SpinTheWheel_Unpaid_Body"), TextStyle.Lead).Sized(430),
            RewardCards.Row(reward == null ? [] : [reward], 96).Do(row => Prizes = [.. row.Children]),
            Button("green", Say("SpinTheWheel_Take"), 250, 76).Named("Take").OnEnter().Answers("Take"));
    }

    protected override IReadOnlyList<GameReward> Grant() => wheel.GrantUnacknowledgedReward() is { } reward ? [reward] : [];
}
