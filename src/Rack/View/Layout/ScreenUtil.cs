/// <summary>What kind of screen the board is on. Its shape has a name under which the layout's settings are kept.</summary>
public static class ScreenUtil
{
    private static readonly (string Key, float Aspect, float Tolerance)[] _aspects =
    [
        ("4_3", 4f / 3, .01f), ("3_2", 1.5f, .01f), ("16_9", 16f / 9, .01f), ("16_10", 1.6f, .08f), ("2_1", 2, .17f),
        ("3_4", .75f, .01f), ("2_3", 2f / 3, .01f), ("9_16", 9f / 16, .01f), ("10_16", .625f, .08f), ("1_2", .5f, .04f),
    ];

    /// <summary>The first shape that fits; a window of an odd one counts as 4:3, lying or standing.</summary>
    public static string KeyNameForAspectRatio(Rack rack, float aspect)
    {
        foreach (var (key, shape, tolerance) in _aspects)
            if (MathF.Abs(aspect - shape) < tolerance) return WithOrderBoard(rack, key);
        return aspect > 1 ? WithOrderBoard(rack, "4_3") : "3_4";
    }

    /// <summary>An order board takes room of its own on the narrower screens.</summary>
    private static string WithOrderBoard(Rack rack, string key) =>
        key is "4_3" or "3_2" && rack.OrNull()?.RackDef?.GetFeature<RackFeatureOrderBoardMachine>() is { IsEnabled: true } ? key + "_ob" : key;
}
