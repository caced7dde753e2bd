/*
 * Runs the placing of the boosts from start to end. TryDoAtOnce fetches the boosts and finishes
 * early only in a simulation that has none. Otherwise DoAction locks the board, has MakeBoosts
 * choose cells and build the pieces, waits for the opening and plays the landings collected in
 * _landBoosts. CompleteToss then frees the lock and the pause button, either right away or when
 * the HUD's visuals report that they are done. Release undoes the lock and the subscriptions, and
 * can be called more than once.
 */
using System.Collections;
using Orvane.Core.Util;

namespace CoreRack;

/// <summary>
/// Puts the boosts that were gathered before a level onto its board. They are made at once, out of sight, and land one after
/// another when the level's greeting is over.
/// </summary>
public sealed partial class RackActionTossLevelLoadBoosts : RackActionBaseFruitUtil
{
    public const float INITIAL_BOOST_DELAY = 2;
    public const float CONSECUTIVE_BOOST_DELAY = 0.75f;
    public const float POST_BOOST_DELAY = 1;
    public const string BOOST_LANDED = "Balloon_Crop_Drop_Land";

    private static readonly string TaffyShowers = KeyOf(RackBonuses.BoostType.TaffyShowerBoost);

    /// <summary>
    /// Keyed by the number of the boost type written as text, see KeyOf. Null when the level lacks
    /// the feature.
    /// </summary>
    private SODictionary<List<RackBonuses.LevelLoadBoost>>? _boosts;
    private RackPieceManager _pieceMgr = null!;
    private bool _forceExecute;
    /// <summary>
    /// Routines that have not started; LandBoosts runs them in this order.
    /// </summary>
    private readonly List<IEnumerator> _landBoosts = [];
    private bool _isOpen;
    /// <summary>
    /// True while this action holds the BoostPlacement lock. It keeps Release from unlocking what
    /// was never locked or is already free.
    /// </summary>
    private bool _isPending;

    private bool HasBoosts => _boosts != null && InOrderOfKind().Any(static list => list.Count > 0);

    public static RackAction? QueueAction(Rack rack, RackAction? parent, bool force) =>
        rack.ActionManager.QueueAction<RackActionTossLevelLoadBoosts>(parent, force);

    public override void InitParams(object?[] args) => _forceExecute = (bool)args[0]!;

    protected override void Setup()
    {
        _pieceMgr = rack.PieceManager;
        base.Setup();
    }

    protected override bool TryDoAtOnce()
    {
        _boosts = rack.RackDef.GetFeature<RackFeatureLevelLoadBoosts>()?.GetBoosts(_forceExecute);
        // In a game that is shown, DoAction runs even without boosts, because the opening must
        // still be waited for.
        if (!rack.IsSimulating || HasBoosts) return false;
        // Nothing has been locked yet, so this just enables the pause button and releases the
        // hint.
        CompleteToss();
        OnActionComplete();
        return true;
    }

    protected override IEnumerator DoAction()
    {
        Hold();
        var haveLanded = false;
        try
        {
            // Made before the wait, so that the pieces are ready when the opening ends.
            if (HasBoosts) MakeBoosts();
            yield return WaitForOpening();
            rack.Host.TogglePauseButtonEnabled(false, true);
            yield return LandBoosts();
            haveLanded = true;
        }
        finally
        {
            // Without them the level can still be played.
            if (!haveLanded && _isPending && !_actionMgr.IsShuttingDown) CompleteToss();
        }

        // With a HUD the lock stays on after the action has ended, until the visuals report back.
        if (!rack.IsSimulating && rack.Host.Hud != null)
            rack.Notifications.OnLevelLoadBoostsVisualsDone += CompleteToss;
        else
            CompleteToss();
        OnActionComplete();
    }

    public override void OnActionComplete()
    {
        rack.Notifications.RaiseLevelLoadBoostsDone();
        base.OnActionComplete();
    }

    private static string KeyOf(RackBonuses.BoostType type) => ((int)type).ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// Goes by the type's number and not by the dictionary's order, so the draws in ChooseCells
    /// come in a fixed order. Types without a list are passed over. _boosts must not be null here.
    /// </summary>
    private IEnumerable<List<RackBonuses.LevelLoadBoost>> InOrderOfKind()
    {
        for (var type = RackBonuses.BoostType.MovesBoost; type < RackBonuses.BoostType.Count; type++)
            if (_boosts!.TryGetValue(KeyOf(type), out var list)) yield return list;
    }

    /// <summary>Nobody plays until all has landed. The lock outlives the action, and a board that goes lets it go.</summary>
    private void Hold()
    {
        _isPending = true;
        rack.Locks.Lock(GameBusyLockManager.LockType.BoostPlacement);
        rack.Notifications.RackUnload += Release;
    }

    /// <summary>
    /// Taking off a handler that isn't there does nothing, so this works at any stage: before the
    /// opening, after the landing or when the rack unloads.
    /// </summary>
    private void Release()
    {
        rack.Notifications.OnLevelLoadBoostsVisualsDone -= CompleteToss;
        rack.Notifications.RackUnload -= Release;
        StopWaitingForOpening();
        if (_isPending) rack.Locks.Unlock(GameBusyLockManager.LockType.BoostPlacement);
        _isPending = false;
    }

    private void CompleteToss()
    {
        Release();
        rack.Host.TogglePauseButtonEnabled(true, true);
        rack.Notifications.RaiseReleaseCurrentHint();
    }

    private void MakeBoosts()
    {
        // Must come first: it sets the positions and colours that ProcessBoosts reads, and drops
        // the boosts that found no cell.
        ChooseCells();
        foreach (var (key, value) in _boosts!)
            if (key != TaffyShowers)
                ProcessBoosts(
                    (List<RackBonuses.LevelLoadBoost>)value!, (RackBonuses.BoostType)int.Parse(key, System.Globalization.CultureInfo.InvariantCulture));
        // Showers come after all other lists, whatever their place in the dictionary, and are
        // handled as prelevel boosts.
        if (_boosts.TryGetValue(TaffyShowers, out var showers)) ProcessBoosts(showers, RackBonuses.BoostType.PrelevelBoost);
    }

    /// <summary>A board that comes scrolling is greeted by that; any other by the HUD, where there is one.</summary>
    private IEnumerator WaitForOpening()
    {
        if (rack.ScrollingWindow is { } scroll && scroll.NeedsToScroll()) rack.Notifications.ScrollCompleted += Open;
        else if (rack.Host.Hud is not { } hud || hud.ToasterCompleted()) yield break;
        else
        {
            rack.Notifications.LevelLoadToasterComplete += Open;
            rack.Notifications.LevelLoadToasterSkipped += Open;
        }

        while (!_isOpen) yield return null;
    }

    private void Open()
    {
        _isOpen = true;
        // Whichever event comes first ends the wait, and the others are let go along with it.
        StopWaitingForOpening();
    }

    private void StopWaitingForOpening()
    {
        rack.Notifications.ScrollCompleted -= Open;
        rack.Notifications.LevelLoadToasterComplete -= Open;
        rack.Notifications.LevelLoadToasterSkipped -= Open;
    }

    private IEnumerator LandBoosts()
    {
        // With three landings the waits add up to 2 + 3 × 0.75 + 1 = 5.25 seconds. Without
        // graphics the landings follow each other with no pause.
        var waits = !rack.DisableGraphics && _landBoosts.Count > 0; // without boosts the player begins at once
        // Raised even if there is nothing to land.
        rack.Notifications.RaiseTossLevelLoadBoostsStarted();
        if (waits) yield return new WaitForSeconds(INITIAL_BOOST_DELAY);
        foreach (var landing in _landBoosts)
        {
            if (waits) yield return new WaitForSeconds(CONSECUTIVE_BOOST_DELAY);
            yield return landing;
        }

        if (waits) yield return new WaitForSeconds(POST_BOOST_DELAY);
    }
}
