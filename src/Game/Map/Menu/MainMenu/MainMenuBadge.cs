using static Stage.Ui;

/// <summary>On the way to the menu beside the map: how much waits for the player there, the turn of the sunflower and whatever he was given.</summary>
public sealed class MainMenuBadge : Component
{
    private SceneObject _badge = null!;

    public static Element Layout() => Stack(Badge("1")).Add<MainMenuBadge>().Do(static place => place.Get<MainMenuBadge>()!._badge = place.Child("Badge")!);

    protected override void OnEnabled() => CallEvery(0, 1, () =>
    {
        var waiting = (PrizeWheelBadge.IsWaiting ? 1 : 0) + EventsAtHome.All.Count(static one => one.HasGift);
        _badge.IsActive = waiting > 0;
        _badge.GetBelow<Label>(true)!.Text = LocaleFormatter.formatNumber(waiting);
    });
}
