using static Stage.Ui;

/// <summary>What messages of the game show: a reward's card, and that there is no clip now.</summary>
[TemplateBook]
internal static class RewardMessageTemplates
{
    public static void Register()
    {
        Templates.Add(GameReward.GENERIC_REWARD_TEMPLATE, static card =>
        {
            var view = card.Add<GenericRewardViewModel>();
            Column(2, Icon("gift", 96),
                Text("", TextStyle.Figure.Sized(30)).Shows(nameof(BaseGameRewardViewModel.Amount)).Do(label => view.AmountLabel = label)).Fill(card);
            view.AmountLabel!.IsActive = false;
        });
        FleetingTooltip.Register(W2EErrorTooltip.Path, W2EErrorTooltip.Write);
    }
}
