namespace CoreRack;

/// <summary>What a piece has only where it is drawn, or flies.</summary>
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
}
