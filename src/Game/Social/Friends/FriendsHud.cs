using static Stage.Ui;

/// <summary>
/// The one way from the rooms and the map to everybody else: friends, letters, the squad. Its number says how much is new in the squad; letters have
/// a box of their own beside it.
/// </summary>
public class FriendsHud : Component
{
    private const float SecondsBetweenLooks = 10;

    private SceneObject _badge = null!;
    private Label _number = null!;

    public static Element Layout(float size) => Press("round-white", Icon("friends", size * .64f), size)
        .Named("FriendsHud")
        .OnClick(Open)
        .Add<WaitsInFirstRoom>()
        .Over(.86f, .12f, Badge("1"))
        .Add<FriendsHud>(static hud => (hud._badge, hud._number) = (hud.Object.Child("Badge")!, hud.Object.Child("Badge")!.GetBelow<Label>(true)!));

    public static void Open() =>
        MarzelTasksManager.OpenMapMenuState(false, MapHUDMenuUIState.eMapHUDTabs.eATSocial, MapHUDMenuUIState.TaskSorting.sortingTaskDefault, null, false);

    protected override void OnEnabled() => CallEvery(0, SecondsBetweenLooks, Look);

    private void Look()
    {
        var count = SquadsManager.Instance.OrNull()?.CountNews() ?? 0;
        _badge.IsActive = count > 0;
        _number.Text = LocaleFormatter.formatNumber(count);
    }
}
