using System.Globalization;
using System.Text.RegularExpressions;

namespace CoreRack;

/// <summary>
/// Turns the text of a level into its definition. Most keys read tolerantly, a missing or odd value gives the default;
/// the few that must not be guessed refuse the level with a <see cref="LevelScriptException"/>.
/// </summary>
public sealed partial class RackScript
{
    public const string OneToNine = "123456789";

    public const string DRAGTUNE_DEFAULT = "dragtune_default";

    private const int MostPanels = 99;
    private const string PowerupColorChanger = "powerup_super_ColorChanger";
    private const string PowerupBasket = "powerup_basket";

    private readonly Env _env;

    /// <summary>Read only to be checked: the sounds needn't be there.</summary>
    private readonly bool _validatorParse;

    /// <summary>What each grid marks. The script doesn't change, and most levels have hardly any grids.</summary>
    private readonly Dictionary<string, KeyValuePair<char, Vector2>[]> _marks = [];

    private readonly Dictionary<string, (char Filler, char[,] Grid)> _grids = [];

    private RackDef _rackDef = null!;

    private RackScript(Env env, bool validatorParse)
    {
        _env = env;
        _validatorParse = validatorParse;
    }

    public Env Env => _env;

    /// <summary>The keys that were read as grids of the board's size.</summary>
    public HashSet<string> Grids { get; } = [];

    /// <summary>Those of them that put something on the board.</summary>
    public HashSet<string> Things { get; } = [];

    /// <summary>What can stand in a grid, where its reader says so. Other signs are passed over.</summary>
    public Dictionary<string, string> Signs { get; } = [];

    public static RackScript TryParse(string? text, bool validatorParse = false) => new(ParseEnv.ParseText(text), validatorParse);

    /// <summary>A new definition; the level's record is null for development scripts and bonus boards.</summary>
    public RackDef CreateRackDef(ProtoArcadeLevel? level)
    {
        _rackDef = new RackDef { PanelCount = Math.Max(1, _env.GetInt("panelsNum", 1)) };
        if (_rackDef.PanelCount > MostPanels) throw new LevelScriptException("panelsNum", _env.Get("panelsNum"), $"at most {MostPanels}");
        _rackDef.IsPanelLevel = _rackDef.PanelCount > 1;
        _rackDef.PanelSize = _env.GetInt("panelSize");
        _rackDef.PanelsDirection =
            _env.Get("panelDirection") is { Length: > 0 } direction ? RackDef.PanelDirectionStringToEnum(direction) : RackDef.PanelDirection.Right;
        _rackDef.HideLevelLoadToaster = _env.GetBool("hideLevelLoadToaster");
        _rackDef.NewsAbout = _env.Get("news");
        ReadBoardRules();
        ReadMusic();

        _rackDef.Rules.ParseScript(this);
        _rackDef.CascadeManager.ParseScript(this); // from here on the board has its size, which every grid needs
        RackHost.Game.Legends?.ParseScript(this);

        ReadHoppers();
        GetPowerItems();
        ReadColorSets();
        ReadColorOverrides();
        _rackDef.TimerInSeconds = _env.GetInt("timer");
        ReadBonuses();

        _rackDef.ScrollManager.GetScrollingRules(this);
        _rackDef.TargetManager.GetTargets(this, level);
        _rackDef.WinLose.ParseScript(this, level);

        ReadLevelSettings(level);
        foreach (var feature in _rackDef.Features) feature.Parse(this);
        _rackDef.Normalize();
        return _rackDef;
    }

    /// <summary>A grid of the board's size, by column and row, from a key that stands once per row, top row first. It is there to be read.</summary>
    public char[,] GetCharArray(string key, char filler)
    {
        if (_grids.TryGetValue(key, out var known) && known.Filler == filler) return known.Grid;
        Grids.Add(key);
        int width = _rackDef.Width, height = _rackDef.Height;
        var grid = new char[width, height];
        var lines = _env.GetList(key);
        for (var y = 0; y < height; y++)
        {
            var line = height - 1 - y < lines.Length ? lines[height - 1 - y] : "";
            for (var x = 0; x < width; x++) grid[x, y] = x < line.Length ? line[x] : filler;
        }

        _grids[key] = (filler, grid);
        return grid;
    }

    /// <summary>Every cell of a grid with its sign, bottom row first.</summary>
    public List<KeyValuePair<char, Vector2>> GetScriptCharPoints(string key, char filler)
    {
        var grid = GetCharArray(key, filler);
        var points = new List<KeyValuePair<char, Vector2>>(grid.Length);
        for (var y = 0; y < grid.GetLength(1); y++)
            for (var x = 0; x < grid.GetLength(0); x++) points.Add(new KeyValuePair<char, Vector2>(grid[x, y], new Vector2(x, y)));
        return points;
    }

    /// <summary>The cells in which a grid has something other than a point, bottom row first.</summary>
    public ReadOnlySpan<KeyValuePair<char, Vector2>> GetMarks(string key)
    {
        if (!_marks.TryGetValue(key, out var marks)) _marks[key] = marks = [.. GetScriptCharPoints(key, '.').Where(static point => point.Key != '.')];
        return marks;
    }

    /// <summary>Those that stand for something there.</summary>
    public ReadOnlySpan<KeyValuePair<char, Vector2>> GetMarks(string key, string signs)
    {
        Signs[key] = signs;
        GetMarks(key);
        return Array.TrueForAll(_marks[key], IsKnown) ? _marks[key] : Array.FindAll(_marks[key], IsKnown);

        bool IsKnown(KeyValuePair<char, Vector2> mark) => signs.Contains(mark.Key);
    }

    public ReadOnlySpan<KeyValuePair<char, Vector2>> GetThings(string key, string signs)
    {
        Things.Add(key);
        return GetMarks(key, signs);
    }

    /// <summary>The same for a grid whose marks stand on the board, and can't stand where it has a hole.</summary>
    public ReadOnlySpan<KeyValuePair<char, Vector2>> GetThings(string key)
    {
        Things.Add(key);
        return GetMarks(key);
    }

    /// <summary>The columns that the value marks; null when it marks none.</summary>
    public int[]? GetColumnFilter(Env env, string key, char filler)
    {
        var value = env.Get(key);
        var columns = Enumerable.Range(0, _rackDef.Width).Where(x => x < value.Length && value[x] != filler).ToArray();
        return columns.Length > 0 ? columns : null;
    }

    /// <summary>For each column 1 where the value has a digit above 0, 0 for other signs, the filler beyond its end.</summary>
    public int[] GetColumnFilterBinary(Env env, string key, int filler)
    {
        var value = env.Get(key);
        return [.. Enumerable.Range(0, _rackDef.Width).Select(x => x >= value.Length ? filler : value[x] is >= '1' and <= '9' ? 1 : 0)];
    }

    /// <summary>Numbers between blanks; a word that is none counts as 1.</summary>
    public static List<int> GetListOfInts(string? text) =>
        [.. (text ?? "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(word => StringUtil.ParseInt(word, 1))];

    public static Vector2 GetEnvVector2(Env env, string key, Vector2 defaultValue) => GetVector2(env.Get(key), defaultValue);

    /// <summary>Reads "x, y".</summary>
    public static Vector2 GetVector2(string? text, Vector2 defaultValue)
    {
        if (string.IsNullOrEmpty(text)) return defaultValue;
        var pair = PairOfValues().Match(text);
        return pair.Success
            && StringUtil.TryParseInvariant(pair.Groups[1].Value, out float x)
            && StringUtil.TryParseInvariant(pair.Groups[2].Value, out float y)
            ? new Vector2(x, y)
            : defaultValue;
    }

    /// <summary>The key of a panel's own part of the script; the plain one on a level without panels.</summary>
    internal string PanelKey(string stem, int panel) => _rackDef.IsPanelLevel ? string.Create(CultureInfo.InvariantCulture, $"{stem}{panel}") : stem;

    private bool GetStrictFlag(string key)
    {
        var value = _env.Get(key);
        if (value.Length == 0) return false;
        return bool.TryParse(value, out var flag) ? flag : throw new LevelScriptException(key, value, "true or false");
    }

    [GeneratedRegex(@"([^\s,]+)\s*,\s*([^\s,]+)")] private static partial Regex PairOfValues();
}
