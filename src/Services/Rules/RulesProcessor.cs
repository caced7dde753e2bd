using System.Globalization;
using System.Text.RegularExpressions;
using Stage;

namespace RulesSystem;

/// <summary>
/// Compares inputs with rules and puts the values of each set that holds into the outputs. The type of an input or output says how the texts
/// of a rule are read for it: a text, a number, a boolean or the name of an enumeration's member.
/// </summary>
public static class RulesProcessor
{
    private static bool _hadError;

    /// <summary>False after any error; the outputs may have been changed by then.</summary>
    public static bool ProcessRules(RulesConfig config, IReadOnlyDictionary<string, object> inputs, Dictionary<string, object> outputs) =>
        ProcessOrValidateRules(config, inputs, outputs, false, nameof(ProcessRules));

    /// <summary>Tries every rule and every value, and changes nothing.</summary>
    public static bool ValidateRules(RulesConfig config, IReadOnlyDictionary<string, object> inputs, Dictionary<string, object> outputs) =>
        ProcessOrValidateRules(config, inputs, outputs, true, nameof(ValidateRules));

    /// <summary>A warning: the game goes on with what it has.</summary>
    public static void LogRulesError(string text) => StageLog.Warning(text);

    public static void LogRulesInfo(string text) => StageLog.Info(text);

    private static bool ProcessOrValidateRules(
        RulesConfig config, IReadOnlyDictionary<string, object> inputs, Dictionary<string, object> outputs, bool validating, string caller)
    {
        _hadError = false;
        try
        {
            foreach (var set in config.RulesAndOverridesArray)
            {
                var holds = true;
                foreach (var rule in set.Rules)
                {
                    if (!Holds(rule, inputs)) holds = false;
                    if (!holds && !validating) break;
                }

                if (holds || validating) Override(set, outputs, validating);
            }
        }
        catch (Exception error)
        {
            Raise($"{caller} exception, msg = {error.Message}");
        }

        return !_hadError;
    }

    private static bool Holds(Rule rule, IReadOnlyDictionary<string, object> inputs)
    {
        if (inputs.TryGetValue(rule.InputName, out var input)) return DoComparison(input, rule.Comparison, rule.RefString);
        return Raise($"Inputs does not contain: '{rule.InputName}'");
    }

    private static void Override(RulesAndOverrides set, Dictionary<string, object> outputs, bool validating)
    {
        foreach (var (name, text) in set.Overrides)
        {
            if (!outputs.TryGetValue(name, out var current)) Raise($"Outputs does not contain '{name}'");
            else if (ConvertToDesiredType(text, current.GetType()) is not { } value)
                Raise($"Failed converting override '{text}' to output type: {current.GetType().Name}");
            else if (!validating) outputs[name] = value;
        }
    }

    private static bool DoComparison(object input, string comparison, string refString)
    {
        var type = input.GetType();
        if (ConvertToDesiredType(refString, type) is not { } reference)
            return Raise($"Failed converting rule refString '{refString}' to input type: {type.Name}");
        switch (comparison)
        {
            case "EQUAL": return input.Equals(reference);
            case "NOT_EQUAL": return !input.Equals(reference);
            case "LESS_THAN" or "GREATER_THAN" when type.IsPrimitive && input is IComparable number:
                return comparison == "LESS_THAN" ? number.CompareTo(reference) < 0 : number.CompareTo(reference) > 0;
            case "REGEX_MATCH" when input is string text:
                try { return Regex.IsMatch(text, refString, RegexOptions.CultureInvariant, TimeSpan.FromSeconds(1)); }
                catch (Exception error) when (error is ArgumentException or RegexMatchTimeoutException)
                {
                    return Raise($"REGEX_MATCH exception on '{refString}'  msg: {error.Message}");
                }
            case "LESS_THAN" or "GREATER_THAN": return Raise($"Attempted {comparison} on unsupported type: {type.Name}");
            case "REGEX_MATCH": return Raise($"Attempted REGEX_MATCH on non-string input type: {type.Name}");
            default: return Raise($"Unknown Rules Comparison: {comparison}");
        }
    }

    private static object? ConvertToDesiredType(string text, Type type)
    {
        if (type == typeof(string)) return text;
        if (type.IsEnum) return Enum.GetNames(type).Contains(text) ? Enum.Parse(type, text) : null;
        if (!type.IsPrimitive) return null;
        try { return Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidCastException) { return null; }
    }

    /// <summary>Whoever wrote the rules finds the reason in the log.</summary>
    private static bool Raise(string message)
    {
        _hadError = true;
        LogRulesError(message);
        return false;
    }
}
