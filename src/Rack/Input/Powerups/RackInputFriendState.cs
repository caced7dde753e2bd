/*
 * Brings friends to the board one at a time. A subclass lists them in Friends, and each Friend
 * pairs a name with the action that does its work. InputAccept checks that at least one has
 * something to bring, uses up the power-up and starts TriggerPowerup, which queues each action and
 * waits for its end before the next. _working bars a second start meanwhile.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Neighbours come to the board, one after another, and each does what he is good at. It costs no move.</summary>
public abstract class RackInputFriendState : RackInputPowerupState
{
    protected sealed record Friend(string Name, Func<Rack, RackAction?, RackFeatureBalloonDrops.DropInfo, RackAction?> Queue);

    protected static readonly Friend Strawick = new("strawick", RackActionDropAddFruit.QueueAction);
    protected static readonly Friend Ferrick = new("ferrick", RackActionDropAddSplitters.QueueAction);
    protected static readonly Friend Maneth = new("maneth", RackActionDropClearHazards.QueueAction);

    private const float StartRow = 5;

    private bool _working;

    public override bool IsReady() => !_working;

    /// <summary>
    /// They come in the order of this array; one whose number is 0 is skipped.
    /// </summary>
    protected abstract Friend[] Friends { get; }

    /// <summary>Nobody pays for friends who would bring nothing.</summary>
    public override void InputAccept()
    {
        if (_working) return;
        if (!Array.Exists(Friends, friend => Host.GetFriendNumber(friend.Name) > 0))
        {
            Host.CancelUsePowerup();
            ReturnToPlay();
            return;
        }

        DisablePause();
        rack.InteractivePowerupClick(Vector2.Zero);
        _working = true;
        StartWork(TriggerPowerup());
    }

    private IEnumerator TriggerPowerup()
    {
        foreach (var friend in Friends)
        {
            if (Host.GetFriendNumber(friend.Name) <= 0) continue;
            var target = new RackTarget(rack.RackDef) { SpriteName = friend.Name };
            var start = Vector2.Zero;
            // Only Strawick needs a colour and a start of his own; the others start from (0, 0).
            if (friend == Strawick) (target.BalloonDropFoodID, start) = (ChooseColor(), FindStart());
            yield return WaitFor(
                friend.Queue(rack, null, new RackFeatureBalloonDrops.DropInfo(target, Host.GetFriendNumber(friend.Name), start.X, start.Y, -1)));
        }

        if (Friends.Contains(Maneth)) yield return WaitFor(RackActionCollapse.QueueAction(rack, null, true, 0, true));
        _working = false;
        rack.EndOfTurn(false, true);
        ReturnToPlay();
    }

    /// <summary>
    /// An action that wasn't queued is null and ends the wait at once.
    /// </summary>
    private static IEnumerator WaitFor(RackAction? action)
    {
        while (action is { WasDestroyed: false }) yield return null;
    }

    /// <summary>The colour that is still wanted most and lies on the board; any other when there is none.</summary>
    private int ChooseColor()
    {
        // What is collected decides, not what is missing: 2 of 4 goes before 5 of 30. Among equals
        // the first stays.
        RackTarget? wanted = null;
        foreach (var target in rack.Targets ?? [])
            if (target.IsWinCondition
                && target.CollectedCount < target.Goal
                && (wanted == null || target.CollectedCount < wanted.CollectedCount)
                && rack.IsValidDropTarget(target))
                wanted = target;
        return wanted?.FoodIndex ?? rack.ColorSet.GetRandomColor(rack, false, false);
    }

    /// <summary>
    /// Half of the unused width and height is taken off. With 9 by 9 visible tiles and a board of 7
    /// by 7, an upright screen gives (-1, 4), a wide one (0, 4). A board taller than the view keeps
    /// row 5.
    /// </summary>
    private Vector2 FindStart() => new(
        (Screen.Width < Screen.Height ? 0 : 1) - (rack.Dimension.kVisibleTilesWide - rack.Width) / 2f,
        StartRow - (RackDimension.kVisibleTilesHigh - Math.Min(rack.Height, RackDimension.kVisibleTilesHigh)) / 2f);
}
