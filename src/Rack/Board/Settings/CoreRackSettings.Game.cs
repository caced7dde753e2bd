using System.Collections;
using System.Globalization;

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

    /// <summary>She waits out of sight. Where nothing is drawn, she is only a place.</summary>
    public static void SetupWitchDropEvent(Rack rack, out SceneObject? witch, out SceneObject? parent, out int dropIndex)
    {
        (witch, parent, dropIndex) = (null, null, 0);
        if (rack.RackView.OrNull() is not { } view) return;
        parent = rack.DisableGraphics ? new SceneObject("Witch", view._root) : JXAssetManager.LoadPrefab(FriendTemplates.Folder + "Witch")?.Copy(view._root);
        if (!parent.Exists()) return;
        witch = parent.GetBelow<FigureRenderer>() is { } figure ? figure.Object : parent;
        parent.IsActive = false;
    }

    public static bool UsingLegends() => false;
    public static bool AreLegendItemsCollectable() => false;
    public static bool InEventRegion() => false;

    /// <summary>The player looks at the levels of the map, or prepares one there.</summary>
    public static bool InMapState => !Rack.Shown.Exists() && JXGlobals.GetManager<JXGameStateManager>()?.CurrentState switch
    {
        MapState => MapRegionManager.Instance.OrNull()?.IsLevelSelectActive() == true,
        LevelNodesBarState => true,
        _ => false,
    };

    public static bool ShouldSkipRackIntro() => false;
    public static object? GetLevelTuningHotfixData() => null;
    public static bool ShouldResetFruitScale(Vector2 scale) => scale.Y <= 1;
    public static bool HeroModeShrinkPieces() => !IsDailyLevel;
    public static bool FlyToTargetUIExistsOnGameLayer(Rack rack) => !(IsDailyLevel && rack.Exists() && rack.HeroModeActive);
    public static bool CustomFeatureGoalTargetLogic(RackPiece? piece) => DailyLevelManager.ValidDailyLevelTargetPiece(piece);
    public static string PlayerID() => JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture);
    public static string FormatNumber(double number) => LocaleFormatter.formatNumber(number, "number");

    /// <summary>What a developer's start-up script has set.</summary>
    public static string GetEnvironment(string name, string defaultValue) => GameStateManager.GetGameStateManager().OrNull()?.GetEnvironment(name, defaultValue) ?? defaultValue;

    /// <summary>Restarts play with another level.</summary>
    public static void StartGameLevel(ProtoArcadeLevel level)
    {
        GameSession.LevelRestarted = true;
        if (JXGlobals.GetManager<TransitionManager>() is not { } transitions) return;
        transitions.LevelLoadParameters.SetLevel(level, -1);
        GameFlow.GetGameFlow().OrNull()?.RestartLevel();
    }

    /// <summary>A board is built anew behind a closed door, which stays closed for that long.</summary>
    public static void StartFadingRestartOverlay(float fadeDuration, Action? onComplete)
    {
        var door = JXGlobals.GetManager<TransitionManager>()?.GetLoadingTransitionController(TransitionManager.LoadingScreen.Animated);
        if (door.Exists()) door.DoDoorAnim(true, LoadingTransitionController.TransitionStage.ToGame, MapRegionManager.TransitionType.None, () => WaitForSeconds(fadeDuration, onComplete), null);
        else onComplete?.Invoke();
    }

    public static void StartFadingOut(float fadeDuration, Action onComplete) => onComplete();

    /// <summary>Calls back after seconds of the game's time, not the board's.</summary>
    public static void WaitForSeconds(float duration, Action? callback)
    {
        if (JXGlobals.GetManager<TransitionManager>() is { } transitions) transitions.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return Wait.Seconds(duration);
            callback?.Invoke();
        }
    }

    /// <summary>Shows that a boost has landed on the board, in the manner of where it came from.</summary>
    public static void BoostLandedVfx(Rack rack, Vector2 coord, RackBonuses.BoostType type, int index, string customTemplate = "")
    {
        if (type == RackBonuses.BoostType.WinStreakBoost) rack.Notifications.RaiseStreakBoostLanded(index);
        if (rack.RackView.OrNull() is not { } view) return;
        rack.OrNull()?.GetPiece(coord)?.fruit.OrNull()?.SetVisibleState(true);
        if (JXAssetManager.LoadPrefab(GetBoostEffect(type, customTemplate)) is { } template) template.Copy(view.FruitRootTransform).LocalPosition = new Vector3(coord, 0);
    }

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

    private static bool IsDailyLevel => Rack.Shown.OrNull() is { RackDef.IsDailyLevel: true };
}
