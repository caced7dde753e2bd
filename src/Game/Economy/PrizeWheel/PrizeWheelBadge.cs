using static Stage.Ui;

/// <summary>Stands beside the way to the prize wheel while today's turn waits, for who has come so far that he is told of it.</summary>
public sealed class PrizeWheelBadge : Component
{
    private SceneObject _badge = null!;

    public static bool IsWaiting => JXQuestManager.Instance.OrNull()?.GetQuest(PrizeWheelState.Lesson)?.requirements?.EvaluateOrDefault(false) == true
        && CrossGameManager.Instance.OrNull()?.IsAlreadyGrantedForCurrentInterval() == false;

    public static Element Layout() => Stack(Badge("1")).Add<PrizeWheelBadge>().Do(static place => place.Get<PrizeWheelBadge>()!._badge = place.Child("Badge")!);

    protected override void OnEnabled() => CallEvery(0, 1, () => _badge.IsActive = IsWaiting);
}
