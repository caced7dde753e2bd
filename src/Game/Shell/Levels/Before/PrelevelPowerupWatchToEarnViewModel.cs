using static Stage.Ui;

/// <summary>The way to the clip, beside the helpers. It is there only while there is one.</summary>
public class PrelevelPowerupWatchToEarnViewModel : ViewModelBase
{
    private SceneObject _button = null!;

    public static Element Layout(ViewModelBase parent) => new Element("Clip").Add<PrelevelPowerupWatchToEarnViewModel>().Do(place =>
    {
        var model = place.Get<PrelevelPowerupWatchToEarnViewModel>()!;
        model._button = Press("square-white", Icon("film", 56), PrelevelPowerupCell.Size).Named("WatchClip").OnClick(model.OnClick)
            .Over(.5f, 0, Chip("white", QLoc.T2("Dialogs", "DesperateBuy_Free"), "", 26), 0, 2).Build(place);
        model.Initialize(parent, []);
    });

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        Show();
    }

    /// <summary>Without a life nothing could be taken along.</summary>
    public void OnClick()
    {
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not PrelevelPowerupAdState } states) return;
        if (!Packages.IsOnline) states.PushGameState<OfflineState>();
        else if (LevelNodesBarState.HasRequiredResourceToPlayLevel(true))
        {
            states.PushGameState<PrelevelPowerupAdState>();
            PrelevelPowerupManager.Instance.OrNull()?.TrackWatchToEarnStats();
        }
        else states.RemoveStateFromStack<LevelNodesBarState>();
    }

    protected override void OnCreated() => GameNotifications.RewardAdsRefreshed += Show;

    protected override void OnDestroyed()
    {
        GameNotifications.RewardAdsRefreshed -= Show;
        base.OnDestroyed();
    }

    private void Show() =>
        _button.IsActive = PrelevelPowerupManager.Instance.OrNull() is { } manager
            && manager.HasClipFor((Parent as PreLevelViewModel).OrNull()?.LevelNumber ?? 0);
}
