using MarzelMatch.Data;

/// <summary>
/// Puts the values of experiments into the loaded records. What a field held before is remembered, so that the next value starts from there,
/// and so that a withdrawn one leaves nothing behind.
/// </summary>
public static class GameExperimentOverrideManager
{
    private static Dictionary<(ProtoData Record, string Path), object?> originalValues = [];

    /// <summary>After each load of the data: the new records hold their own values.</summary>
    public static void Initialize() => originalValues = [];

    /// <summary>What an experiment makes of a field; null when it leaves it alone.</summary>
    public static void OnOverrideValue(ProtoDataOverride entry, string? value)
    {
        if (JXProtoDatabase.GetDataByID(entry.protoObjectId) is not { } named) return;
        try
        {
            var isModifier = entry.overrideType is OverrideType.MultiplyIdByModifier or OverrideType.MultiplyTypeByModifier;
            var isForAll = entry.overrideType is OverrideType.OverrideTypeWithValue or OverrideType.MultiplyTypeByModifier;
            foreach (var record in isForAll ? JXProtoDatabase.EnumerateDataByType(named.GetType()) : [named])
                Override(record, entry.overrideFieldIndex!, value, isModifier);
        }
        catch (Exception error)
        {
            StageLog.Error($"{entry.experimentName} can't change {entry.protoObjectId} at {entry.overrideFieldIndex}", error);
        }
    }

    private static void Override(ProtoData record, string path, string? value, bool isModifier)
    {
        if (originalValues.Remove((record, path), out var original)) JXProtoSerializer2Overrides.OverrideValue(record, path, original);
        if (record is ProtoSetting withdrawn) withdrawn.UsualValue = null;
        if (value == null) return;
        var current = JXProtoSerializer2Overrides.GetValue(record, path);
        object wanted = isModifier ? ExpressionValue.ToSingle(value) * ExpressionValue.ToSingle(current) : value;
        originalValues[(record, path)] = current;
        JXProtoSerializer2Overrides.OverrideValue(record, path, wanted);
        if (record is ProtoSetting setting) setting.UsualValue = current as string;
    }
}
