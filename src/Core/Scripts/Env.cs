using System.Globalization;

/// <summary>
/// The key = value pairs of a level script, in the script's order. A key that stands there several times keeps each value
/// as "key.0", "key.1" and so on, their number as "key.count", and the last one under its plain name.
/// </summary>
public sealed class Env
{
    private readonly OrderedDictionary<string, string> _values = new(StringComparer.Ordinal);

    /// <summary>What has been asked for already: one script serves all games of its level.</summary>
    private readonly Dictionary<string, string[]> _lists = [];
    private readonly Dictionary<string, Env?> _groups = [];
    private readonly Dictionary<string, List<string>> _fields = [];
    private HashSet<string>? _asked;
    private Dictionary<string, (string Value, string Problem)> _unread = [];
    private string _path = "";

    public IEnumerable<KeyValuePair<string, string>> Pairs
    {
        get
        {
            if (_path != "") _asked?.UnionWith(_values.Keys.Select(key => _path + key));
            return _values;
        }
    }

    /// <summary>From now on it remembers which keys are asked for, also through its groups: a key that nobody knows shows by that.</summary>
    public void Watch()
    {
        _asked ??= [];
        _groups.Clear();
    }

    public bool WasAskedFor(string key) => _asked?.Contains(key) ?? false;

    /// <summary>What stood, meanwhile, where somebody wanted a number, or a yes or no, by its key.</summary>
    public IReadOnlyDictionary<string, (string Value, string Problem)> Unread => _unread;

    public bool ContainsKey(string key)
    {
        _asked?.Add(_path + key);
        return _values.ContainsKey(key);
    }

    public void Set(string key, string value)
    {
        if (_values.TryGetValue(key, out var old))
        {
            var count = CountOf(key);
            if (_values.TryAdd(key + ".0", old)) count = 1;
            _values[Indexed(key, count)] = value;
            _values[key + ".count"] = (count + 1).ToString(CultureInfo.InvariantCulture);
        }
        _values[key] = value;
        _lists.Clear();
        _groups.Clear();
        _fields.Clear();
    }

    public string Get(string key, string defaultValue = "")
    {
        _asked?.Add(_path + key);
        return _values.GetValueOrDefault(key, defaultValue);
    }

    public int GetInt(string key, int defaultValue = 0) => StringUtil.ParseInt(GetNumber(key), defaultValue);
    public float GetFloat(string key, float defaultValue = 0) => StringUtil.ParseFloat(GetNumber(key), defaultValue);

    /// <summary>True exactly for "true" in any letter case.</summary>
    public bool GetBool(string key, bool defaultValue = false)
    {
        if (!ContainsKey(key)) return defaultValue;
        var text = Get(key);
        if (_asked != null && !bool.TryParse(text, out _)) _unread[_path + key] = (text, "is neither true nor false");
        return text.Equals("true", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>How often the key stands in the script.</summary>
    public int GetCount(string key) => ContainsKey(key) ? CountOf(key) : 0;

    public string GetIndex(string key, int index, string defaultValue = "") =>
        _values.TryGetValue(Indexed(key, index), out var value) && ContainsKey(key) ? value : index == 0 ? Get(key, defaultValue) : defaultValue;

    /// <summary>All values of a key, "" where one is missing.</summary>
    public string[] GetList(string key)
    {
        var count = Math.Clamp(GetCount(key), 0, _values.Count); // whatever "key.count" says
        if (count == 0) return [];
        if (_lists.TryGetValue(key, out var list)) return list;
        _lists[key] = list = new string[count];
        for (var i = 0; i < count; i++) list[i] = GetIndex(key, i);
        return list;
    }

    /// <summary>The parts of a value that are numbers; null when there are none.</summary>
    public int[]? GetIntList(string key, char separator)
    {
        var value = Get(key);
        if (value == "") return null;
        var numbers = new List<int>();
        foreach (var part in value.Split(separator))
        {
            if (int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) numbers.Add(number);
        }
        return numbers.Count > 0 ? [.. numbers] : null;
    }

    /// <summary>The distinct names that follow "prefix." in the keys, up to their next point.</summary>
    public IReadOnlyList<string> GetFields(string prefix)
    {
        if (_fields.TryGetValue(prefix, out var fields)) return fields;
        _fields[prefix] = fields = [];
        var seen = new HashSet<string>();
        foreach (var key in _values.Keys)
        {
            if (!IsBelow(key, prefix)) continue;
            var start = prefix.Length + 1;
            var end = key.IndexOf('.', start);
            var field = end < 0 ? key[start..] : key[start..end];
            if (seen.Add(field)) fields.Add(field);
        }
        return fields;
    }

    /// <summary>Everything below "prefix.", without it; null when there is nothing.</summary>
    public Env? GetGroup(string prefix)
    {
        if (_groups.TryGetValue(prefix, out var group)) return group;
        foreach (var (key, value) in _values)
        {
            if (IsBelow(key, prefix))
                (group ??= new Env { _asked = _asked, _unread = _unread, _path = $"{_path}{prefix}." }).Set(key[(prefix.Length + 1)..], value);
        }
        return _groups[prefix] = group;
    }

    private string GetNumber(string key)
    {
        var text = Get(key);
        if (_asked != null && text != "" && !float.TryParse(text, CultureInfo.InvariantCulture, out _)) _unread[_path + key] = (text, "is no number");
        return text;
    }

    private int CountOf(string key) => StringUtil.ParseInt(Get(key + ".count"), 1);

    private static string Indexed(string key, int index) => string.Create(CultureInfo.InvariantCulture, $"{key}.{index}");

    private static bool IsBelow(string key, string prefix) =>
        key.Length > prefix.Length && key[prefix.Length] == '.' && key.StartsWith(prefix, StringComparison.Ordinal);
}
