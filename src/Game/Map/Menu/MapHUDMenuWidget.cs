using static Stage.Ui;

/// <summary>The way to the menu, with the number of what waits there.</summary>
public class MapHUDMenuWidget : Component
{
    public static Element Layout() => Press("round-white", Mark("menu", 30, TextStyle.Ink), 64)
        .Named("Menu")
        .Add<MapHUDMenuWidget>()
        .Add<WaitsInFirstRoom>()
        .OnClick(OnMenuButtonPressed)
        .Over(.86f, .12f, Badge("1").Add<Animator>(static badge => badge.Table = MapHUDNotifBadge.Motion)).Add<MapHUDNotifBadge>(static badge =>
        {
            badge.NotificationParent = badge.Object.Child("Badge");
            badge.NotificationLabel = badge.NotificationParent!.GetBelow<Label>(true);
        });

    /// <summary>Something has flown into it.</summary>
    public void Hop()
    {
        if (!this.Exists()) return;
        Object.LocalScale = new(1.25f);
        Object.ScaleTo(Vector3.One, .4f).With(Ease.OutBounce);
    }

    public static void OnMenuButtonPressed() =>
        MarzelTasksManager.OpenMapMenuState(false, MapHUDMenuUIState.eMapHUDTabs.eAtTasks, MapHUDMenuUIState.TaskSorting.sortingTaskDefault, null, false);
}
