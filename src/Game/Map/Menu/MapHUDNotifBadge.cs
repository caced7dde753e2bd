/// <summary>Adds up what waits in the menu. Whoever changes that raises <see cref="BadgeChanged"/>.</summary>
public class MapHUDNotifBadge : Component
{
    public const int kMaxNotifCount = 99;

    public SceneObject? NotificationParent;
    public Label? NotificationLabel;

    /// <summary>Whether the player should see it count.</summary>
    public static event Action<bool>? BadgeChanged;

    public static AnimatorTable Motion => new AnimatorTable(
            new("There"), new("Counting", new Clip("Counting", .4f).Between(Ease.OutBack).Scale("", (0, 1), (.15f, 1.35f), (.4f, 1)), "There"))
        .On("Increment", "Counting").On("BadgeOn", "There");

    public static void RaiseBadgeChanged(bool animate) => BadgeChanged.Tell(animate);

    public void UpdateNotifs(bool animate)
    {
        var count = Math.Min(kMaxNotifCount, MarzelTasksManager.Instance.OrNull()?.ShouldShowBadge ?? 0);
        if (!NotificationParent.Exists()) return;
        NotificationParent.IsActive = count > 0;
        if (NotificationLabel.Exists()) NotificationLabel.Text = LocaleFormatter.formatNumber(count);
        if (count > 0) NotificationParent.Get<Animator>()?.SetTrigger(animate ? "Increment" : "BadgeOn");
    }

    protected override void OnFirstRun()
    {
        BadgeChanged += UpdateNotifs;
        UpdateNotifs(false);
    }

    protected override void OnDestroyed() => BadgeChanged -= UpdateNotifs;
}
