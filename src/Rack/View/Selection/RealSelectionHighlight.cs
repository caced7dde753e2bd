namespace CoreRack;

/// <summary>
/// Shows the pieces that the player has chosen, in the order of the choice: each comes nearer, glows and moves a little; while a chain is drawn,
/// lines join them.
/// </summary>
public sealed partial class RealSelectionHighlight : RackPart, ISelectionHighlight
{
    private const string GLOW_STANDARD_POOL_NAME = "GlowStandardPool";
    private const string GLOW_PRESPLITTER_POOL_NAME = "GlowPreSplitterPool";
    private const string FRUIT_ANIMATION_POOL_NAME = "FruitAnimationPool";
    private const int kSelectionGlowStandardPoolSize = 10;
    private const int kSelectionGlowPreSplitterPoolSize = 3;
    private const int kSelectionAnimationPoolSize = 20;

    private const string SELECT_ID = "Select";
    private const string DESELECT_ID = "Deselect";
    private const string SELECTED_ID = "Selected";

    private const float LineFade = 0.5f;
    private const float LineDepth = 0.49f;

    private readonly Dictionary<(Vector2 From, Vector2 To), SceneObject> _connectors = [];
    private readonly List<Vector2> _connectedCoords = [];
    private readonly List<Fruit> _connectedFruits = [];
    private readonly Dictionary<Fruit, SceneObject> _fruitMotions = [];
    private RackView _rackView = null!;
    private Template? _lineTemplate;
    private Template? _rackItemPreExplosionTemplate;

    public void PreStart(RackView rackView)
    {
        _rackView = rackView;
        var signs = rackView.Rack.Signs;
        signs.CellChosen += NewSelectedCoord;
        signs.ChoiceUndone += RemoveLastSelectedCoords;
        signs.FirstChoiceDone += () => RemoveFirstSelectedCoord(0);
        signs.ChoiceEnded += ClearConnectors;
        signs.PieceReleased += (piece, isAtOnce) => RemoveFruitHighlight(piece.fruit, isAtOnce);
        signs.PieceReplaced += piece => RemoveFromConnectedFruits(piece.fruit!);
    }

    public Template? GetRackItemSelectedPreExplosionTemplate() => _rackItemPreExplosionTemplate;

    public void NewSelectedCoord(Vector2 coord)
    {
        if (_rackView.getFruitFromPosition((int)coord.X, (int)coord.Y) is not { } fruit) return;
        _connectedCoords.Add(coord);
        if (_connectedCoords is [.., var from, var to] && _rackView.Rack.InputMode != RackEnums.InputMode.Swap && CreateLine(from, to) is { } line)
            _connectors[(from, to)] = line;
        if (!_connectedFruits.Contains(fruit)) AddHighlight(fruit);
    }

    public void ClearConnectors()
    {
        foreach (var line in _connectors.Values) EndLine(line, LineFade);
        if (_connectedCoords.Count > 0 && _rackView.Rack.GetPiece(_connectedCoords[^1]) is { isPieceDragger: true })
            RemoveLastSelectedCoords(_connectedCoords.Count - 1);
        _connectors.Clear();
        _connectedCoords.Clear();
        _connectedFruits.Clear();
    }

    public void RemoveLastSelectedCoords(int count)
    {
        for (var i = 0; i < count; i++) RemoveLastSelectedCoord(LineFade);
    }

    public void RemoveLastSelectedCoord(float dieTime)
    {
        if (_connectedCoords.Count == 0) return;
        if (_connectedCoords is [.., var from, var to]) RemoveLine(from, to, dieTime);
        _connectedCoords.RemoveAt(_connectedCoords.Count - 1);
        Deselect(_connectedFruits.Count - 1);
    }

    public void RemoveFirstSelectedCoord(float dieTime)
    {
        if (_connectedCoords.Count == 0) return;
        if (_connectedCoords is [var from, var to, ..]) RemoveLine(from, to, dieTime);
        _connectedCoords.RemoveAt(0);
        Deselect(0);
    }

    public void RemoveFromConnectedFruits(Fruit fruit) => _connectedFruits.Remove(fruit);

    protected override void OnCreated()
    {
        CreatePool(GLOW_STANDARD_POOL_NAME, "RackItem_Selected_Glow", kSelectionGlowStandardPoolSize);
        CreatePool(GLOW_PRESPLITTER_POOL_NAME, "RackItem_Selected_PreSplitter", kSelectionGlowPreSplitterPoolSize);
        CreatePool(FRUIT_ANIMATION_POOL_NAME, "RackItem_Selected", kSelectionAnimationPoolSize);
        _lineTemplate = JXAssetManager.LoadPrefab("RackArt/Effects/SelectionLine");
        _rackItemPreExplosionTemplate = JXAssetManager.LoadPrefab("RackArt/Effects/PrizedCrop_Create");

        static void CreatePool(string name, string template, int size) =>
            GameObjectPoolManager.CreatePool(name, template, size, false, true, JXAssetManager.CachePolicy.EvictManually, false);
    }

    private void Deselect(int index)
    {
        if (index < 0 || index >= _connectedFruits.Count) return;
        var fruit = _connectedFruits[index];
        if (fruit.OrNull()?.Piece is { } piece) Notifications.RaiseRackItemDeSelected(piece);
        if (fruit.Exists()) RemoveFruitHighlight(fruit, false);
        else _connectedFruits.RemoveAt(index);
    }

    /// <summary>Above the tutorial's veil where that has a hole.</summary>
    private SceneObject? CreateLine(Vector2 from, Vector2 to)
    {
        if (_lineTemplate?.Copy(Object) is not { } line) return null;
        var depth = Host.Lessons is { ScrimList: { } lit } tutorial && lit.Contains(to) ? tutorial.GetScrimHeight() + LineDepth : LineDepth;
        line.Name = "line_0";
        line.LocalPosition = new Vector3(from, depth);
        line.Angle = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
        var effect = line.Add<EffectAnim>();
        effect.Init();
        effect.SetTrigger(SELECTED_ID);
        return line;
    }

    private void RemoveLine(Vector2 from, Vector2 to, float dieTime)
    {
        if (_connectors.Remove((from, to), out var line)) EndLine(line, dieTime);
    }

    private static void EndLine(SceneObject line, float dieTime)
    {
        if (!line.Exists()) return;
        if (line.Get<EffectAnim>() is { } effect) effect.TriggerDieAnim("DeSelect", dieTime);
        else line.Destroy();
    }
}
