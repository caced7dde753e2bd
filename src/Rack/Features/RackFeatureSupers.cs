/*
 * Decides for each new piece of a refill whether it becomes a special, and makes the piece. Parse
 * reads the script into OriginalSupers, LegendSupers and SuperOverrides; Initialize clones the
 * first into Supers, which OnEndTurn changes as moves are made. A refill has to call
 * StartCountingSupers before MakePiece, which asks ReplaceWithSuper for a name; after
 * StopCountingSupers no special is drawn. Counts of what is on the board last for one refill,
 * those per turn until the next turn begins, those per attempt until the next Initialize.
 */
using System.Globalization;

namespace CoreRack;

/// <summary>Makes the pieces of a refill, and now and then a special one among them.</summary>
public sealed class RackFeatureSupers(RackDef rackDef) : RackFeature(rackDef)
{
    public sealed class RackDefSuper
    {
        public const int Unlimited = 9999;

        public string _name = "";

        /// <summary>The chance, in percent, with which a new piece becomes one.</summary>
        public float _pct;

        /// <summary>
        /// The limits are tested with "at least", so 0 lets none through.
        /// </summary>
        public int _maxOnscreen = Unlimited;
        public int _maxPerTurn = Unlimited;

        /// <summary>The move after which the entry holds; -1 for one that holds from the start.</summary>
        public int _moveCount = -1;

        public int _maxPerLevel = Unlimited;

        public RackDefSuper Clone() => (RackDefSuper)MemberwiseClone();
    }

    private const float NeutralDial = 0.5f;

    /// <summary>While pieces of a refill are made: how many of a kind there are with them.</summary>
    private readonly Dictionary<string, int> _superCount = [];
    private bool _isCounting;
    private int _sugarChance;

    /// <summary>In percent how often a special is withheld while the game holds a player back who is far ahead.</summary>
    public int SuperReductionAmount { get; private set; }

    /// <summary>What holds now: moves may change it.</summary>
    public OrderedDictionary<string, RackDefSuper> Supers { get; private set; } = [];

    public OrderedDictionary<string, RackDefSuper> OriginalSupers { get; } = [];

    /// <summary>What holds while the helper plays.</summary>
    public OrderedDictionary<string, RackDefSuper> LegendSupers { get; } = [];

    public List<RackDefSuper> SuperOverrides { get; } = [];
    public Dictionary<string, int> SupersGeneratedThisTurn { get; } = [];
    public Dictionary<string, int> SupersGeneratedThisAttempt { get; } = [];

    public override void Parse(RackScript script)
    {
        SuperReductionAmount = script.Env.GetInt("super_reduction");
        // A line "barrel,5,2" means 5 percent, at most 2 on the board and no other limit. A limit
        // that can't be read counts as none here, but as 0 for the helper's entries.
        foreach (var line in script.Env.GetList("super")) AddSuper(OriginalSupers, line.Split(','), RackDefSuper.Unlimited, true);
        if (RackHost.Game.Legends != null)
            foreach (var line in script.Env.GetList("legend_super")) AddSuper(LegendSupers, line.Split(','), 0, false);
        foreach (var line in script.Env.GetList("xsuper"))
        {
            var parts = line.Split(',');
            // The move stands before the name: "10,bomb,5" gives bombs 5 percent from the end of
            // move 10. A line without move, name and chance is dropped.
            if (parts.Length < 3) continue;
            var change = ReadSuper(parts[1..], 0);
            change._moveCount = StringUtil.ParseInt(parts[0], 0);
            change._maxPerLevel = RackDefSuper.Unlimited;
            SuperOverrides.Add(change);
        }
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script) =>
        from super in OriginalSupers.Values.Select(static super => ("super", super._name))
            .Concat(SuperOverrides.Select(static super => ("xsuper", super._name)))
        where super._name != "splitter" && !RackPieceFactory.Kinds.Contains(super._name)
        select LevelFault.ForMaker(super.Item1, $"there is no piece of the kind \"{super._name}\"");

    public override void Initialize()
    {
        Supers = [];
        // Copies: what a move changes must not last beyond this board.
        foreach (var (name, super) in OriginalSupers) Supers.Add(name, super.Clone());
        SupersGeneratedThisTurn.Clear();
        SupersGeneratedThisAttempt.Clear();
        // Unload runs before each Initialize, so a handler is not added twice.
        rack.Notifications.BeginTurn += OnBeginTurn;
        rack.Notifications.EndTurn += OnEndTurn;
    }

    public override void Unload()
    {
        rack.Notifications.BeginTurn -= OnBeginTurn;
        rack.Notifications.EndTurn -= OnEndTurn;
    }

    /// <summary>A refill begins: the limits count what stands on the board.</summary>
    public void StartCountingSupers()
    {
        // Numbers from the last refill are stale by now; each kind is counted anew when it is
        // first drawn.
        _superCount.Clear();
        _isCounting = true;
        _sugarChance = rack.SugarChance();
    }

    public void StopCountingSupers() => _isCounting = false;

    /// <summary>A piece of the refill; it isn't on the board yet.</summary>
    public RackPiece? MakePiece(Vector2 coord, int color)
    {
        if (!rack.Exists()) return null;
        // An excluded colour gets no draw and so uses up none of the limits.
        var name = rack.ColorSet.IsExcluded(color) ? null : ReplaceWithSuper();
        // The class name selects a class of piece, the type a variety of fruit: "seeker" is a type
        // alone, "bomb" needs both, and a name not listed is a class alone.
        var (className, type) = name switch
        {
            null or "splitter" => ("", RackPiece.SpecialType.NA),
            "prized" or "smBomb" or "bomb" => (name, RackPiece.SpecialType.PrizedFruit),
            "paint" => (name, RackPiece.SpecialType.PaintFruit),
            "seeker" => ("", RackPiece.SpecialType.Seeker),
            "curtain" => ("", RackPiece.SpecialType.Curtain),
            "horseshoe" => ("", IsHorseshoeColor(color) ? RackPiece.SpecialType.Horseshoe : RackPiece.SpecialType.NA),
            _ => (name, RackPiece.SpecialType.NA),
        };
        // A barrel has no colour, hence -1.
        var piece = rack.MakeRackPiece(coord, null, className, 0, false, type, name == "barrel" ? -1 : color, _sugarChance);
        if (piece == null) return null;
        if (name == "splitter" && !piece.isPieceHay && !piece.isPieceBlocker)
            piece.AddModifier(new SplitterModifier(piece, SplitterModifier.GetRandomDirection(rack)));
        piece.RackTarget = rack.FindTargetForScoring(piece);
        return piece;
    }

    /// <summary>The special that the next piece becomes; null for none.</summary>
    public string? ReplaceWithSuper()
    {
        if (!rack.Exists() || !_isCounting) return null;
        // While the helper plays, neither hero mode nor the collapse limit stops specials.
        if (!rack.LegendModeActive && (rack.HeroModeActive || rack.CollapseLimitReached)) return null;
        if ((rack.LegendModeActive ? GetRandomLegendsSuper() : GetRandomSuper()) is not { } super) return null;
        // Stands before the counting, so a special that is withheld uses up no limit. Without a
        // RackAi the comparison with null is false and nothing is withheld.
        if (SuperReductionAmount > 0 && rack.Progress.RackAi?.RefillDial < NeutralDial && rack.RandomInt(100) < SuperReductionAmount) return null;

        var name = super._name;
        var (thisTurn, thisAttempt) = (SupersGeneratedThisTurn.GetValueOrDefault(name), SupersGeneratedThisAttempt.GetValueOrDefault(name));
        // A kind at its limit yields a plain piece; no other kind is tried in its place.
        if (thisTurn >= super._maxPerTurn || thisAttempt >= super._maxPerLevel) return null;
        // The board is counted once per kind and refill. After that the number grows here, because
        // the new pieces aren't on the board yet: with 2 there and a limit of 3, the first draw
        // passes and the second fails.
        if (!_superCount.TryGetValue(name, out var onBoard)) onBoard = CountOnBoard(name);
        if (onBoard >= super._maxOnscreen) return null;
        _superCount[name] = onBoard + 1;
        SupersGeneratedThisTurn[name] = thisTurn + 1;
        SupersGeneratedThisAttempt[name] = thisAttempt + 1;
        return name;
    }

    /// <summary>The first whose draw succeeds, one draw each.</summary>
    public RackDefSuper? GetRandomSuper()
    {
        // Order matters, since an entry is reached only when those before it have failed: of two
        // with 10 percent each, the first comes in 10 of 100 cases, the second in 9.
        for (var i = 0; i < Supers.Count; i++)
        {
            var draw = DrawPercent();
            var super = Supers.GetAt(i).Value;
            // A draw of 0 never wins, so 5 percent is met by the 50 draws from 0.1 to 5.0, and a
            // chance of 0 by none.
            if (draw > 0 && draw <= super._pct) return super;
        }

        return null;
    }

    public RackDefSuper? GetRandomLegendsSuper()
    {
        for (var i = 0; i < LegendSupers.Count; i++)
        {
            var super = LegendSupers.GetAt(i).Value;
            if (super._pct >= DrawPercent()) return super;
        }

        return null;
    }

    /// <summary>
    /// In steps of a tenth, so chances such as 2.5 percent count.
    /// </summary>
    private float DrawPercent() => rack.RandomInt(1000) / 10f;

    /// <summary>Splitters have no class of their own: they are fruit that carry one.</summary>
    private int CountOnBoard(string name)
    {
        var manager = rack.PieceManager;
        if (name != "splitter") return manager.CountPieces(name);
        var count = 0;
        foreach (var piece in manager.RackPiecesList)
            if (piece is { HasSplitter: true }) count++;
        return count;
    }

    /// <summary>
    /// Without the feature, or without a list of colours, every colour will do.
    /// </summary>
    private bool IsHorseshoeColor(int color) => _rackDef.GetFeature<RackFeatureHorseshoes>()?.HorseshoeColors is not { } colors || colors.Contains(color);

    private static void AddSuper(OrderedDictionary<string, RackDefSuper> supers, string[] parts, int unreadable, bool needsChance)
    {
        if (parts.Length < 2) return;
        var super = ReadSuper(parts, unreadable);
        // The first entry of a name holds; later ones with the same name are ignored.
        if (!needsChance || super._pct > 0) supers.TryAdd(super._name, super);
    }

    /// <summary>Name, chance, and the limits as far as they are given.</summary>
    private static RackDefSuper ReadSuper(string[] parts, int unreadable)
    {
        // A limit left out is no limit; one that is there but can't be read takes the caller's
        // value.
        int Limit(int index) => index < parts.Length ? StringUtil.ParseInt(parts[index], unreadable) : RackDefSuper.Unlimited;
        return new RackDefSuper
        {
            _name = parts[0].Trim(),
            _pct = float.TryParse(parts[1], NumberStyles.Float, CultureInfo.InvariantCulture, out var percent) ? percent : 0,
            _maxOnscreen = Limit(2),
            _maxPerTurn = Limit(3),
            _maxPerLevel = Limit(4),
        };
    }

    private void OnBeginTurn() => SupersGeneratedThisTurn.Clear();

    private void OnEndTurn(bool usedAMove)
    {
        if (!rack.Exists()) return;
        foreach (var change in SuperOverrides)
        {
            if (change._moveCount != rack.MoveCount) continue;
            // A kind new to the level goes to the end of the order and has no limit per level; a
            // known one keeps its place and its limit per level.
            if (!Supers.TryGetValue(change._name, out var super)) Supers.Add(change._name, super = new RackDefSuper { _name = change._name });
            super._pct = change._pct;
            super._maxOnscreen = change._maxOnscreen;
            super._maxPerTurn = change._maxPerTurn;
        }
    }
}
