/// <summary>What an event shows in somebody else's sheet. Its template has one of these, which hears for whom it stands.</summary>
public abstract class EventWidget : Component
{
    private const float Edge = 12;

    public EventTypeManager Kind { get; private set; } = null!;
    public EventMoment Moment { get; private set; }

    /// <summary>Before which it stands; "" elsewhere.</summary>
    public string Level { get; private set; } = "";

    public void Initialize(EventTypeManager kind, EventMoment moment, string level = "")
    {
        (Kind, Moment, Level) = (kind, moment, level);
        Show();
        if (moment == EventMoment.DesperateBuy && Object.GetAbove<DesperateBuyDialog>().Exists()) WatchOffer();
    }

    /// <summary>Null where pictures say it all.</summary>
    protected virtual Label? Words => null;

    /// <summary>Where its sheet has more room, its words have it, too.</summary>
    public void Widen(float width)
    {
        if (!Words.Exists()) return;
        var box = Words.Object.Parent!.Get<Box>()!;
        box.FixedWidth = MathF.Max(box.FixedWidth, width - 2 * Edge);
        box.Change();
    }

    /// <summary>Before a level, at home, it can be pressed.</summary>
    protected bool LeadsToPage => Moment == EventMoment.PreLevel && !GameSession.Rack.Exists();

    protected abstract void Show();

    protected override void OnDestroyed()
    {
        GameNotifications.OnDesperateBuySucceeded -= OnBought;
        GameNotifications.OnDesperateBuyFailed -= OnClosed;
    }

    protected void OpenPage()
    {
        StatManager.TrackCount("dialog", "pre_level_dialog", Kind.StatId, "click", "", $"{StatManager.GetMaxLevelReached()}", 1);
        JXUIManager.Instance.OrNull()?.CloseParentDialog(Object);
        Kind.OpenFromLevel();
    }

    private void WatchOffer()
    {
        GameNotifications.OnDesperateBuySucceeded += OnBought;
        GameNotifications.OnDesperateBuyFailed += OnClosed;
        Kind.TrackDesperateBuy("view");
    }

    private void OnBought() => Kind.TrackDesperateBuy("click_buy");

    private void OnClosed() => Kind.TrackDesperateBuy("click_close");
}
