using static Stage.Ui;

/// <summary>On the way home: for how many things the player's stars are enough.</summary>
public sealed class HomeBadge : Component
{
    private SceneObject _badge = null!;

    public static Element Layout() => Stack(Badge("1")).Add<HomeBadge>().Do(static place => place.Get<HomeBadge>()!._badge = place.Child("Badge")!);

    protected override void OnEnabled() => CallEvery(0, 1, () =>
    {
        var things = SocketManager.Instance.OrNull()?.CountAffordable() ?? 0;
        _badge.IsActive = things > 0;
        _badge.GetBelow<Label>(true)!.Text = LocaleFormatter.formatNumber(things);
    });
}
