/*
 * Copies the level-wide settings from _env into _rackDef: board rules, music, star goals, event
 * flags, the way the board enters and leaves, and ghosts. ReadLevelSettings runs most of these
 * steps in turn, and some need earlier results, such as the size of the board for the intro or the
 * in-level power-ups for the colour changer. Missing keys mostly fall back to the defaults written
 * here. Star points and callout frequencies are stricter: a malformed value throws a
 * LevelScriptException and ends the reading.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace CoreRack;

/// <summary>The rules and looks of the level as a whole.</summary>
public sealed partial class RackScript
{
    private void ReadBoardRules()
    {
        // Three outcomes: "on", also the default, gives hints; "only_match_3" gives hints and the
        // restriction; any other text turns both off. Case doesn't matter.
        var hints = _env.Get("hints", "on").ToLowerInvariant();
        _rackDef.HintsOnlyMatch3 = hints == "only_match_3";
        _rackDef.HintsEnabled = _rackDef.HintsOnlyMatch3 || hints == "on";
        _rackDef.SquareMatchEnabled = _env.GetBool("square_match");
        _rackDef.HeroModeEnabled = _env.GetBool("heromode", true);
        _rackDef.GrantForSupersOnWin = _env.GetBool("grant_currency_for_supers_on_win", true);
        _rackDef.TwoByTwoSplitter = _env.GetBool("two_by_two_splitter");
        _rackDef.WaterInteract = _env.GetBool("waterinteract");
        // Minimum and maximum share a default here and for the increment below, so a script
        // without these keys gets a range of one value, 5 pieces and 1 step.
        _rackDef.WaterPlumpCountMin = _env.GetInt("water_plump_count_min", 5);
        _rackDef.WaterPlumpCountMax = _env.GetInt("water_plump_count_max", 5);
        _rackDef.WaterPlumpPercentGoalFruit = _env.GetInt("water_plump_percent_goal_fruit", 100);
        _rackDef.WaterPlumpIncrementAmountMin = _env.GetInt("water_plump_increment_amount_min", 1);
        _rackDef.WaterPlumpIncrementAmountMax = _env.GetInt("water_plump_increment_amount_max", 1);
        _rackDef.MaxTileLevel = _env.GetInt("max_tile_level", 1);
        _rackDef.RackDropShadowEnabled = _env.GetBool("rack_drop_shadow", true);
        _rackDef.SplittersOff = _env.GetBool("splitters_off");
        _rackDef.PrizedOff = _env.GetBool("prized_off");
        _rackDef.BarrelsOff = _env.GetBool("barrels_off");
        _rackDef.PaintOff = _env.GetBool("paint_off");
        _rackDef.DynamicColorMatchAdjacent = _env.GetBool("coloring.matchadj", true);
        const string secondColoring = "coloring.secondarycoloring";
        // "once" has to be tested before the value is read as a flag. Without the key the flag is
        // true and gives Collapse; false gives Move.
        _rackDef.DynamicColorSecondaryColoring =
            _env.Get(secondColoring).Equals("once", StringComparison.OrdinalIgnoreCase) ? RackDef.SecondaryColoringType.Once
            : _env.GetBool(secondColoring, true) ? RackDef.SecondaryColoringType.Collapse
            : RackDef.SecondaryColoringType.Move;
    }

    private void ReadMusic()
    {
        // Music of an event replaces that of the script altogether. The list is copied, so that
        // the cut below doesn't touch the event's own list.
        if (CoreRackSettings.GetEventOverrideMusic() is { Count: > 0 } music) _rackDef.MusicOverride = [.. music];
        else
        {
            // One value may name several tracks with a space between them: "a b" adds two.
            foreach (var value in _env.GetList("music")) _rackDef.MusicOverride.AddRange(value.Split(' '));
        }

        // Has to follow the filling of the list. Reduced audio keeps one track by chance, drawn
        // from Random.Shared and so not repeatable through RandomSeed. With one track or none
        // there is nothing to choose.
        if (JXSoundManager.UseReducedAudio && _rackDef.MusicOverride.Count > 1)
            _rackDef.MusicOverride = [_rackDef.MusicOverride[Random.Shared.Next(_rackDef.MusicOverride.Count)]];
        _rackDef.MusicIsSequential = _env.GetBool("musicIsSequential", true);
        _rackDef.MusicDelay = _env.GetFloat("music_delay");
    }

    private void ReadLevelSettings(ProtoArcadeLevel? level)
    {
        // A level without its own seed keeps the one that _rackDef already has.
        _rackDef.RandomSeed = _env.GetInt("randomseed", _rackDef.RandomSeed);
        ReadStarGoals();
        ReadHardCurrencyBonus(level);
        _rackDef.tornadoFruitChance = _env.GetInt("tornado_chance");
        _rackDef.tornadoMinCountdown = _env.GetInt("tornado_min", 3);
        _rackDef.tornadoMaxCountdown = _env.GetInt("tornado_max", 6);
        _rackDef.tornadoMaxPieceCount = _env.GetInt("tornado_piece_max", 10);
        _rackDef.PreLevelPowerups.AddRange(_env.GetList("preLevelPowerup"));
        _rackDef.InLevelPowerups.AddRange(_env.GetList("inLevelPowerup"));
        // Must come after the script's power-ups are added, as it searches them for the basket. &&
        // binds tighter than ||: AllTools is enough alone, while HasPalette needs the basket as
        // well.
        if (RackHost.Game.AllTools || RackHost.Game.HasPalette && _rackDef.InLevelPowerups.Contains(PowerupBasket))
            _rackDef.InLevelPowerups.Add(PowerupColorChanger);
        // Needs at least three numbers, else the background stays as it was. They run from 0 to
        // 255 and are scaled so that 255 becomes 1; without a fourth number alpha is full.
        if (GetListOfInts(_env.Get("bg_color")) is [var red, var green, var blue, .. var rest])
            _rackDef.BackgroundColor = new Color(red, green, blue, rest.Count > 0 ? rest[0] : 255) * (1 / 255f);
        if (_env.Get("displayNameLocKey") is { Length: > 0 } nameKey) _rackDef.NameOverride = QLoc.T("Levels", nameKey);

        // Asked once and used twice: inside an event a level is neither hard nor a Lumara level,
        // whatever its script says.
        var isWithinEvent = CoreRackSettings.IsLevelWithinEvent(true);
        _rackDef.IsBonusLevel = GetStrictFlag("isBonusLevel");
        _rackDef.GiveBoostsPostFTUE = GetStrictFlag("giveBoostsPostFTUE");
        _rackDef.IsHardLevel = _env.GetBool("hardLevel") && !isWithinEvent;
        _rackDef.screenEffect = _env.Get("screenEffect", "none") == "sepia" ? RackDef.ScreenEffect.Sepia : RackDef.ScreenEffect.None;
        // The intro is built from the width and height in _rackDef, so these must be known by now.
        _rackDef.rackTransitionIntro = GetRackIntro();
        _rackDef.rackTransitionOutro = GetRackOutro();
        ReadVoiceCallout();
        ReadDragTune();
        _rackDef.IsLumaraLevel = _env.GetBool("lumaraLevel", true) && !isWithinEvent;
        // The fallback "false" can't match the pattern, so a level without a win goal isn't a
        // versus level.
        _rackDef.IsVersusLevel = VersusGoal().IsMatch(_env.Get("win", "false"));
        _rackDef.IsWizardLevel = _env.GetBool("wizardLevel");
        _rackDef.IsTestLevel = GetStrictFlag("isTestLevel");
        _rackDef.hourglass_time = _env.GetInt("hourglass_time");
        _rackDef.hourglass_moves = _env.GetInt("hourglass_moves");
        // The moves alone decide this; a level with just hourglass_time isn't marked.
        _rackDef.isHourglassLevel = _rackDef.hourglass_moves > 0;
        _rackDef.hourglass_start = _env.GetInt("hourglass_start");
        ReadGhosts();
    }

    private void ReadStarGoals()
    {
        for (var i = 0; i < 3; i++)
        {
            var value = _env.GetIndex("star", i);
            // A missing star leaves no gap: with the first and third given, the list has two
            // entries and the third star's points stand second.
            if (value.Length == 0) continue;
            // Parsed as long so that a number too large for int is noticed: 3000000000 changes
            // when it is cast to int, the comparison fails and the level is refused.
            if (!StringUtil.TryParseInvariant(value, out long points) || points != (int)points)
                throw new LevelScriptException("star", value, "a whole number of points");
            _rackDef.StarGoals.Add((int)points);
        }

        // With no goals at all, a single point earns the first star and the other two are set at
        // the largest int. A script with one or two goals isn't filled up.
        if (_rackDef.StarGoals.Count == 0) _rackDef.StarGoals.AddRange([1, int.MaxValue, int.MaxValue]);
    }

    /// <summary>Levels that pay more for a win: "level|one star|two stars|three stars" in the runtime configuration.</summary>
    private void ReadHardCurrencyBonus(ProtoArcadeLevel? level)
    {
        if (level == null) return;
        // A missing configuration list counts as empty.
        foreach (var entry in JXQRuntime.GetList<string>("DiamondBonusLevel") ?? [])
        {
            // Entries without exactly four parts are passed over, and the name must match in case
            // too. The loop runs on after a match, so the last entry for a level wins.
            if (entry.Split('|') is not [var name, var one, var two, var three] || name.Trim() != level.name) continue;
            _rackDef.HardCurrencyBonus = [StringUtil.ParseInt(one, 0), StringUtil.ParseInt(two, 0), StringUtil.ParseInt(three, 0)];
        }
    }

    /// <summary>How the board comes in; null when it is simply there.</summary>
    public RackTransitionIntro? GetRackIntro()
    {
        var values = _env.GetList("rack_intro");
        // No entry means no transition, and no object is made.
        if (values.Length == 0) return null;
        var intro = new RackTransitionIntro(_rackDef.Width, _rackDef.Height);
        foreach (var value in values)
        {
            // One entry may hold several keywords in any order, as in "type 2 loop 3 delay 0.5",
            // which gives Down, 3 loops and a delay of 0.5. A later entry overrides an earlier one
            // keyword by keyword.
            if (ReadNumber(TransitionType(), value) is { } type)
            {
                intro.Type = (int)type switch
                {
                    0 => IntroType.Up,
                    1 => IntroType.Right,
                    2 => IntroType.Down,
                    3 => IntroType.Left,
                    4 => IntroType.Spare1,
                    5 => IntroType.Spare2,
                    6 => IntroType.Dunmere,
                    _ => IntroType.None,
                };
            }

            if (ReadNumber(TransitionLoop(), value) is { } loops) intro.LoopCount = (int)loops;
            // A shorter delay is raised to the minimum; the outro takes its delay as written.
            if (ReadNumber(TransitionDelay(), value) is { } delay) intro.Delay = Math.Max(delay, RackTransitionIntro.kDefaultMinDelay);
            if (ReadNumber(TransitionDuration(), value) is { } duration) intro.FlightDuration = duration;
        }

        // Decided after the last entry, so a number outside 0 to 6 cancels the intro even when
        // other keywords were read.
        return intro.Type == IntroType.None ? null : intro;
    }

    /// <summary>
    /// Reads the same keywords as GetRackIntro, with 6 meaning FallDown. Null when the type ends up
    /// as None.
    /// </summary>
    public RackTransitionOutro? GetRackOutro()
    {
        var outro = new RackTransitionOutro();
        foreach (var value in _env.GetList("rack_outro"))
        {
            if (ReadNumber(TransitionType(), value) is { } type)
            {
                outro.Type = (int)type switch
                {
                    0 => OutroType.Up,
                    1 => OutroType.Right,
                    2 => OutroType.Down,
                    3 => OutroType.Left,
                    4 => OutroType.Spare1,
                    5 => OutroType.Spare2,
                    6 => OutroType.FallDown,
                    _ => OutroType.None,
                };
            }

            if (ReadNumber(TransitionLoop(), value) is { } loops) outro.LoopCount = (int)loops;
            if (ReadNumber(TransitionDelay(), value) is { } delay) outro.Delay = delay;
            if (ReadNumber(TransitionDuration(), value) is { } duration) outro.FlightDuration = duration;
        }

        return outro.Type == OutroType.None ? null : outro;
    }

    /// <summary>Null without the keyword or when no number follows it.</summary>
    private static float? ReadNumber(Regex keyword, string value) =>
        float.TryParse(keyword.Match(value).Groups[1].Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;

    private void ReadVoiceCallout()
    {
        const string frequencyKey = "VO_Callouts.frequency";
        // Both keys are needed; with one missing, voCallout is left untouched.
        if (!_env.ContainsKey("VO_Callouts.id") || !_env.ContainsKey(frequencyKey)) return;
        // The first number becomes X and the second Y of the range: "10,20" gives 10 and 20.
        var frequency = ReadInts(frequencyKey, _env.Get(frequencyKey));
        _rackDef.voCallout = new RackDefVOCallout
        {
            soundID = _env.Get("VO_Callouts.id"),
            randomRange = new Vector2(frequency.GetIndex(0), frequency.GetIndex(1)),
        };
    }

    /// <summary>Whole numbers between commas; anything else refuses the level.</summary>
    internal static ParseInts ReadInts(string key, string value)
    {
        try
        {
            return new ParseInts(value);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            // Replaces the bare parsing error by one that names the key and the value. It is still
            // a FormatException, so callers that catch that type catch this too.
            throw new LevelScriptException(key, value, "whole numbers between commas");
        }
    }

    private void ReadDragTune()
    {
        // A validating parse leaves the tune as it is.
        if (!_validatorParse) _rackDef.dragTune = _env.Get("dragtune", DRAGTUNE_DEFAULT);
    }

    private void ReadGhosts()
    {
        if (!_rackDef.IsPanelLevel)
        {
            _rackDef.Ghosts = _env.GetInt("ghosts");
            return;
        }

        for (var panel = 0; panel < _rackDef.PanelCount; panel++) _rackDef.PanelGhosts.Add(_env.GetInt(PanelKey("ghosts", panel)));
        // When no panel has a ghost the list is emptied and Ghosts isn't set. Otherwise Ghosts is
        // the count of the first panel, which can be 0: counts of 0 and 3 keep both in the list
        // and give Ghosts 0.
        if (_rackDef.PanelGhosts.TrueForAll(static count => count <= 0)) _rackDef.PanelGhosts.Clear();
        else _rackDef.Ghosts = _rackDef.PanelGhosts[0];
    }

    /// <summary>
    /// Takes digits only, so "type -1" doesn't match and the type stays unchanged.
    /// </summary>
    [GeneratedRegex(@"type\s+([0-9]+)")] private static partial Regex TransitionType();
    [GeneratedRegex(@"loop\s+([0-9]+)")] private static partial Regex TransitionLoop();
    /// <summary>
    /// Each part of the number is optional, so ".5" and "-2" are read, and "delay soon" matches
    /// with an empty group, which ReadNumber turns into null.
    /// </summary>
    [GeneratedRegex(@"delay\s+([-+]?[0-9]*\.?[0-9]*)")] private static partial Regex TransitionDelay();
    [GeneratedRegex(@"duration\s+([-+]?[0-9]*\.?[0-9]*)")] private static partial Regex TransitionDuration();
    /// <summary>
    /// Needs a number after the word: "tilesFor 20" marks a versus level, in any case of letters,
    /// while "tilesFor" alone doesn't.
    /// </summary>
    [GeneratedRegex(@"tilesFor\s+[0-9]+", RegexOptions.IgnoreCase)] private static partial Regex VersusGoal();
}
