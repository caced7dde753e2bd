namespace MarzelMatch.Leagues.State;

/// <summary>A new week. Whoever knows the league already just flies on; the others are invited.</summary>
public sealed class Leagues_ActiveForMeState : BaseEvent_ActiveForMeState<LeaguesEventFeatureManager.Trigger, LeaguesEventContext>
{
    private LeaguesEventFeatureManager Manager => _context!.Owner;

    protected override void DoEntering()
    {
        _context!.UpdateBundleActivatedTimestamp(LeaguesEventContext.Now);
        _context.UpdateBundleLastPopupTimestamp(0);
        DoEnteringFromStorage();
    }

    protected override void DoEnteringFromStorage()
    {
        base.DoEntering();
        if (Manager.HasInfoDialogCooledDown() && !_context!.HasFlownIn(LeaguesLeaderboardHelper.WeekStart)) return;
        StartEventIfEligible();
        Manager.OfferMainDialog();
    }

    protected override void OnStartEvent()
    {
        _context!.ActivateEvent();
        Fire(LeaguesEventFeatureManager.Trigger.BeforeEligible);
    }

    protected override bool ShowDialog() => Manager.ShowEventInfoDialog();
}
