/// <summary>The lives of the fair on a HUD.</summary>
public sealed class GoldenLivesWidget : LivesWidget
{
    public static new Element Layout() => Layout<GoldenLivesWidget>(static () =>
    {
        StatManager.TrackCount("ui_nav", "golden_ticket_rush", "add_golden_lives", "click", 1);
        GetGoldenLivesState.Push(null);
    });

    protected override int GetLivesCount() => GoldenTicketManager.NumLives;
    protected override bool InfiniteLivesActive() => false;
    protected override bool AreLivesFull() => GoldenTicketManager.NumLives >= GoldenTicketManager.MaxLives;
    protected override int GetUnlimitedLifeTimeRemaining() => 0;
    protected override int GetTimeUntilNextLife() => GoldenTicketManager.Instance.OrNull()?.GetTimeUntilNextLife() ?? 0;
}
