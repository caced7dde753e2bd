namespace CoreRack;

/// <summary>The small numbers on a piece.</summary>
public sealed partial class Fruit
{
    /// <summary>What it counts itself, and how many times it counts.</summary>
    public RackPieceCounter? Counter { get; private set; }
    public RackPieceCounter? Plumper { get; private set; }

    public void AddCounter(string poolType, SceneObject? parent)
    {
        if (Counter.Exists() || _piece == null) return;
        Counter = TakeCounter(poolType, parent.OrNull() ?? _piece.GetParentForCounter());
    }

    public void RemoveCounter()
    {
        if (Counter.Exists()) Counter.ReturnToPool();
        Counter = null;
    }

    public void ShowCount(int value)
    {
        if (Counter.Exists()) Counter.SetValue(value);
    }

    /// <summary>None at 1.</summary>
    public void SetPlumper(int value)
    {
        if (value > 1)
        {
            if (!Plumper.Exists()) Plumper = CreatePlumper();
            if (Plumper.Exists()) Plumper.SetValue(value);
            return;
        }

        if (Plumper.Exists()) Plumper.ReturnToPool();
        Plumper = null;
    }

    public RackPieceCounter? CreatePlumper() => TakeCounter("PlumperCounters", SpriteChild.OrNull() ?? Object);

    public void SetCounterSorting(int order)
    {
        if (Counter.Exists()) Counter.SetSortingOrder(order);
    }

    public void HideTicket()
    {
        if (_ticketNotifObject.Exists()) _ticketNotifObject.IsActive = false;
        if (_ticketOverlayObject.Exists()) _ticketOverlayObject.IsActive = false;
    }

    public void SetTicketSortingOrder(int order)
    {
        SetOrder(_ticketNotifObject, order);
        SetOrder(_ticketOverlayObject, order == 0 ? 0 : order + 1);

        static void SetOrder(SceneObject? thing, int order)
        {
            if (thing.Exists() && thing.GetBelow<SpriteRenderer>(true) is { } sprite) sprite.SortingOrder = order;
        }
    }

    private RackPieceCounter? TakeCounter(string pool, SceneObject? parent) => parent.Exists() ? RackPieceCounter.GetFromPool(rack, pool, parent) : null;
}
