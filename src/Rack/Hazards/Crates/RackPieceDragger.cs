using System.Collections;

namespace CoreRack;

/// <summary>
/// A crate: a line of fruit that begins at it jumps in. Its level is the number of lines that it still takes; then it is gone.
/// </summary>
public class RackPieceDragger : RackPieceWildcard
{
    public const string ID = "dragger";

    /// <summary>The level of a crate that is never full.</summary>
    public const int Endless = 9999;

    private static Template? _template;
    private static Template? _superTemplate;

    private bool _bIsFlyToDragger;

    /// <summary>What a line that begins here is worth comes back as a blast.</summary>
    public bool IsSuperCrate { get; private set; }

    /// <summary>Somebody looks out of it: it is left in peace.</summary>
    public bool HasGuest { get; set; }

    public CountdownModifier? CountModifier { get; private set; }

    /// <summary>The player is drawing a line from a super crate.</summary>
    public static bool IsSuperCrateDrag(Rack rack) => rack.OrNull()?.CurrentInputState.OrNull() is RackInputDragState { IsSuperCrate: true };

    /// <param name="level">Below 0 for a super crate.</param>
    /// <param name="isFlyToDragger">A copy that carries fruit to a goal.</param>
    public static RackPieceDragger CreatePiece(Rack rack, int x, int y, int level, RackTarget? target, bool isFlyToDragger)
    {
        var crate = new RackPieceDragger { _rack = rack, IsSuperCrate = level < 0, _bIsFlyToDragger = isFlyToDragger };
        crate.Init(x, y, target);
        crate.Level = Math.Abs(level);
        return crate;
    }

    public override HitBy HitBy => HitBy.Twister | HitBy.Helpers;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => null;

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = ID;
        _isSwappable = _isCascadable = false;
        if (IsSuperCrate) LoadLook("DraggerSuper", ref _superTemplate);
        else LoadLook("Dragger", ref _template);
    }

    public override bool IsConsumeable() => CountModifier is not { Value: > 0 };

    public override bool CanBeSplitterTriggered() => false;

    public override void AddCustomFruitParts()
    {
        if (Level > 1)
        {
            SetCountdownModifier(Level, CountdownModifier.CountdownType.Dragger, true, false, false);
            CountModifier = GetCountdownModifier;
            AddCounter("DraggerCounters");
        }

        if (!_bIsFlyToDragger) _rack.Notifications.RaiseDraggerCreated(this);
    }

    /// <summary>With one line left, it shows no number.</summary>
    public virtual void ChangeLevel(int decrementAmount, float delay)
    {
        Level -= decrementAmount;
        if (CountModifier == null) return;
        if (Level == 1)
        {
            CountModifier.DecrementValue(decrementAmount + 1);
            RemoveCounter();
        }
        else RackRoutines.StartCR(CountDownLater(decrementAmount, delay));
    }

    public void SetCounterSorting(int order) => fruit.OrNull()?.SetCounterSorting(order);

    /// <summary>A line has jumped in.</summary>
    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (WasSplitterTriggered) return;
        ChangeLevel(1, PopDelay);
        if (Level >= 1) return;
        _rack.PopCellMud(Position);
        RackActionCaptureTile.QueueAction(_rack, null, Position);
        RackActionUpdatePathTiles.QueueAction(_rack, null, this);
        _rack.Notifications.RaiseAudio("CrateClosed");
        fruit.OrNull()?.MyAnimator.OrNull()?.SetTrigger("Destroy");
        _rack.PieceManager.InternalRemovePiece(this, false);
    }

    private IEnumerator CountDownLater(int amount, float delay)
    {
        if (delay > 0) yield return new WaitForSeconds(delay);
        CountModifier!.DecrementValue(amount);
    }
}
