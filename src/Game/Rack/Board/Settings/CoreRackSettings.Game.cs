/*
 * Answers the board's questions about the game around it. Event and legend queries give fixed
 * answers that switch those features off, while hero mode and goal queries depend on the daily
 * level. Restarting and waiting go through the TransitionManager and do nothing without one.
 */
using System.Collections;
using System.Globalization;

namespace CoreRack;

/// <summary>What this game answers when its board asks about events, places and transitions.</summary>
public static partial class CoreRackSettings
{
    private const string BoostEffects = "UITemplateFolder/BoostBarBoosts/";
    private const float BoostEffectDepth = 2500;

    public static bool ShowCollectionImpactText(RackTarget target) => false;
    public static List<string>? GetEventOverrideMusic() => null;
    public static bool IsLevelWithinEvent(bool CheckSuppressLumara = false) => false;
    public static void IncrementGatheringEventBonus(RackNotifications.GatherType gatherType) { }
    public static void ToggleEventHeroMode(bool isActive) { }

    /// <summary>
    /// Callers tell by the null witch that there is no drop; the index 0 alone doesn't say so.
    /// </summary>
    public static void SetupWitchDropEvent(out SceneObject? witch, out SceneObject? parent, out int dropIndex)
    {
        witch = null;
        parent = null;
        dropIndex = 0;
    }

    public static bool UsingLegends() => false;
    public static bool AreLegendItemsCollectable() => false;
    public static bool InEventRegion() => false;
    public static bool ShouldSkipRackIntro() => false;
    public static object? GetLevelTuningHotfixData() => null;
    /// <summary>
    /// Looks at Y alone: (2, 1) gives true, (1, 1.2) false.
    /// </summary>
    public static bool ShouldResetFruitScale(Vector2 scale) => scale.Y <= 1;
    public static bool HeroModeShrinkPieces() => !IsDailyLevel;
    /// <summary>
    /// False only in a daily level with an existing board in hero mode. Existence is tested before
    /// HeroModeActive is read.
    /// </summary>
    public static bool FlyToTargetUIExistsOnGameLayer() => !(IsDailyLevel && GameSession.Rack.Exists() && GameSession.Rack.HeroModeActive);
    public static bool CustomFeatureGoalTargetLogic(RackPiece? piece) => DailyLevelManager.ValidDailyLevelTargetPiece(piece);
    public static string PlayerID() => JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture);
    public static string FormatNumber(double number) => LocaleFormatter.formatNumber(number, "number");

    /// <summary>Restarts play with another level.</summary>
    public static void StartGameLevel(ProtoArcadeLevel level)
    {
        // Set before RestartLevel, so the flag already holds when the restart runs.
        GameSession.LevelRestarted = true;
        if (JXGlobals.GetManager<TransitionManager>() is not { } transitions) return;
        // The level must be in the parameters before the restart below.
        transitions.LevelLoadParameters.SetLevel(level, -1);
        GameFlow.GetGameFlow().OrNull()?.RestartLevel();
    }

    /// <summary>
    /// There is no fade: the duration is ignored and onComplete runs before this method returns, so
    /// callers must be ready for it.
    /// </summary>
    public static void StartFadingOut(float fadeDuration, Action onComplete) => onComplete();

    /// <summary>Calls back after seconds of the game's time, not the board's.</summary>
    public static void WaitForSeconds(float duration, Action? callback)
    {
        // Without a manager the callback isn't called at all.
        if (JXGlobals.GetManager<TransitionManager>() is { } transitions) transitions.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return Wait.Seconds(duration);
            callback?.Invoke();
        }
    }

    /// <summary>
    /// False too when there is no DailyLevelManager, since the pattern doesn't match null.
    /// </summary>
    private static bool IsDailyLevel => DailyLevelManager.Instance.OrNull() is { InDailyLevel: true };
}
