/// <summary>Who sees which hint: what is new to a player first, the finer points later.</summary>
internal static class HintBands
{
    private static readonly (string Hint, int From, int To)[] _all =
    [
        ("core_loop", 0, 6),
        ("square", 1, 20),
        ("splitter", 1, 20),
        ("LT", 3, 30),
        ("m5", 5, 40),
        ("m6", 10, 80),
        ("combo", 8, int.MaxValue),
        ("powerup_1", 4, 40),
        ("powerup_2", 6, 60),
        ("powerup_3", 8, 80),
        ("powerup_4", 10, 100),
        ("clear_hazard_1", 5, 60),
        ("clear_hazard_2", 12, int.MaxValue),
        ("combo_bubble_splitter", 15, int.MaxValue),
        ("combo_gobstopper_splitter", 20, int.MaxValue),
        ("combo_gobstopper_rocket", 20, int.MaxValue),
        ("low_gold", 6, int.MaxValue),
        ("turn_off_hint", 10, 60),
        ("sugar_machine", 6, int.MaxValue),
        ("sugar_loop", 6, int.MaxValue),
        ("sugar_super", 6, int.MaxValue),
        ("sugar_super2", 6, int.MaxValue),
        ("sugar_super3", 6, int.MaxValue),
    ];

    public static List<LevelLoadingScreen> All() =>
        [.. _all.Select(static entry => new LevelLoadingScreen($"loading_screen_{entry.Hint}_lvl_lock", [new(entry.From, entry.To)]))];
}
