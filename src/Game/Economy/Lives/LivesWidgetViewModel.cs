/// <summary>The player's lives for screens that bind to them: the count, the heart, and how long until the next one.</summary>
public class LivesWidgetViewModel : ViewModelBase
{
    public LivesSpriteMap spriteSet = new();

    private GameLivesManager? _livesManager;

    public string FullHeartIcon { get; set; } = "";
    public string EmptyHeartIcon { get; set; } = "";
    public string InfiniteLivesHeartIcon { get; set; } = "";

    public virtual bool AreLivesFull => _livesManager.OrNull()?.AreLivesFull() ?? false;
    public virtual int LivesCount => _livesManager.OrNull()?.GetLivesCount() ?? 0;
    public virtual bool InfiniteLivesActive => _livesManager.OrNull()?.InfiniteLivesActive() ?? false;
    public virtual int TimeUntilNextLife => _livesManager.OrNull()?.GetTimeUntilNextLife() ?? 0;
    public virtual int UnlimitedLifeTimeRemaining => _livesManager.OrNull()?.GetUnlimitedLifeTimeRemaining() ?? 0;

    /// <summary>0 for the full heart, 1 for the empty one, 2 for the endless one.</summary>
    public int IconChoice => LivesCount < 1 ? 1 : InfiniteLivesActive ? 2 : 0;

    [Observe(ObserveFrequency.Second)]
    public string TimerLabel => !AreLivesFull ? LivesWidget.TimeText(TimeUntilNextLife)
        : InfiniteLivesActive ? LivesWidget.TimeText(UnlimitedLifeTimeRemaining) : QLoc.T("Dialogs", "Lives_Full");

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        _livesManager = GameLivesManager.Instance;
        (FullHeartIcon, EmptyHeartIcon, InfiniteLivesHeartIcon) = (spriteSet.fullLivesIcon, spriteSet.emptyLivesIcon, spriteSet.infiniteLivesIcon);
    }

    protected override void OnCreated() => GameNotifications.LivesChanged += UpdateLives;

    protected override void OnFirstRun() => Initialize(null, null);

    protected override void OnDestroyed()
    {
        GameNotifications.LivesChanged -= UpdateLives;
        base.OnDestroyed();
    }

    private void UpdateLives() => NotifyPropertyChanged(nameof(LivesCount));
}
