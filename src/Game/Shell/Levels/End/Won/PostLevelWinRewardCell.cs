using static Stage.Ui;

/// <summary>One of the rewards for a won level: its picture, and the amount that counts up to it.</summary>
public class PostLevelWinRewardCell : Component
{
    private const float Faded = .01f;
    private const float PictureSize = 60;

    /// <summary>Fade when the reward flies, and when it has arrived.</summary>
    public Widget?[] TweenOnCollection = [];

    public Widget?[] TweenOnDoneCollection = [];
    public float TweenDuration = .5f;
    public Label? _label;

    /// <summary>Where its pickups come from.</summary>
    public SceneObject Picture { get; private set; } = null!;

    public static PostLevelWinRewardCell Build(SceneObject grid, PostLevelWinRewardCellViewModel.Reward reward, string miscIcon = "")
    {
        var picture = Icon("", PictureSize).Named("Picture");
        // Three flowers pay it, beside the gold of the level.
        if (reward == PostLevelWinRewardCellViewModel.Reward.HighScore) picture.Over(1, 1, Icon("blossom", 34).Named("Reason"), -6, -8);
        if (reward == PostLevelWinRewardCellViewModel.Reward.SquadCrown && SquadsManager.Instance.OrNull() is { IsBoosterActive: true })
            picture.Over(1, 1, Chip("red", QLoc.T2("Dialogs", "XAmount", "n", 2), "", 26).Named("Reason"), -4, -6); // while the squad's lanterns burn
        var cell = Column(2, picture, Text("", TextStyle.Figure).Named("Amount")).Named(reward.ToString())
            .Add<PostLevelWinRewardCellViewModel>()
            .Do(built => built.Add<PostLevelWinRewardCell>(cell =>
            {
                cell.Picture = built.Child("Picture")!;
                cell._label = built.Child("Amount")!.Get<Label>();
                (cell.TweenOnCollection, cell.TweenOnDoneCollection) =
                    ([cell._label, .. cell.Picture.Child("Reason").OrNull()?.AllBelow<Widget>() ?? []], [cell.Picture.Get<Widget>()]);
            })).Build(grid).Get<PostLevelWinRewardCell>()!;
        cell.Setup(reward, miscIcon);
        return cell;
    }

    public void Setup(PostLevelWinRewardCellViewModel.Reward reward, string miscIcon)
    {
        var model = Get<PostLevelWinRewardCellViewModel>()!;
        model.Initialize(null, [reward, miscIcon]);
        Picture.Get<PictureWidget>()!.PictureName = model.Icon;
    }

    public void IncrementLabel(int start, int end, float duration)
    {
        if (_label.Exists()) this.To(end, duration, _ => start, static (cell, amount) => cell.Show(amount)).Alone();
    }

    public void OnCollecting() => Fade(TweenOnCollection);

    public void DoneCollecting() => Fade(TweenOnDoneCollection);

    private void Show(float amount) => _label!.Text = "+" + LocaleFormatter.formatNumber(MathF.Round(amount), "number");

    private void Fade(Widget?[] widgets)
    {
        foreach (var widget in widgets)
            if (widget.Exists()) widget.FadeTo(Faded, TweenDuration);
    }
}
