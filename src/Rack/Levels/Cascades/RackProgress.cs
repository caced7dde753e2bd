namespace CoreRack;

/// <summary>
/// Chooses what refills the board: the colours of new fruit, and the pieces that goals, spawners and other features want to
/// come in with it.
/// </summary>
public sealed partial class RackProgress : RackBaseHelper
{
    private const string ColorListKey = "ColorList";
    private const string CarrotsKey = "CarrotsRemoved";

    private readonly RackDef _definition;
    private bool _carrotsRemoved;
    private bool _isRegulated;

    public RackProgress(RackDef rackDef) : base(rackDef.Rack!) => _definition = rackDef;

    public RackAI? RackAi { get; private set; }

    /// <summary>The colours that come next.</summary>
    public RackColorList ColorList { get; private set; } = null!;

    public void Initialize()
    {
        _isRegulated = CoreRackSettings.RegulatedColors;
        ColorList = new RackColorList(_rack);
        if (_rack.Exists()) RackAi = new RackAI(_rack);
        _rack.Notifications.StartBunnies -= HandleCarrots;
        _rack.Notifications.StartBunnies += HandleCarrots;
        _carrotsRemoved = false;
    }

    public void Destroy() => _rack.Notifications.StartBunnies -= HandleCarrots;

    public void Serialize(Dictionary<string, object?> dict)
    {
        var colors = new Dictionary<string, object?>();
        ColorList.Serialize(colors);
        dict[ColorListKey] = colors;
        dict[CarrotsKey] = _carrotsRemoved;
    }

    public void Deserialize(Dictionary<string, object?> dict)
    {
        ColorList.Deserialize(dict.GetValueOrDefault(ColorListKey) as Dictionary<string, object?> ?? []);
        _carrotsRemoved = OrvaneUtil.GetOrDefault(dict, CarrotsKey, false);
    }

    /// <summary>A random fruit made through the board, which isn't on it yet.</summary>
    public RackPiece? MakeRandomPiece(Vector2 coord, RackTarget? target) => _rack.Exists() ? _rack.MakeRandomRackPiece(coord, target, false, false) : null;

    /// <summary>The bunnies have come: what only they clear away doesn't come any more.</summary>
    public void HandleCarrots()
    {
        _rack.Notifications.StartBunnies -= HandleCarrots;
        if (_carrotsRemoved) return;
        _carrotsRemoved = true;
        _rack.RemoveColorFromUse(_rack.ColorSet.GetFoodIndex(RackColorSet.BUCKET_NAME, false));
    }

    public static int CompareCoords(Vector2 a, Vector2 b) => a.Y == b.Y ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y);
    public static int CompareCoordsTopToBottom(Vector2 a, Vector2 b) => a.Y == b.Y ? a.X.CompareTo(b.X) : b.Y.CompareTo(a.Y);
    public static int ComparePiecesTopDown(RackPiece a, RackPiece b) => CompareCoordsTopToBottom(a.Position, b.Position);
}
