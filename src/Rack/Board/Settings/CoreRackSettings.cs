/*
 * Turns the tuned values of the game's data into named switches and numbers for the board. Nearly
 * all go through GetSetting and are read anew at each call, so an answer can change while the game
 * runs; the parsed level ranges are the exception and are kept. Several rules hang together on
 * GameplayV2BigChanges or GameplayV2SmallChanges, so turning one of these moves the whole group.
 */
namespace CoreRack;

/// <summary>
/// What the board asks about this game: which of its ways it goes, the values that the game's data tunes, and what the
/// game around it has to say.
/// </summary>
public static partial class CoreRackSettings
{
    /// <summary>The layers of full frost.</summary>
    public const int FrostLevels = 4;

    /// <summary>
    /// Takes the place of the tuned limit in both barrel combos while the big changes are on.
    /// </summary>
    private const int NoTargetLimit = 100;

    /// <summary>
    /// Null until first needed, then kept: a later change to the level list in the data isn't seen.
    /// </summary>
    private static List<(int First, int Last)>? BigChangeLevelRanges;

    /// <summary>The second edition of the rules, perhaps only for some levels.</summary>
    public static bool GameplayV2BigChanges
    {
        // Three questions in turn: is the switch on, are there ranges at all, and does the shown
        // board's level fall into one of them?
        get
        {
            if (!GetSetting("GameplayV2BigChanges")) return false;
            BigChangeLevelRanges ??= ParseRanges(GetSetting("GameplayV2BigChangeLevels"));
            // No readable range means no restriction: the switch then holds for all levels, even
            // with no board shown.
            if (BigChangeLevelRanges.Count == 0) return true;
            // With ranges given, a level number is needed; before a board is shown the answer is
            // false.
            if (!Rack.Shown.Exists() || Rack.Shown.RackDef?.Level is not { } level) return false;
            var number = level.levelNum;
            // Both ends belong to the range: with 10-20, levels 10 and 20 count and 21 doesn't.
            foreach (var (first, last) in BigChangeLevelRanges)
                if (number >= first && number <= last) return true;
            return false;
        }
    }

    public static bool GameplayV2SmallChanges => GetSetting("GameplayV2SmallChanges");

    public static bool SupersTriggerFromSwapOnly => GameplayV2BigChanges;
    public static bool PrioritizeDropClearColumnsTarget => GameplayV2BigChanges;
    public static bool PrioritizeDropClearRowsTarget => GameplayV2BigChanges;
    /// <summary>
    /// Without the big changes the data decides, and a missing setting gives a limit of 0.
    /// </summary>
    public static int BarrelSplitterComboMaxTargets => GameplayV2BigChanges ? NoTargetLimit : GetSetting("BarrelSplitterComboMaxTargets");
    public static int BarrelPrizedComboMaxTargets => GameplayV2BigChanges ? NoTargetLimit : GetSetting("BarrelPrizedComboMaxTargets");

    public static bool BarrelFruitComboSpawnSuperFromFruitMatch => GameplayV2SmallChanges;
    public static bool UpgradedPaintCombo => GameplayV2SmallChanges;
    public static bool BarrelPowerupOnlyTargetFruit => GameplayV2SmallChanges;
    public static bool IncludeSquareInMatch => GameplayV2SmallChanges;

    public static bool SeekerFixNewSpreadApproach => GetSetting("seekerfix_new_spread_approach");
    public static bool SeekerFixBypassCoinFlip => GetSetting("seekerfix_bypass_coinflip");
    public static bool RocketsIgnoreHiddenMud => GetSetting("Rocket_Fix_Ignore_Hidden_Stuff");
    public static bool SeekersCanRetarget => GetSetting("Rocket_Fix_Retargeting");

    /// <summary>
    /// The setting is a number: 0, a negative value or a missing entry means off.
    /// </summary>
    public static bool RegulatedColors => GetSetting("Regulated_Colors") > 0;
    public static double RegulatedColorsThreshold => GetSetting("Regulated_Colors_Threshold");
    public static int RegulatedColorsCorrection => GetSetting("Regulated_Colors_Correction");

    public static int HeroModeSetSolveNoMatchCollapseLimit => GetSetting("HeroMode_Collapse_Soft_Limit");
    public static bool DisableLowResImpact => GetSetting("DisableLowResImpactText") > 0;
    /// <summary>
    /// Compares the text exactly, so "on" in small letters doesn't count, nor does a missing
    /// setting.
    /// </summary>
    public static bool AnimationSpeedUpV2ExperimentON => JXProtoDatabase.GetSetting("Marzelmatch_animation_v2_on_off") is { stringValue: "ON" };
    public static int SugarChance => GetSetting("SugarChance");
    public static int DefaultMovesModification => GetSetting("sympathy_assistance_moves_reduced");
    public static bool ModifyMoves => RackHost.Game.IsSympathyAssistanceEnabled;

    public static bool BarrelBarrelComboTargetAllFrostLevels => true;

    /// <summary>Null when the game's data doesn't have it; its conversions then give 0, false or no text.</summary>
    public static ProtoSetting? GetSetting(string key) => JXProtoDatabase.GetSetting(key);

    /// <summary>
    /// Reads text such as "10-20,35-40" into (10, 20) and (35, 40). A piece that isn't two whole
    /// numbers joined by one hyphen is skipped silently, so a single level must be written as
    /// 15-15.
    /// </summary>
    private static List<(int First, int Last)> ParseRanges(string text)
    {
        var ranges = new List<(int, int)>();
        foreach (var piece in text.Split(','))
            if (piece.Split('-') is [var first, var last] && int.TryParse(first, out var from) && int.TryParse(last, out var to)) ranges.Add((from, to));
        return ranges;
    }
}
