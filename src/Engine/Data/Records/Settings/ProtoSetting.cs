using System.Globalization;
using MarzelMatch.Data;

/// <summary>
/// A named number, switch, text or list of the game. It converts by itself to what a caller needs, and no conversion
/// fails: a missing or malformed setting reads as 0, false, "" or null; where an experiment has put something malformed, as it was before.
/// </summary>
[ProtoDerivedFromData(113)]
[ProtoSettingValidator]
public class ProtoSetting : ProtoData
{
    private const NumberStyles FloatStyle = NumberStyles.Float | NumberStyles.AllowThousands;

    // The board asks for numbers all the time, and reading one takes longer than finding it.
    private float? _number;
    private int? _whole;

    [Field(2)]
    public string? stringValue
    {
        get;
        set
        {
            field = value;
            (_number, _whole) = (null, null);
        }
    }

    [Field(3)] public ProtoExpression? expressionValue { get; set; }

    /// <summary>As the game's own data has it, while an experiment says something else: what can't be read there counts as not said.</summary>
    public string? UsualValue
    {
        get;
        set
        {
            field = value;
            (_number, _whole) = (null, null);
        }
    }

    /// <summary>"" for a missing setting. Only one that has an expression and no text gives null.</summary>
    public static implicit operator string(ProtoSetting? setting) => setting == null ? "" : setting.stringValue!;

    public static implicit operator int(ProtoSetting? setting) => setting == null ? 0
        : setting._whole ??= (int?)(WholeOf(setting.stringValue, int.MaxValue) ?? WholeOf(setting.UsualValue, int.MaxValue)) ?? 0;

    public static implicit operator long(ProtoSetting? setting) =>
        WholeOf(setting?.stringValue, long.MaxValue) ?? WholeOf(setting?.UsualValue, long.MaxValue) ?? 0;

    public static implicit operator bool(ProtoSetting? setting) => SwitchOf(setting?.stringValue) ?? SwitchOf(setting?.UsualValue) ?? false;

    public static implicit operator float(ProtoSetting? setting) =>
        setting == null ? 0 : setting._number ??= NumberOf(setting.stringValue) ?? NumberOf(setting.UsualValue) ?? 0;

    public static implicit operator JsonMap?(ProtoSetting? setting) => setting switch
    {
        null => null,
        { stringValue: null } => [],
        _ => Json.Deserialize(setting.stringValue) as JsonMap ?? Json.Deserialize(setting.UsualValue) as JsonMap,
    };

    public static implicit operator JsonList?(ProtoSetting? setting) =>
        Json.Deserialize(setting?.stringValue) as JsonList ?? Json.Deserialize(setting?.UsualValue) as JsonList;

    public static implicit operator ProtoExpression?(ProtoSetting? setting) => setting?.expressionValue;

    /// <summary>Whether who asks for an int, a bool or whatever else it converts to hears what stands here.</summary>
    public bool CanBeReadAs(Type type) => type == typeof(int) ? WholeOf(stringValue, int.MaxValue) != null
        : type == typeof(long) ? WholeOf(stringValue, long.MaxValue) != null
        : type == typeof(float) ? NumberOf(stringValue) != null
        : type == typeof(bool) ? SwitchOf(stringValue) != null
        : type == typeof(string) || type.IsInstanceOfType(Json.Deserialize(stringValue));

    /// <summary>Refills the list with the numbers of a comma-separated text. One that isn't a number leaves it empty, or as it usually is.</summary>
    public void GetIntegerList(ref List<int>? results)
    {
        results?.Clear();
        if (stringValue == null) return;
        results ??= [];
        if (TryRead(stringValue, results)) return;
        JXDebugLog.SplunkLog($"Exception thrown while parsing ProtoSetting int id={id}&stringValue={stringValue}", logLevel: JXDebugLog.LogLevel.ERROR);
        if (UsualValue != null) TryRead(UsualValue, results);
    }

    private static bool TryRead(string text, List<int> results)
    {
        foreach (var piece in text.Split(','))
        {
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)) results.Add(value);
            else
            {
                results.Clear();
                return false;
            }
        }

        return true;
    }

    private static long? WholeOf(string? text, long most) => text switch
    {
        "ON" => 1,
        "OFF" => 0,
        _ => long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) && value <= most && value >= -most - 1 ? value : null,
    };

    private static bool? SwitchOf(string? text) => text switch
    {
        "OFF" or "0" => false,
        "ON" or "1" => true,
        _ => bool.TryParse(text, out var value) ? value : null,
    };

    /// <summary>The parser makes an infinity of what is too large, and 5 of "0,5"; both count as malformed.</summary>
    private static float? NumberOf(string? text) =>
        float.TryParse(text, FloatStyle, CultureInfo.InvariantCulture, out var value)
        && text.Split(',').Skip(1).All(static thousand => thousand.TakeWhile(char.IsAsciiDigit).Count() == 3)
        && (float.IsFinite(value) || text.Trim() is "Infinity" or "-Infinity" or "NaN") ? value : null;
}
