namespace CoreRack;

/// <summary>
/// Badges on the fruit of one board: whoever clears it has them. Fruit that came before the board was shown is decided together, so that the first
/// rows aren't preferred.
/// </summary>
public sealed class FruitBadges : Disposable
{
    private readonly Rack _rack;
    private readonly Func<float> _chance;
    private readonly Sort[] _sorts;
    private readonly List<RackPiece> _candidates = [];
    private bool _isShown;

    /// <param name="chance">From 0 to 1; none for badges that leave the board's own chance alone.</param>
    public FruitBadges(Rack rack, IEnumerable<FruitBadge> badges, Func<float>? chance = null)
    {
        _rack = rack;
        _chance = chance ?? new Random(rack.InitialRandomSeed).NextSingle;
        _sorts = [.. badges.Select(static badge => new Sort(badge))];
        rack.Notifications.PieceCreated += OnPieceCreated;
        rack.Notifications.RackLoaded += OnRackLoaded;
        rack.Notifications.WillCreateAddon += OnWillCreateAddon;
        rack.Notifications.CollectAddons += OnCollectAddons;
        rack.Notifications.EndTurn += OnEndTurn;
    }

    /// <summary>Which were collected together and where, and after how many seconds they show.</summary>
    public event Action<IReadOnlyList<(FruitBadge Badge, Vector2 Cell)>, float>? Collected;

    /// <summary>The last moves go off by themselves: no new ones come then.</summary>
    public bool RestsInHeroMode { get; init; }

    /// <summary>How many lie there.</summary>
    public int OnBoard => _sorts.Sum(static sort => sort.OnBoard);

    /// <summary>One more, whatever the limits say.</summary>
    public void Add(RackPiece piece, string identifier)
    {
        if (Find(identifier) is { } sort) Add(piece, sort);
    }

    protected override void Dispose(bool disposing)
    {
        _rack.Notifications.PieceCreated -= OnPieceCreated;
        _rack.Notifications.RackLoaded -= OnRackLoaded;
        _rack.Notifications.WillCreateAddon -= OnWillCreateAddon;
        _rack.Notifications.CollectAddons -= OnCollectAddons;
        _rack.Notifications.EndTurn -= OnEndTurn;
        _candidates.Clear();
    }

    private static bool TakesBadge(RackPiece piece) => piece is { isPieceFruitOnly: true, isPiecePaintFruit: false, CanAddAddon: true, PieceAddons.Length: 0 };

    private static bool Hang(RackPiece piece, FruitBadge badge)
    {
        if (piece.AddAddon<RackAddon2DSpriteBadge>(Templates.Find(badge.Template)) is not { } hung) return false;
        hung.identifier = badge.Identifier;
        hung.Initialize(1, badge.Picture?.Invoke());
        return true;
    }

    private static void Add(RackPiece piece, Sort sort)
    {
        if (Hang(piece, sort.Badge)) (sort.OnBoard, sort.InLevel) = (sort.OnBoard + 1, sort.InLevel + 1);
    }

    private void OnPieceCreated(RackPiece piece)
    {
        if (RestsInHeroMode && _rack.HeroModeActive || !TakesBadge(piece)) return;
        if (_isShown) Consider(piece);
        else _candidates.Add(piece);
    }

    private void OnRackLoaded()
    {
        _isShown = true;
        for (var i = 0; i < _candidates.Count - 1; i++)
        {
            var other = Math.Min(i + (int)(_chance() * (_candidates.Count - i)), _candidates.Count - 1);
            (_candidates[i], _candidates[other]) = (_candidates[other], _candidates[i]);
        }

        foreach (var piece in _candidates)
            if (_rack.GetPiece(piece.Position) == piece && TakesBadge(piece)) Consider(piece);
        _candidates.Clear();
    }

    private void Consider(RackPiece piece)
    {
        foreach (var sort in _sorts)
        {
            if (!Wants(sort)) continue;
            Add(piece, sort);
            return;
        }
    }

    private bool Wants(Sort sort) => sort.InLevel < sort.Badge.MostInLevel
        && (sort.OnBoard < sort.Badge.Least || sort.OnBoard < sort.Badge.Most && _chance() < sort.Badge.Chance);

    /// <summary>A piece takes the place of one with a badge, and the badge with it.</summary>
    private void OnWillCreateAddon(RackPiece piece, string identifier)
    {
        if (Find(identifier) is { } sort) Hang(piece, sort.Badge);
    }

    private void OnCollectAddons(int count, List<Vector2> positions, List<RackPiece> pieces, float delay)
    {
        List<(FruitBadge Badge, Vector2 Cell)>? collected = null;
        for (var i = 0; i < pieces.Count; i++)
        {
            if (pieces[i].GetAddon<RackAddon2DSpriteBadge>() is not { } badge || Find(badge.identifier) is not { } sort) continue;
            sort.OnBoard = Math.Max(0, sort.OnBoard - 1);
            (collected ??= []).Add((sort.Badge, positions[i]));
        }

        if (collected != null) Collected.Tell(collected, delay);
    }

    /// <summary>What took the place of a fruit took its badge away, which then comes again.</summary>
    private void OnEndTurn(bool usedAMove)
    {
        foreach (var sort in _sorts)
        {
            var left = _rack.PieceManager.RackPiecesList.Count(piece => piece?.GetAddon<RackAddon2DSpriteBadge>()?.identifier == sort.Badge.Identifier);
            (sort.OnBoard, sort.InLevel) = (left, sort.InLevel + left - sort.OnBoard);
        }
    }

    private Sort? Find(string identifier) => Array.Find(_sorts, sort => sort.Badge.Identifier == identifier);

    private sealed class Sort(FruitBadge badge)
    {
        public FruitBadge Badge { get; } = badge;
        public int OnBoard;
        public int InLevel;
    }
}
