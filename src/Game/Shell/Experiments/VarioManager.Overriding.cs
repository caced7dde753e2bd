using MarzelMatch.Data;

public partial class VarioManager
{
    /// <summary>Puts the values of the experiment, or of all, into the game's data.</summary>
    public void OverrideData(string? experiment = null)
    {
        foreach (var entry in JXProtoDatabase.GetDataByType<ProtoDataOverrideTable>(false)?.Values.SelectMany(static table => table.Entries ?? []) ?? [])
            if (string.IsNullOrEmpty(experiment) || entry.experimentName == experiment)
                GameExperimentOverrideManager.OnOverrideValue(entry, GetValue(entry) is { Length: > 0 } value ? value : null);
        OnNewExperimentOverrides.Tell();
    }

    private string? GetValue(ProtoDataOverride entry)
    {
        if (entry.customOverrideExpression is { } expression) return expression.IsNullOrEmpty() ? "" : ExpressionValue.ToText(expression.RPNEvaluate(null));
        if (string.IsNullOrEmpty(entry.variableName))
            return entry.overrideKeyValuePairs == null ? null : entry.GetValueForString(GetExperimentVariant(entry.experimentName));
        return (entry.schedulerAutomationEnabled ? GetExperimentVariableFromSchedulerAutomationField(entry.experimentName, entry.variableName) : null)
            ?? GetExperimentVariable(entry.experimentName, entry.variableName);
    }

    /// <summary>An experiment can bring a plan: a list of times, each with its own values. Null outside of them.</summary>
    private string? GetExperimentVariableFromSchedulerAutomationField(string? experiment, string variable)
    {
        const string isEnabled = "scheduler_automation_enabled";
        const string plan = "scheduler_automation_json";
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoVarioExperiment>(experiment) is not { schedulerAutomationEnabled: true } record
            || record.schedulerAutomationTimeConfiguration?.Split(',') is not [var start, var duration]
            || variable is isEnabled or plan || GetExperimentVariable(experiment, isEnabled) != "ON"
            || Json.Deserialize(GetExperimentVariable(experiment, plan)) is not JsonList times) return null;
        var now = JXTime.CurrentServerTimeWithOffset;
        var current = times.OfType<JsonMap>().FirstOrDefault(time => time.GetValueOrDefault(start) != null && time.GetValueOrDefault(duration) != null
            && ReadTime(OrvaneUtil.GetOrDefault(time, start, "")) is var begin && begin <= now && now <= begin + OrvaneUtil.GetOrDefault(time, duration, 0L));
        return current?.GetValueOrDefault(variable) switch
        {
            null => null,
            JsonMap map => Json.Serialize(map),
            _ => OrvaneUtil.GetOrDefault(current, variable, ""),
        };
    }

    private static long ReadTime(string text)
    {
        try
        {
            return JXTime.getUTCTimestamp(text);
        }
        catch (FormatException)
        {
            return -1;
        }
    }
}
