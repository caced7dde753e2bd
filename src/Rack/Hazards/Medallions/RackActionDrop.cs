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

    private const string Trigger = "trigger";
    private const string Hold = "hold";
    private const float LongestAnimation = 6;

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

    /// <summary>The friend, beside the board: made once in a level, and shown again by the next that comes.</summary>
    public static SceneObject? LoadAnimation(Rack rack, string path)
    {
        if (rack.DisableGraphics || path.Length == 0 || rack.RackView.OrNull() is not { } view) return null;
        var name = path[(path.LastIndexOf('/') + 1)..];
        if (view._root.Child(name).OrNull() is { } known)
        {
            SetActiveChild(known, true);
            return known;
        }

        if (JXAssetManager.LoadPrefab(path)?.Copy(view._root) is not { } anchor) return null;
        anchor.Name = name;
        return anchor;
    }

    public static void SetActiveChild(SceneObject? anchor, bool isActive)
    {
        if (anchor.Exists() && anchor.Children is [var first, ..]) first.IsActive = isActive;
    }

    /// <summary>Cells that may get something, in random order.</summary>
    public virtual List<Vector2> GetValidPoints() => RackFeatureBalloonDrops.GetValidPoints(rack);

    /// <summary>What all of them begin with: large words are silent, the one before has ended. False when the level is won already.</summary>
    protected IEnumerator Open(Action<bool> onOpened)
    {
        ImpactTextManager.Instance.OrNull()?.Disable(SecondsOfSilence);
        while (ParentAction is { WasDestroyed: false }) yield return null;
        onOpened(!rack.WinLose.IsWinPending());
    }

    /// <summary>Until the friend says that he is done; not for ever.</summary>
    protected IEnumerator PlayAnimation(Animator? animator)
    {
        if (!animator.Exists() || rack.IsSimulating) yield break;
        rack.Notifications.RaiseOnRackActionDropAnimationStarted(this);
        animator.SetTrigger(Trigger);
        animator.SetBool(Hold, true);
        for (var time = 0f; animator.Exists() && animator.GetBool(Hold) && time < LongestAnimation; time += Time.deltaTime) yield return null;
        rack.Notifications.RaiseOnRackActionDropAnimationEnded(this);
    }

    /// <summary>The friend comes, does what he does, and stays a little longer than the action needs.</summary>
    protected IEnumerator ShowFriend(string template, bool isInTheMiddle = false)
    {
        if (LoadAnimation(rack, template) is not { } anchor) yield break;
        float left = rack.RackVisibleLeftColumnIndex;
        anchor.LocalPosition = new Vector3(isInTheMiddle ? (left + rack.RackVisibleRightColumnIndex) / 2 : left, rack.RackVisibleBottomRowIndex, 0);
        yield return PlayAnimation(anchor.GetBelow<Animator>());
        _actionMgr.StartRoutine(DeactivateChild(anchor, SecondsUntilGone));
    }

    /// <summary>Nobody comes for nothing, whatever the level says.</summary>
    protected static int AtLeastOne(int amount) => Math.Max(1, amount);

    public static IEnumerator DeactivateChild(SceneObject? anchor, float delay)
    {
        yield return new WaitForSeconds(delay);
        if (anchor.Exists() && anchor.GetBelow<Animator>() is { } animator && animator.GetBool(Hold)) yield break; // called again meanwhile, he leaves after that
        SetActiveChild(anchor, false);
    }
}
