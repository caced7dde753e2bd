namespace CoreRack;

/// <summary>What a piece has only where it is drawn, or flies, and the numbers on it.</summary>
public abstract partial class RackPiece
{
    private Drawn? _drawn;

    private sealed class Drawn
    {
        public Fruit? Visual;
        public SceneObject? Object;
        public SceneObject? Item;
        public SceneObject? Frost;
        public SceneObject? TicketNumber;
        public SceneObject? TicketNote;
        public Template? Template;
        public RackPieceCounter? Counter;
        public RackPieceCounter? Plumper;
        public float Depth;
    }

    /// <summary>The visual's own object.</summary>
    public SceneObject? _fruitObject => _drawn?.Object;

    /// <summary>The drawn thing inside the visual; none without graphics.</summary>
    public SceneObject? _rackItemObject => _drawn?.Item;

    public SceneObject? _frostObject { get => _drawn?.Frost; set => (_drawn ??= new Drawn()).Frost = value; }
    public SceneObject? _ticketOverlayObject { get => _drawn?.TicketNumber; set => (_drawn ??= new Drawn()).TicketNumber = value; }
    public SceneObject? _ticketNotifObject { get => _drawn?.TicketNote; set => (_drawn ??= new Drawn()).TicketNote = value; }
    public Template? customGraphicTemplate { get => _drawn?.Template; set => (_drawn ??= new Drawn()).Template = value; }
    public float _sortingOffset { get => _drawn?.Depth ?? 0; set => (_drawn ??= new Drawn()).Depth = value; }

    public RackPieceCounter? CounterScript
    {
        get => _drawn?.Counter;
        set
        {
            if (_drawn != null || value.Exists()) (_drawn ??= new Drawn()).Counter = value;
        }
    }

    public RackPieceCounter? PlumperScript
    {
        get => _drawn?.Plumper;
        set
        {
            if (_drawn != null || value.Exists()) (_drawn ??= new Drawn()).Plumper = value;
        }
    }

    public void AddCounter(string poolType, SceneObject? parent = null)
    {
        if (!SeenFruit.Exists() || CounterScript.Exists()) return;
        CounterScript = TakeCounter(poolType, parent.OrNull() ?? GetParentForCounter());
    }

    public void RemoveCounter()
    {
        if (CounterScript.Exists()) CounterScript.ReturnToPool();
        CounterScript = null;
    }

    /// <summary>The multiplier that is shown; none at 1.</summary>
    public void SetPlumper(int value)
    {
        if (value > 1)
        {
            if (!PlumperScript.Exists()) PlumperScript = CreatePlumper();
            if (PlumperScript.Exists()) PlumperScript.SetValue(value);
            return;
        }

        if (PlumperScript.Exists()) PlumperScript.ReturnToPool();
        PlumperScript = null;
    }

    public RackPieceCounter? CreatePlumper() =>
        SeenFruit.OrNull() is { } visual ? TakeCounter("PlumperCounters", visual.SpriteChild.OrNull() ?? visual.Object) : null;

    public virtual SceneObject? GetParentForCounter() =>
        SeenFruit.OrNull() is { } visual ? visual.SpriteChild.OrNull() ?? visual.MeshChild.OrNull() ?? visual.Object : null;

    private RackPieceCounter? TakeCounter(string pool, SceneObject? parent) =>
        parent.Exists() ? RackPieceCounter.GetFromPool(_rack, pool, parent) : null;
}
