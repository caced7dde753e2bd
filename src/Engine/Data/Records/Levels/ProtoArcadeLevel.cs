using System.Globalization;
using System.Text.RegularExpressions;
using MarzelMatch.Data;

/// <summary>One playable level. What the map must know of its rules is read from the text of its script.</summary>
[ProtoDerivedFromData(260)]
public partial class ProtoArcadeLevel : ProtoData
{
    private int _levelNum;
    private LevelKind? _kind;

    [Field(10)] public string? name { get; set; } // for numbered levels the number in decimal
    [Field(14), LevelScriptValidator] public string? scriptName { get; set; }
    [Field(30)] public byte[]? avatarBytes { get; set; } // the characters beside the board, as compressed JSON
    [Field(80)] public string? loadingScreenBackground { get; set; }
    [Field(82), NoEffect("the doors before a level choose their own words")] public string? loadingScreenTitle { get; set; }
    [Field(84), NoEffect("the doors before a level choose their own words")] public string? loadingScreenTip { get; set; }
    [Field(86), IconReferenceValidator] public string? BackgroundName { get; set; }

    /// <summary>The region that lists this level.</summary>
    public ProtoRegion? Region { get; set; }

    /// <summary>It only keeps a place in the row of levels: for what comes behind the last one.</summary>
    public bool IsEndOfContent { get; set; }

    /// <summary>The same for the fair, which opens there.</summary>
    public bool IsDummyMBNode { get; set; }

    /// <summary>The same for what rests while something else goes on behind the last one.</summary>
    public bool IsDummyEocNode { get; set; }

    public bool IsPlaceholder => IsEndOfContent || IsDummyMBNode || IsDummyEocNode;

    /// <summary>The number that its name spells, or -1.</summary>
    public int levelNum => _levelNum != 0 ? _levelNum : _levelNum = GetLevelNum(name);

    /// <summary>What is different about it.</summary>
    public LevelKind Kind => _kind ??= LevelKinds.Of(levelNum);

    public static int GetLevelNum(string? name) => int.TryParse(name, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : -1;

    public static bool IsDragLevel(string? script) => Says(script, DragLevel());

    public static bool IsVersusLevel(string? script) => Says(script, VersusLevel());

    public static bool IsHardLevel(string? script) => Says(script, HardLevel());

    /// <summary>On for every level unless its script switches it off.</summary>
    public static bool IsLumaraLevel(string? script) => !string.IsNullOrEmpty(script) && !LumaraOff().IsMatch(script);

    public static bool IsSugarLevel(string? script) => Says(script, SugarLevel());

    /// <summary>0 to 9, or -1 when the script doesn't say.</summary>
    public static int GetLevelDifficulty(string? script) =>
        !string.IsNullOrEmpty(script) && Difficulty().Match(script) is { Success: true } found ? found.Groups[1].Value[0] - '0' : -1;

    /// <summary>What lies in that slot beside the board; null when the level has fewer.</summary>
    public static string? GetTool(string? script, int slot) => Tool().Matches(script ?? "").Skip(slot).FirstOrDefault()?.Groups[1].Value;

    /// <summary>The neighbour against whom the player takes turns; null where there is none.</summary>
    public static string? GetOpponent(string? script) => Opponent().Match(script ?? "") is { Success: true } found ? found.Groups[1].Value : null;

    private static bool Says(string? script, Regex line) => !string.IsNullOrEmpty(script) && line.IsMatch(script);

    [GeneratedRegex(@"\ninLevelPowerup\s*=\s*(\w+)")] private static partial Regex Tool();
    [GeneratedRegex(@"\ninput\s*=\s*swipe")] private static partial Regex DragLevel();
    [GeneratedRegex(@"\nopponent\s*=\s*(\w+)")] private static partial Regex Opponent();
    [GeneratedRegex(@"tilesFor\s+([0-9]+)", RegexOptions.IgnoreCase)] private static partial Regex VersusLevel();
    [GeneratedRegex(@"hardLevel\s*=\s*true")] private static partial Regex HardLevel();
    [GeneratedRegex(@"lumaraLevel\s*=\s*false")] private static partial Regex LumaraOff();
    [GeneratedRegex(@"^sugarLevel\s*=\s*true", RegexOptions.Multiline)] private static partial Regex SugarLevel();
    [GeneratedRegex(@"LevelDifficulty\s*=\s*([0-9])")] private static partial Regex Difficulty();
}
