using System.Collections;

namespace CoreRack;

/// <summary>The meter of the day is full: a share of the fruit gets badges, and each is thrown onto it with a fruit.</summary>
public sealed class RackActionDailyLevelBadgeMilestoneReward : RackActionPlumpFruit
{
    private const float _failSafeMaxDuration = 3;
    private const float InFront = -0.1f;

    private int _milestoneRewardPercent;
    private bool _fruitLanded;

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, int milestoneRewardPercent) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDailyLevelBadgeMilestoneReward>(parentAction, milestoneRewardPercent);

    public override void InitParams(object?[] args) => _milestoneRewardPercent = args is [int percent, ..] ? percent : 0;

    public override void OnActionComplete()
    {
        rack.RackDef.GetFeature<RackFeatureDailyLevel>()?.ResetMeter();
        base.OnActionComplete();
    }

    protected override IEnumerator DoAction()
    {
        yield return DailyReward.Announce(rack);
        rack.Notifications.RaiseAudio("DailyLevelCandyBonus");
        yield return WaitForActionToComplete(RackActionColorSplash.QueueAction(rack, this));
        var chosen = DailyReward.Choose(rack, _milestoneRewardPercent, static piece =>
            piece is { isPiecePaintFruit: false, CanAddAddon: true, PieceAddons.Length: 0 });
        var splashes = new PaintSplashes(rack, Vector2.Zero);
        foreach (var piece in chosen)
        {
            if (!piece.IsThere) continue;
            piece.SetSortingOffset(InFront);
            CoreRackUtilityLibrary.LaunchFruit(rack, splashes.Next(rack), piece, piece.FoodIndex, OnFruitLanded, null);
        }

        for (var time = 0f; chosen.Count > 0 && !_fruitLanded && time < _failSafeMaxDuration; time += Time.deltaTime) yield return null;
        rack.Notifications.RaiseOnRackActionDropAnimationEnded(null);
        OnActionComplete();
    }

    /// <summary>Some land when the action is over.</summary>
    private void OnFruitLanded(bool hasArrived, RackPiece? carrier, Vector2 cell)
    {
        _fruitLanded = true;
        if (!hasArrived || rack.OrNull() is not { } board) return;
        board.Signs.RaiseBurst(RackParticle.PoolType.Particles_Crop_Splash, cell);
        board.Signs.RaiseShaken(cell, FruitEffects.ShakeStyle.Selection);
        if (carrier is not { IsThere: true }) return;
        if (board.RackDef.GetFeature<RackFeatureDailyLevel>() is { } daily)
        {
            daily.CreateBadge(board.GetPiece(cell));
            board.Signs.RaiseBurst(RackParticle.PoolType.Particles_ColorSplash, cell, carrier);
            rack.Notifications.RaiseAudio("DailyLevelBadgeSplat");
        }

        carrier.Destroy(0);
    }
}
