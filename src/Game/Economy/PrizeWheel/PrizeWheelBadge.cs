using static Stage.Ui;

/// <summary>Says that today's turn of the prize wheel waits.</summary>
internal sealed class PrizeWheelBadge : Component
{
    private SceneObject _badge = null!;

    public static Element Layout() => Stack(Badge("1")).Add<PrizeWheelBadge>(static _ => { }).Do(static place => place.Get<PrizeWheelBadge>()!._badge = place.Child("Badge")!);

    protected override void OnEnabled() => CallEvery(0, 1, () => _badge.IsActive = !FTUEManager.IsFTUEActive && CrossGameManager.Instance.OrNull()?.IsAlreadyGrantedForCurrentInterval() == false);
}
