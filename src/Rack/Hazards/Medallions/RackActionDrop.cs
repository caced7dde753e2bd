using System.Collections;

namespace CoreRack;

/// <summary>
/// A friend comes beside the board and changes something on it. Those of one turn form a chain: each is the child of the one before, and begins when
/// that one has ended.
/// </summary>
public abstract class RackActionDrop : RackActionBaseFruitUtil
{
    /// <summary>Who comes for goals with that picture.</summary>
    public sealed record DropAction(string Name, Func<Rack, RackAction?, RackFeatureBalloonDrops.DropInfo, RackAction?> Queue, Action<Rack> Preload);

    public const float SecondsUntilGone = 4;
    protected const float SecondsOfSilence = 4;

    /// <summary>In the order in which they come.</summary>
    public static List<DropAction> DropActions { get; } =
    [
        new("strawick", RackActionDropAddFruit.QueueAction, RackActionDropAddFruit.PreloadAnimation),
        new("ferrick", RackActionDropAddSplitters.QueueAction, RackActionDropAddSplitters.PreloadAnimation),
        new("maneth", RackActionDropClearHazards.QueueAction, RackActionDropClearHazards.PreloadAnimation),
        new("wizard", RackActionDropGoodBad.QueueAction, static _ => { }),
        new("Gubbert", RackActionDropClearColumns.QueueAction, RackActionDropClearColumns.PreloadAnimation),
        new("Quilla_b", RackActionDropClearRows.QueueAction, RackActionDropClearRows.PreloadAnimation),
        new("tamsin", RackActionDropAddPrizedFruit.QueueAction, RackActionDropAddPrizedFruit.PreloadAnimation),
        new("seekerdrop", RackActionDropAddSeekers.QueueAction, static _ => { }),
    ];

    protected RackTarget? _target;

    /// <summary>The one before may have to wait until all is over that he has begun.</summary>
    public override bool HasBegun => ParentAction is not { WasDestroyed: false };

    /// <summary>Cells that may get something, in random order.</summary>
    public virtual List<Vector2> GetValidPoints() => RackFeatureBalloonDrops.GetValidPoints(rack);

    /// <summary>What all of them begin with: large words are silent, the one before has ended. False when the level is won already.</summary>
    protected IEnumerator Open(Action<bool> onOpened)
    {
        rack.Signs.RaiseSilenced(SecondsOfSilence);
        while (!HasBegun) yield return null;
        onOpened(!rack.WinLose.IsWinPending());
    }

    /// <summary>The friend comes, does what he does, and stays a little longer than the action needs.</summary>
    protected IEnumerator ShowFriend(string template, bool isInTheMiddle = false)
    {
        float left = rack.RackVisibleLeftColumnIndex;
        return rack.Signs.Play(
            new FriendVisit(
                template, new Vector2(isInTheMiddle ? (left + rack.RackVisibleRightColumnIndex) / 2 : left, rack.RackVisibleBottomRowIndex), this,
                SecondsUntilGone));
    }

    /// <summary>Nobody comes for nothing, whatever the level says.</summary>
    protected static int AtLeastOne(int amount) => Math.Max(1, amount);
}
