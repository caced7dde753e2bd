using System.Globalization;
using MarzelMatch.Data;

/// <summary>
/// A named number, switch, text or list of the game. It converts by itself to what a caller needs, and no conversion
/// fails: a missing or malformed setting reads as 0, false, "" or null.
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

    /// <summary>"" for a missing setting. Only one that has an expression and no text gives null.</summary>
    public static implicit operator string(ProtoSetting? setting) => setting == null ? "" : setting.stringValue!;

    public static implicit operator int(ProtoSetting? setting) => setting == null ? 0 : setting._whole ??= WholeOf(setting.stringValue);

    public static implicit operator long(ProtoSetting? setting) =>
        long.TryParse(setting?.stringValue, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value
        : setting?.stringValue == "ON" ? 1 : 0;

    public static implicit operator bool(ProtoSetting? setting) => setting?.stringValue switch
    {
        null or "OFF" or "0" => false,
        "ON" or "1" => true,
        var text => bool.TryParse(text, out var value) && value,
    };

    public static implicit operator float(ProtoSetting? setting) => setting == null ? 0 : setting._number ??= NumberOf(setting.stringValue);

    public static implicit operator JsonMap?(ProtoSetting? setting) => setting switch
    {
        null => null,
        { stringValue: null } => [],
        _ => Json.Deserialize(setting.stringValue) as JsonMap,
    };

    public static implicit operator JsonList?(ProtoSetting? setting) => Json.Deserialize(setting?.stringValue) as JsonList;

    public static implicit operator ProtoExpression?(ProtoSetting? setting) => setting?.expressionValue;

    /// <summary>Refills the list with the numbers of a comma-separated text. One that isn't a number leaves it empty.</summary>
    public void GetIntegerList(ref List<int>? results)
    {
        results?.Clear();
        if (stringValue == null) return;
        results ??= [];
        foreach (var piece in stringValue.Split(','))
        {
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value))
            {
                results.Add(value);
                continue;
            }

            results.Clear();
            JXDebugLog.SplunkLog($"Exception thrown while parsing ProtoSetting int id={id}&stringValue={stringValue}", logLevel: JXDebugLog.LogLevel.ERROR);
            return;
        }
    }

    private static int WholeOf(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : text == "ON" ? 1 : 0;

    /// <summary>The parser makes an infinity of what is too large; that counts as malformed.</summary>
    private static float NumberOf(string? text) =>
        float.TryParse(text, FloatStyle, CultureInfo.InvariantCulture, out var value)
        && (float.IsFinite(value) || text.Trim() is "Infinity" or "-Infinity" or "NaN") ? value : 0;
}
