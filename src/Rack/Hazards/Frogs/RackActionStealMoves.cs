using System.Collections;

namespace CoreRack;

/// <summary>A frog that got away jumps to the counter of moves and takes some.</summary>
public sealed class RackActionStealMoves(int numMovesToSteal, Fruit? thief) : RackActionBaseFruitUtil
{
    private const string SETTING_MISSILE_DELAY = "CoreRack_StealMoves_MissileDelay";
    private const string SETTING_MISSILE_DURATION = "CoreRack_StealMoves_MissileDuration";
    private const string SETTING_STEAL_MOVES_DELAY = "CoreRack_StealMoves_FinishDelay";
    private const string SETTING_DEDUCT_FROM_DESTROY_DELAY = "CoreRack_StealMoves_FinishDestroyDelay";
    private const string FLY_TO_MOVE_COUNTER_TRIGGER = "FlyToMoveCounter";
    private const string DEDUCT_FROM_MOVE_COUNTER = "DeductMoveCounter";
    private const float CurveScale = .3f;
    private const float CurveDirection = .75f;

    public static RackActionStealMoves? QueueAction(Rack rack, RackAction? parent, int numMovesToSteal, Fruit? thief) =>
        rack.OrNull()?.ActionManager.Queue(new RackActionStealMoves(numMovesToSteal, thief), parent);

    protected override IEnumerator DoAction()
    {
        var label = rack.Host.Hud?.MovesNumber.OrNull();
        var animator = thief.OrNull()?.Object.GetBelow<Animator>();
        if (!rack.IsSimulating && thief.Exists() && label.Exists())
        {
            if (animator.Exists()) animator.SetTrigger(FLY_TO_MOVE_COUNTER_TRIGGER);
            yield return new WaitForSeconds(CoreRackSettings.GetSetting(SETTING_MISSILE_DELAY));
            var start = thief.Object.LocalPosition;
            yield return WaitForActionToComplete(RackActionFireMissle.QueueAction(rack, this, new Vector2(start.X, start.Y), rack.Host.PlaceOfCounter(rack, label.Object),
                CoreRackSettings.GetSetting(SETTING_MISSILE_DURATION), thief.Object, null, false, CurveScale, CurveDirection, 0, false));
        }

        if (label.Exists()) rack.Signs.RaiseNumberWritten(label.Object);
        if (animator.Exists()) animator.SetTrigger(DEDUCT_FROM_MOVE_COUNTER);
        yield return new WaitForSeconds(CoreRackSettings.GetSetting(SETTING_STEAL_MOVES_DELAY));
        if (!rack.HeroModeActive)
        {
            rack.WinLose.TakeMoves(Math.Min(numMovesToSteal, rack.WinLose.GetMovesRemaining()));
            rack.Notifications.RaiseMovesChanged(rack.WinLose.GetMovesRemaining());
        }

        if (thief.Exists()) yield return new WaitForSeconds(CoreRackSettings.GetSetting(SETTING_DEDUCT_FROM_DESTROY_DELAY));
        OnActionComplete();
    }
}
