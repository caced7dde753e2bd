namespace MarzelMatch.Leagues.State;

/// <summary>It is known how the week has ended. The podium comes as soon as the player is at home.</summary>
public sealed class Leagues_RewardState : BaseEvent_State<LeaguesEventFeatureManager.Trigger, LeaguesEventContext>
{
    private const float kPollDialogTime = 15;

    private readonly RoutineHandle _showDialogCR = new();

    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;

    /// <summary>The player can open the crate himself, too.</summary>
    public override bool HasActiveHudWidget => true;

    public override bool IsEventDialogReady => IsReady && ByItself.IsFree();

    private bool IsReady => _context!.Owner.GetPastRank() >= 0;

    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void DoEntering() => _showDialogCR.Start(ShowPodium(_context!.Owner), _context.Owner);

    protected override void DoExiting() => _showDialogCR.Stop();

    private System.Collections.IEnumerator ShowPodium(LeaguesEventFeatureManager manager)
    {
        while (true)
        {
            if (IsEventDialogReady && manager.ShowRewardDialog())
            {
                ByItself.Take();
                yield return Wait.Until(static () => JXUIManager.Instance.OrNull()?.IsDialogOpen<LeaguesRewardDialog>() != true);
            }

            yield return Wait.Seconds(kPollDialogTime);
        }
    }
}
