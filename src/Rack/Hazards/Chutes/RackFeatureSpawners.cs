using System.Globalization;

namespace CoreRack;

/// <summary>Chutes: cells at which the level says what comes into the board, first in a fixed order, then by weights.</summary>
public sealed class RackFeatureSpawners(RackDef rackDef) : RackFeature(rackDef)
{
    private const char RandomColorCode = 'R';
    private const char Plain = ' ';

    private readonly Dictionary<Vector2, RackPiece?> NextPieces = [];

    public Dictionary<int, SpawnerDef> SpawnerDefs { get; } = [];

    /// <summary>Which of them stands at a cell.</summary>
    public OrderedDictionary<Vector2, int> CellSpawnerDefs { get; } = [];

    private bool? _standsAboveBoard;

    public override void Parse(RackScript script)
    {
        for (var index = 0; index < 10; index++)
            if (script.Env.GetGroup("spawner" + index.ToString(CultureInfo.InvariantCulture)) is { } group && SpawnerDef.Read(group) is { } spawner)
                SpawnerDefs.Add(index, spawner);
        foreach (var (sign, cell) in script.GetMarks("spawner"))
            if (char.IsAsciiDigit(sign) && SpawnerDefs.ContainsKey(sign - '0')) CellSpawnerDefs.Add(cell, sign - '0');
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        foreach (var sign in script.GetMarks("spawner").ToArray().Select(static mark => mark.Key).Distinct())
            if (char.IsAsciiDigit(sign) && !SpawnerDefs.ContainsKey(sign - '0'))
                yield return LevelFault.ForMaker("spawner", $"chute {sign} brings nothing: spawner{sign}.colors and spawner{sign}.weights are as many");
    }

    public override void Initialize()
    {
        foreach (var spawner in SpawnerDefs.Values) spawner.hopperIndex = 0;
        NextPieces.Clear();
        if (CellSpawnerDefs.Count > 0) rack.Notifications.RackTransitionInCompleted += OnRackTransitionInComplete;
    }

    public override void Unload() => rack.Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;

    /// <summary>Some chute stands on the first row.</summary>
    public bool StandsAboveBoard =>
        _standsAboveBoard ??= CellSpawnerDefs.Any(chute => chute.Key.Y >= rack.Height - 1 && SpawnerDefs[chute.Value].indicator.Length > 0);

    public IEnumerable<Vector2> GetSpawnerLocations() => CellSpawnerDefs.Keys;

    public bool DoesCoordHaveSpawner(Vector2 coord) => CellSpawnerDefs.Count > 0 && CellSpawnerDefs.ContainsKey(coord);

    /// <summary>What comes in at that cell; null leaves it to the ordinary refill.</summary>
    public RackPiece? GetCurrentPieceForSpawner(Vector2 coord)
    {
        var piece = DoesCoordHaveSpawner(coord) ? GetPieceForSpawner(coord) : null;
        if (piece == null || !NextPieces.TryGetValue(coord, out var shown)) return piece;
        NextPieces[coord] = piece;
        return shown;
    }

    public RackPiece? GetNextPiece(Vector2 coord) => NextPieces.GetValueOrDefault(coord);

    public bool ShowsNextPiece(Vector2 coord) => NextPieces.ContainsKey(coord);

    public void StartFruitDrop(Vector2 position, RackPiece piece)
    {
        if (DoesCoordHaveSpawner(position)) rack.Signs.RaiseChuteOpened(position, piece);
    }

    private RackPiece? GetPieceForSpawner(Vector2 coord)
    {
        if (rack.OrNull() is not { HeroModeActive: false } || !CellSpawnerDefs.TryGetValue(coord, out var index)) return null;
        var spawner = SpawnerDefs[index];
        var valid =
            (_rackDef.IsPanelLevel ? _rackDef.PanelColorSets.ElementAtOrDefault(_rackDef.CurrentPanel) : null)?.ValidColors ?? rack.ColorSet.ValidColors;
        while (spawner.hopperIndex < spawner.hopper.Length)
        {
            var place = spawner.hopperIndex++;
            if (IsValid(spawner.hopper[place])) return MakePieceForSpawner(rack, coord, spawner.hopper[place], At(spawner.hopperP, place));
        }

        var candidates = Enumerable.Range(0, spawner.colors.Length).Where(place => IsValid(spawner.colors[place])).ToList();
        if (candidates.Count == 0) return MakePieceForSpawner(rack, coord, RandomColorCode, Plain);
        var drawn = candidates[RackColorSet.RandomWeightedIndex(rack, [.. candidates.Select(place => spawner.weights[place])])];
        return MakePieceForSpawner(rack, coord, spawner.colors[drawn], At(spawner.colorsP, drawn));

        bool IsValid(char code) => code == RandomColorCode || valid.Contains(RackColorSet.ConvertFruitCodeToIndex(code));
    }

    private RackPiece? MakePieceForSpawner(Rack rack, Vector2 coord, char code, char special)
    {
        var color = code == RandomColorCode ? _rackDef.ColorSet.GetRandomColor(rack, false, false) : RackColorSet.ConvertFruitCodeToIndex(code);
        if (rack.ColorSet.IsExcluded(color)) special = Plain;
        var (className, type) = special switch
        {
            'b' => ("barrel", RackPiece.SpecialType.NA),
            'r' => ("rover", RackPiece.SpecialType.NA),
            'l' => ("paint", RackPiece.SpecialType.PaintFruit),
            'o' => ("bomb", RackPiece.SpecialType.PrizedFruit),
            'p' => ("prized", RackPiece.SpecialType.PrizedFruit),
            's' => ("", RackPiece.SpecialType.Seeker),
            _ => ("", RackPiece.SpecialType.NA),
        };
        if (special is 'b' or 'r') color = -1;
        var target = rack.Targets?.Find(goal => goal.SpawnIndex != -1 && goal.SpawnIndex == color);
        if (rack.MakeRackPiece(coord, target, className, 0, false, type, color, rack.SugarChance()) is not { } piece) return null;
        SplitterModifier.DirectionEnum? direction = special switch
        {
            'h' => SplitterModifier.DirectionEnum.Horizontal,
            'v' => SplitterModifier.DirectionEnum.Vertical,
            'x' => SplitterModifier.DirectionEnum.Cross,
            _ => null,
        };
        if (direction is { } way && !piece.isPieceHay && !piece.isPieceBlocker) piece.AddModifier(new SplitterModifier(piece, way));
        if (rack.FindTargetForScoring(piece) is { } goal) piece.RackTarget = goal;
        return piece;
    }

    private static char At(string codes, int place) => place < codes.Length ? codes[place] : Plain;

    /// <summary>The board stands: chutes that show exactly what comes next choose it now.</summary>
    private void OnRackTransitionInComplete()
    {
        rack.Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        foreach (var (cell, index) in CellSpawnerDefs)
            if (SpawnerDefs[index].indicatorDynamic) NextPieces[cell] = GetPieceForSpawner(cell);
    }

    /// <summary>Colours are letters; what stands at the same place in the text beside them makes something special of the piece.</summary>
    public sealed class SpawnerDef
    {
        public string colors = "";
        public string colorsP = "";
        public List<int> weights = [];

        /// <summary>Comes first, in this order.</summary>
        public string hopper = "";

        public string hopperP = "";
        public int hopperIndex;

        /// <summary>What it shows; without it, the chute itself isn't seen.</summary>
        public string indicator = "";

        public string indicatorP = "";

        /// <summary>It shows exactly the next piece.</summary>
        public bool indicatorDynamic;

        /// <summary>Null for one that brings nothing.</summary>
        public static SpawnerDef? Read(Env group)
        {
            var spawner = new SpawnerDef
            {
                colors = group.Get("colors"),
                colorsP = group.Get("colorsP"),
                weights = RackScript.GetListOfInts(group.Get("weights")),
                hopper = group.Get("hopper"),
                hopperP = group.Get("hopperP"),
                indicator = group.Get("indicator"),
                indicatorP = group.Get("indicatorP"),
                indicatorDynamic = group.Get("indicatorDynamic").Equals("true", StringComparison.OrdinalIgnoreCase),
            };
            return spawner.colors.Length + spawner.hopper.Length > 0 && spawner.colors.Length == spawner.weights.Count ? spawner : null;
        }
    }
}
