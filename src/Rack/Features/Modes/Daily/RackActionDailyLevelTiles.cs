using System.Collections;

namespace CoreRack;

/// <summary>The meter of the day is full: a share of the opponent's ground is free again.</summary>
public sealed class RackActionDailyLevelTiles(int percent) : RackAction
{
    private const float Pause = .15f;

    public static RackAction? QueueAction(Rack rack, int percent) => rack.ActionManager.Queue(new RackActionDailyLevelTiles(percent), null);

    public override void OnActionComplete()
    {
        rack.RackDef.GetFeature<RackFeatureDailyLevel>()?.ResetMeter();
        base.OnActionComplete();
    }

    protected override IEnumerator DoAction()
    {
        yield return DailyReward.Announce(rack);
        var tiles = new OpponentTiles(rack);
        for (var left = (int)MathF.Ceiling(tiles.Count * percent / 100f); left > 0; left--)
        {
            tiles.TakeOne();
            yield return new WaitForSeconds(Pause);
        }

        OnActionComplete();
    }
}
