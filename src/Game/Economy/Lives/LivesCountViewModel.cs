/// <summary>Tells a dialog how many lives there are.</summary>
public class LivesCountViewModel : ViewModelBase
{
    public int Lives { get; private set; }

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        GameNotifications.LivesChanged -= OnLivesChanged;
        GameNotifications.LivesChanged += OnLivesChanged;
        OnLivesChanged();
        NotifyAllPropertiesChanged();
    }

    protected override void OnDestroyed()
    {
        GameNotifications.LivesChanged -= OnLivesChanged;
        base.OnDestroyed();
    }

    private void OnLivesChanged()
    {
        Lives = GameLivesManager.Instance.OrNull()?.GetLivesCount() ?? 0;
        NotifyPropertyChanged(nameof(Lives));
    }
}
