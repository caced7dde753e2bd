/// <summary>So many pieces that go at once give the board a short push. The greatest blasts shake it longer, by themselves.</summary>
public sealed class ComboPush : Component
{
    private const int Many = 12;
    private const float AtOnce = 0.2f;
    private const float Duration = 0.25f;
    private const float Reach = 0.35f;
    private const float Turn = 0.1f;

    private float _since;
    private int _count;

    protected override void OnEnabled() => RackNotifications.Shown.FruitConsumed += Count;

    protected override void OnDisabled() => RackNotifications.Shown.FruitConsumed -= Count;

    private void Count(RackPiece piece)
    {
        if (StageClock.Now - _since > AtOnce) (_since, _count) = (StageClock.Now, 0);
        if (++_count == Many) piece._rack.Notifications.RaiseScreenShaker(Duration, Reach, Turn);
    }
}
