/*
 * Answers the board's questions with fixed values or with short tests on the board, its level and
 * a piece. Two members do more than answer: one loads and hides the witch for her drop, the other
 * announces a landed boost through the board's notifications and signs. The tests accept a missing
 * board or piece where they use a pattern or a null check, and then fall to a definite true or
 * false.
 */
namespace CoreRack;

/// <summary>What this game answers when its board asks about events, places and transitions.</summary>
public static partial class CoreRackSettings
{
    public const string BoostEffects = "UITemplateFolder/BoostBarBoosts/";

    public static bool ShowCollectionImpactText(RackTarget target) => false;
    public static List<string>? GetEventOverrideMusic() => null;
    public static bool IsLevelWithinEvent(bool CheckSuppressLumara = false) => false;
    public static void IncrementGatheringEventBonus(RackNotifications.GatherType gatherType) { }
    public static void ToggleEventHeroMode(bool isActive) { }

    /// <summary>She waits out of sight.</summary>
    public static void SetupWitchDropEvent(Rack rack, out SceneObject? witch, out SceneObject? parent, out int dropIndex)
    {
        (witch, parent, dropIndex) = (null, null, 0);
        // If the prefab can't be had, the method leaves at the next line with witch still null, so
        // callers must test for that. dropIndex is 0 either way.
        parent = JXAssetManager.LoadPrefab(FriendTemplates.Folder + "Witch")?.Copy();
        if (!parent.Exists()) return;
        // The witch is the object that bears the figure, or the copied root itself when no figure
        // lies below it. Hiding the parent thus hides her in both cases.
        witch = parent.GetBelow<FigureRenderer>() is { } figure ? figure.Object : parent;
        parent.IsActive = false;
    }

    public static bool ShouldSkipRackIntro() => false;
    /// <summary>
    /// Only the height counts, and exactly 1 still resets: (2, 1) gives true, (1, 1.2) gives false.
    /// </summary>
    public static bool ShouldResetFruitScale(Vector2 scale) => scale.Y <= 1;
    public static bool HeroModeShrinkPieces(Rack rack) => !rack.RackDef.IsDailyLevel;
    /// <summary>
    /// False only when a board is there, in hero mode and on a daily level. Without a board the
    /// pattern fails, and the answer is true.
    /// </summary>
    public static bool FlyToTargetUIExistsOnGameLayer(Rack rack) => !(rack.OrNull() is { HeroModeActive: true, RackDef.IsDailyLevel: true });
    public static bool CustomFeatureGoalTargetLogic(RackPiece? piece) =>
        piece?._rack.OrNull()?.RackDef.GetFeature<RackFeatureDailyLevel>() is { IsEnabled: true } daily
            && (daily.ContainsTarget(piece.RackTarget) || piece.GetAddon<RackAddon>() != null);
    public static string FormatNumber(double number) => LocaleFormatter.formatNumber(number, "number");

    /// <summary>Shows that a boost has landed on the board, in the manner of where it came from.</summary>
    public static void BoostLandedVfx(Rack rack, Vector2 coord, RackBonuses.BoostType type, int index, string customTemplate = "")
    {
        // This notification goes out in addition to the effect below, and it alone uses the index.
        if (type == RackBonuses.BoostType.WinStreakBoost) rack.Notifications.RaiseStreakBoostLanded(index);
        rack.GetPiece(coord)?.SetInWindow(true);
        rack.Signs.RaiseThingShown(GetBoostEffect(type, customTemplate), new Vector3(coord, 0));
    }

    /// <summary>
    /// The custom template counts only for EventsBoost. Without one, that type falls through to the
    /// last arm and gets MarzelBoost, as does a type not named here.
    /// </summary>
    private static string GetBoostEffect(RackBonuses.BoostType type, string customTemplate) => type switch
    {
        RackBonuses.BoostType.FriendBoost => "",
        RackBonuses.BoostType.WinStreakBoost => BoostEffects + "StreakBoost",
        RackBonuses.BoostType.SugarMachineBoost => BoostEffects + "SugarBoost",
        RackBonuses.BoostType.WatchToEarnBoost => BoostEffects + "w2eBoost",
        RackBonuses.BoostType.PrelevelBoost => BoostEffects + "MarzelSurpriseBoost",
        RackBonuses.BoostType.EventsBoost when customTemplate != "" => customTemplate,
        _ => BoostEffects + "MarzelBoost",
    };
}
