using static Stage.Ui;

/// <summary>How a reward is shown wherever it has no look of its own.</summary>
[TemplateBook]
internal static class RewardTemplates
{
    private const float Size = 84;

    public static void Register() => Templates.Add(GameReward.GENERIC_REWARD_TEMPLATE, static root =>
    {
        root.Add<PictureWidget>(static picture => (picture.Width, picture.Height) = (Size, Size));
        var view = root.Add<GenericRewardViewModel>();
        var amount = Text("", TextStyle.Figure.Sized(30)).Shows(nameof(BaseGameRewardViewModel.Amount)).Named("Amount").Build(root);
        (amount.LocalPosition, amount.IsActive) = (new(0, -Size * .62f, 0), false);
        view.AmountLabel = amount;
    });
}
