public partial class GenericTaskManager
{
    /// <summary>The jobs that events give. Data name them as they are written here.</summary>
    public enum TaskTypes
    {
        NA = 0,
        combo_beam_bubble = 1,
        combo_beam_rocket = 2,
        combo_beam_gobstopper = 3,
        combo_beam_colorsplash = 4,
        combo_rocket_rocket = 5,
        combo_bubble_rocket = 6,
        combo_bubble_bubble = 7,
        combo_bubble_colorsplash = 8,
        combo_gobstopper_rocket = 9,
        combo_gobstopper_colorsplash = 10,
        combo_gobstopper_bubble = 11,
        combo_gobstopper_gobstopper = 12,
        combo_colorsplash_colorsplash = 13,
        combo_rocket_colorsplash = 14,
        beat_marzel = 15,
        first_attempt_win = 16,
        save_moves = 17,
        win_with_moves_left = 18,
        win_using_any_powerup = 19,
        use_pucker_punch = 20,
        use_splitter = 21,
        use_plumping_beans = 22,
        use_gobstopper_powerup = 23,
        invest_stars_in_factory = 24,
        activate_sugar_machine = 25,
        earn_stars = 26,
        watch_ad = 27,
        collect_rocket = 28,
        collect_bubble = 29,
        collect_beam = 30,
        collect_gobstopper = 31,
        collect_colorsplash = 32,
        collect_red = 33,
        collect_blue = 34,
        collect_green = 35,
        collect_purple = 36,
        collect_yellow = 37,
        collect_orange = 38,
        use_pucker_punch_inLevel = 39,
        use_splitter_inLevel = 40,
        use_plumping_beans_inLevel = 41,
        use_gobstopper_powerup_inLevel = 42,
        attempt_level = 43,
        win_gt_rush = 44,
        complete_fudge_layer = 45,
        make_candyMan_redeems = 46,
        spend_candyman_candies = 47,
        use_taffy_shower = 48,
        use_surprise_box = 49,
        use_cross_beam = 50,
        request_community_life = 51,
        collect_community_badge = 52,
        activate_leagues_booster = 53,
        collect_leagues_points = 54,
        win_gt_level = 55,
        win_cyoa_level = 56,
        collect_bubble_nc = 57,
        collect_beam_nc = 58,
    }

    /// <summary>What can't be done by playing on in a level: no use to remind the player of it there.</summary>
    public static bool IsRestricted(TaskTypes task) =>
        task is TaskTypes.watch_ad or TaskTypes.earn_stars or TaskTypes.win_with_moves_left or TaskTypes.invest_stars_in_factory
            or TaskTypes.activate_sugar_machine or TaskTypes.beat_marzel or TaskTypes.first_attempt_win or TaskTypes.attempt_level
            or TaskTypes.complete_fudge_layer
            or TaskTypes.use_taffy_shower or TaskTypes.use_surprise_box or TaskTypes.use_cross_beam or TaskTypes.activate_leagues_booster
            or TaskTypes.collect_leagues_points
            or TaskTypes.win_gt_level or TaskTypes.win_cyoa_level or TaskTypes.request_community_life;

    /// <summary>What happens on the board.</summary>
    public static bool IsInLevel(TaskTypes task) => task is >= TaskTypes.combo_beam_bubble and <= TaskTypes.combo_rocket_colorsplash
        or >= TaskTypes.save_moves and <= TaskTypes.use_gobstopper_powerup
        or >= TaskTypes.collect_rocket and <= TaskTypes.use_gobstopper_powerup_inLevel or TaskTypes.collect_community_badge;

    /// <summary>The job's picture; one for the same deed, however it is counted.</summary>
    public static string IconOf(TaskTypes task) =>
        "task-" + task.ToString().Replace("_inLevel", "", StringComparison.Ordinal).Replace("_nc", "", StringComparison.Ordinal);

    public static string TextOf(TaskTypes task, int target) => QLoc.T("Dialogs", "Task_" + task, new() { ["target"] = target });
}
