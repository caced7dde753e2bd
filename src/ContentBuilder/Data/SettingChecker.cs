using System.Reflection;
using System.Text.RegularExpressions;
using Orvane.Core.JsonUtil;
using Orvane.Core.OstelUtil;

namespace ContentBuilder.Data;

/// <summary>
/// Looks whether the game can read a setting as what it asks for there: "8 h" in place of 8 would be none at all, for every player. What it asks for,
/// its code says.
/// </summary>
internal sealed partial class SettingChecker(IReadOnlyDictionary<string, ProtoData> records, IReadOnlyDictionary<string, Outline> lines)
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<Type, string> _words = new()
    {
        [typeof(int)] = "a whole number",
        [typeof(long)] = "a whole number",
        [typeof(float)] = "a number",
        [typeof(bool)] = "ON or OFF",
        [typeof(JsonMap)] = "{..}",
        [typeof(JsonList)] = "[..]",
    };

    private static readonly Lazy<ILookup<string, Type>> _asked = new(static () => FindAsked().Distinct().ToLookup(static one => one.Name, static one => one.Type));

    private readonly Lazy<ILookup<string, ProtoSetting>> _rows = new(() =>
        records.Values.OfType<ProtoSetting>().Where(static setting => !string.IsNullOrEmpty(setting.stringValue))
            .ToLookup(static setting => Digits().Replace(setting.id, "#")));

    public void Check()
    {
        foreach (var setting in records.Values.OfType<ProtoSetting>().Where(static setting => !string.IsNullOrEmpty(setting.stringValue)))
            if (_asked.Value[setting.id].FirstOrDefault(type => !setting.CanBeReadAs(type)) is { } type)
                lines[setting.id].Report($"the game can't read \"{setting.stringValue}\": it wants {_words[type]}");
            else if (setting.stringValue is ['{' or '[', ..] list && Json.Deserialize(list) == null) lines[setting.id].Report($"{list} is no JSON");
            else if (FindMistyped(setting) is { } mistyped) lines[setting.id].Report($"\"{mistyped}\" is no number");
            else if (setting.stringValue!.Split(',').FirstOrDefault(name => NamesRecords().IsMatch(setting.id) && !IsRecord(name)) is { } missing)
                lines[setting.id].Report($"nothing is called \"{missing}\"");
            else if (Reward().Matches(setting.stringValue!).FirstOrDefault(name => records.GetValueOrDefault(name.Value) is not ProtoGameReward) is { } unknown)
                lines[setting.id].Report($"there is no GameReward \"{unknown.Value}\"");
    }

    /// <summary>
    /// Also of a setting whose name the game puts together: what begins with a digit is a number, or a list with numbers in it, and of settings that differ
    /// only in their own number one is a number when the others are.
    /// </summary>
    private string? FindMistyped(ProtoSetting setting) =>
        setting.stringValue!.Split(',', ';', '|').FirstOrDefault(static piece => StartsWithDigit().IsMatch(piece) && !IsNumber(piece)) is { } piece
            && !setting.stringValue.StartsWith('[') ? piece
        : !IsNumber(setting.stringValue) && _rows.Value[Digits().Replace(setting.id, "#")].Where(other => other != setting).ToList() is { Count: > 1 } others
            && others.All(static other => IsNumber(other.stringValue!)) ? setting.stringValue
        : null;

    private static bool IsNumber(string text) => new ProtoSetting { stringValue = text.Trim() }.CanBeReadAs(typeof(float)) || text is "ON" or "OFF";

    /// <summary>The name may go on in the data: there can be several of one kind, for experiments.</summary>
    private bool IsRecord(string name) => records.ContainsKey(name) || records.Keys.Any(id => id.StartsWith(name + "_", StringComparison.Ordinal));

    [GeneratedRegex("(List_config|reward_config|bundle_config|_tiers|_reward_instance|_reward_id|_data_id|_pack_name)$")]
    private static partial Regex NamesRecords();

    [GeneratedRegex(@"^\s*[-+.]?\d")]
    private static partial Regex StartsWithDigit();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();

    /// <summary>Wherever it stands in a setting, in a list of them or alone.</summary>
    [GeneratedRegex(@"\bReward_\w+")]
    private static partial Regex Reward();

    /// <summary>A name stands there before the call that finds its setting and the one that converts it, or before a method that begins with both.</summary>
    private static IEnumerable<(string Name, Type Type)> FindAsked()
    {
        const byte Text = 0x72, Texts = 0x70, FirstArgument = 0x02;
        const int Length = 5;
        List<MethodBase> methods =
        [
            .. OstelAssemblies.GetScriptAssemblies()
                .SelectMany(static game => game.GetTypes())
                .SelectMany(static type => type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own))),
        ];
        var readers = methods.Where(static method => method.IsStatic && method.GetParameters() is [{ ParameterType.Name: nameof(String) }])
            .Select(static method => (Method: method, Code: method.GetMethodBody()?.GetILAsByteArray() ?? []))
            .Where(static one => one.Code is [FirstArgument, ..])
            .Select(static one => (one.Method, Type: FindConversion(one.Method, one.Code, 1)))
            .Where(static one => one.Type != null)
            .ToDictionary(static one => one.Method, static one => one.Type!);
        foreach (var method in methods)
        {
            var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
            for (var at = 0; at + Length < code.Length; at++)
                if (code[at] == Text && code[at + Length - 1] == Texts
                    && (FindConversion(method, code, at + Length)
                        ?? (FindCall(method, code, at + Length) is { } called ? readers.GetValueOrDefault(called) : null)) is { } type)
                    yield return (method.Module.ResolveString(BitConverter.ToInt32(code, at + 1)), type);
        }
    }

    /// <summary>What a setting becomes that is found there; null where none is, or where it stays a text.</summary>
    private static Type? FindConversion(MethodBase method, byte[] code, int at)
    {
        const byte False = 0x16;
        if (at < code.Length && code[at] == False) at++;
        return FindCall(method, code, at) is { Name: nameof(JXProtoDatabase.GetSetting) }
            && FindCall(method, code, at + 5) is MethodInfo { Name: "op_Implicit", ReturnType: var type }
            && _words.ContainsKey(type) ? type : null;
    }

    private static MethodBase? FindCall(MethodBase method, byte[] code, int at)
    {
        const byte Call = 0x28, Methods = 0x06, OthersMethods = 0x0A;
        if (at + 5 > code.Length || code[at] != Call || code[at + 4] is not (Methods or OthersMethods)) return null;
        try
        {
            return method.Module.ResolveMethod(
                BitConverter.ToInt32(code, at + 1), method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null);
        }
        catch (ArgumentException)
        {
            return null; // it was no call after all
        }
    }
}
