/*
 * Keeps two separate tallies for one board. ProcessMatches sorts matches by shape into _user or
 * _auto, depending on _firstMatch, which ResetFirstMatch sets and the next batch clears.
 * CountColor counts popped fruit by colour index, and the colour properties add those up by name
 * when asked. TrackStats sends the totals to the host, but not from a simulated game.
 */
using System.Globalization;

/// <summary>
/// Which specials the player has made on one board, which came by themselves, and what was gathered. It is asked with each match, also by the
/// simulator, so it only counts; names are looked up at the end.
/// </summary>
public sealed class RackStatistics(Rack rack)
{
    private const string STATS_GAMEPLAY = "gameplay";
    private const string STATS_HOWLEVELENDED = "how_level_ended";

    private readonly int[] _user = new int[(int)Kind.Count];
    private readonly int[] _auto = new int[(int)Kind.Count];
    /// <summary>
    /// Sums of CollectableValue by colour, taken from matches and only outside simulation; _popped
    /// counts single fruits instead, so the two can differ.
    /// </summary>
    private readonly Dictionary<int, int> _fruitCount = [];

    /// <summary>How many fruits of each colour have popped.</summary>
    private int[] _popped = new int[16];
    private bool _firstMatch;

    /// <summary>
    /// The values from 0 up are indexes into _user and _auto, and Count is their length. None lies
    /// outside and must be filtered out before indexing.
    /// </summary>
    private enum Kind
    {
        None = -1,
        Butterfly = 0,
        PrizeCrop = 1,
        Splitter = 2,
        Barrel = 3,
        Paint = 4,
        Count = 5,
    }

    public int ButterFlies => Total(Kind.Butterfly);
    public int PrizeCrops => Total(Kind.PrizeCrop);
    public int Splitters => Total(Kind.Splitter);
    public int Barrels => Total(Kind.Barrel);
    public int Paints => Total(Kind.Paint);

    /// <summary>Specials from the player's own moves.</summary>
    public int SupersUser => _user.Sum();

    /// <summary>Specials from what fell into place afterwards.</summary>
    public int SupersAuto => _auto.Sum();

    public int SplitterSplitterCombo { get; set; }
    public int ButterflySplitterCombo { get; set; }
    public int ButterflyBubbleCombo { get; set; }
    public int ButterflyButterflyCombo { get; set; }
    public int EmeraldCount => CountPopped("Green");
    public int RibbonCount => CountPopped("Blue");
    public int PoppiesCount => CountPopped("Red");
    public int BrickCount => CountPopped("Yellow");

    /// <summary>A fruit has popped.</summary>
    public void CountColor(int foodIndex)
    {
        if (foodIndex < 0) return;
        // The array grows just far enough: index 16 on the first 16 entries makes it 17 long.
        // Negative indexes, which stand for no colour, have returned already.
        if (foodIndex >= _popped.Length) Array.Resize(ref _popped, foodIndex + 1);
        _popped[foodIndex]++;
    }

    /// <summary>The player has made a move: the matches that come next are his.</summary>
    public void ResetFirstMatch() => _firstMatch = true;

    public void ProcessMatches(List<PieceMatch>? matches)
    {
        // Null leaves _firstMatch as it is, while an empty list still clears it below.
        if (matches == null) return;
        foreach (var match in matches)
        {
            if (match == null) continue;
            if (!rack.IsSimulating && match.Root is { FoodIndex: >= 0 and var color })
            {
                var sum = 0;
                foreach (var piece in match.Pieces) sum += piece.CollectableValue();
                _fruitCount[color] = _fruitCount.GetValueOrDefault(color) + sum;
            }

            // The flag is read for each match but cleared only after the loop, so two matches made
            // by one swap both count as the player's.
            if (KindOf(match) is var kind and not Kind.None) (_firstMatch ? _user : _auto)[(int)kind]++;
        }

        _firstMatch = false;
    }

    /// <summary>The level is over.</summary>
    public void TrackStats()
    {
        if (rack.IsSimulating) return;
        var level = rack.RackDef.LevelName;
        var played = rack.Host.GetLevelPlayedCount(level).ToString(CultureInfo.InvariantCulture);
        // Three counts joined in this order: 1 extra move, 0 power-ups and 2 boosts give "1_0_2".
        var family = string.Create(CultureInfo.InvariantCulture, $"{rack.ExtraMovesConsumed}_{rack.PowerUpsUsed}_{rack.BoostsUsed}");
        rack.Host.TrackCount(STATS_GAMEPLAY, level, STATS_HOWLEVELENDED, "supers_generated_auto", family, played, SupersAuto);
        rack.Host.TrackCount(STATS_GAMEPLAY, level, STATS_HOWLEVELENDED, "supers_generated_user", family, played, SupersUser);
        foreach (var (color, sum) in _fruitCount)
        {
            // Colours with a zero sum or without a hint name are left out; "Green" is sent as
            // "green_count".
            if (sum != 0 && rack.ColorSet.GetColorHintName(color) is { Length: > 0 } name)
                rack.Host.TrackCount(STATS_GAMEPLAY, level, STATS_HOWLEVELENDED, name.ToLowerInvariant() + "_count", null, played, sum);
        }
    }

    /// <summary>
    /// Length decides only for lines: 5 or more give Barrel, 4 gives Splitter, and 3 falls through
    /// to None, so a plain match counts as no special.
    /// </summary>
    private static Kind KindOf(PieceMatch match) => match.Shape switch
    {
        PieceMatch.ShapeType.SuperT => Kind.Paint,
        PieceMatch.ShapeType.Line when match.Count >= 5 => Kind.Barrel,
        PieceMatch.ShapeType.Line when match.Count == 4 => Kind.Splitter,
        PieceMatch.ShapeType.L or PieceMatch.ShapeType.T => Kind.PrizeCrop,
        PieceMatch.ShapeType.Square => Kind.Butterfly,
        _ => Kind.None,
    };

    /// <summary>
    /// The name must match exactly, capitals included. Colour indexes that share a name are added
    /// together.
    /// </summary>
    private int CountPopped(string colorName)
    {
        var sum = 0;
        for (var color = 0; color < _popped.Length; color++)
            if (_popped[color] > 0 && rack.ColorSet.GetColorHintName(color) == colorName) sum += _popped[color];
        return sum;
    }

    private int Total(Kind kind) => _user[(int)kind] + _auto[(int)kind];
}
