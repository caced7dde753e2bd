using System.Collections;

namespace CoreRack;

/// <summary>The meter of the day is full: a share of the fruit counts more.</summary>
public sealed class RackActionDailyLevelPlump : RackActionPlumpFruit
{
    private const int Increment = 4;

    private int _plumpPercent;

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, int plumpPercent) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDailyLevelPlump>(parentAction, plumpPercent);

    public override void InitParams(object?[] args) => _plumpPercent = args is [int percent, ..] ? percent : 0;

    public override void OnActionComplete()
    {
        rack.RackDef.GetFeature<RackFeatureDailyLevel>()?.ResetMeter();
        base.OnActionComplete();
    }

    protected override IEnumerator DoAction()
    {
        yield return DailyReward.Announce(rack);
        foreach (var piece in DailyReward.Choose(rack, _plumpPercent, IsCandidate)) rack.Bonuses.AwardMultiplier(piece, Increment, true, false, false);
        yield return rack.Plumpers.TriggerPlumping(true);
        rack.Notifications.RaiseOnRackActionDropAnimationEnded(null);
        OnActionComplete();
    }

    /// <summary>What counts today; on any other day that is every fruit.</summary>
    private static bool IsCandidate(RackPiece piece) => piece._rack.Host.Daily == null || CoreRackSettings.CustomFeatureGoalTargetLogic(piece);
}
