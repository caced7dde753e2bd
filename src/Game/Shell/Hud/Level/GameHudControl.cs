using System.Collections;

/// <summary>
/// Leads the HUD around the board: brings it up when a board has been loaded, knows whether the level may be paused, and goes through the
/// dialogs with which it is paused, left or begun again.
/// </summary>
public partial class GameHudControl : Component
{
    public enum tExpandHUDType
    {
        NONE = 0,
        Grass = 1,
    }

    /// <summary>What the HUD is built from.</summary>
    public Template? landscapeHUD;

    private GameHudClass? _ActiveHUD = null;

    public static GameHudControl? Instance { get; private set; }

    /// <summary>The next board is the first of its attempt.</summary>
    public bool IsFirstInitialize { get; set; }

    public HeroModeBanner? HeroModeBannerInstance { get; set; }

    public SceneObject? ReplayBannerInstance { get; set; }

    public GameHudClass? GetCurrentGameHudClass() => _ActiveHUD.OrNull();

    /// <summary>Null while the HUD isn't seen.</summary>
    public SceneObject? GetHudObject() => _ActiveHUD.Exists() && _ActiveHUD.Object.IsActiveInScene ? _ActiveHUD.Object : null;

    public void SetRackDef(RackDef? rackDef) => _ActiveHUD.OrNull()?.InitializeGameHUD();

    /// <summary>
    /// A request that ignores others also locks the button off, until another such request lets it go: meanwhile nobody else can switch it on.
    /// </summary>
    public void TogglePauseButtonEnabled(bool forceEnabled, bool ignoreOtherRequests = false) => throw new NotImplementedException();

    public void TogglePauseObject(bool forceActive) => throw new NotImplementedException();

    public void UnlockPauseButton() => throw new NotImplementedException();

    public bool GetIsPauseButtonEnabled() => throw new NotImplementedException();

    public bool GetIsPauseObjectEnabled() => throw new NotImplementedException();

    public void PauseLevel() => throw new NotImplementedException();

    /// <summary>What Escape does in a level.</summary>
    public void HardwarePauseLevel() => throw new NotImplementedException();

    public void QuitLevel() => throw new NotImplementedException();

    public void LevelCompleteBanner() => GameNotifications.RaiseBannerFullyDone();

    public Routine FinalHarvestBanner() => throw new NotImplementedException();

    public void OnGameHudAnimateInDone(bool animateHUD) => throw new NotImplementedException();

    public bool ToasterCompleted() => throw new NotImplementedException();

    public bool IsCollectionsIconTurnOnDisabled() => throw new NotImplementedException();

    public void DisableCollectionsIconTurnOn() => throw new NotImplementedException();

    // Where goals are

    public SceneObject? GetFlyToTargetGO(string? name) => throw new NotImplementedException();

    public SceneObject? GetFlyToTargetGO(int index) => GetFlyToTargetGO(GameHudClass.GetFlyToUIFromIndex(index));

    public void QueueTargetCollect(RackTarget target) => throw new NotImplementedException();

    public int GetFlyToRefCount() => throw new NotImplementedException();

    public void SetFlyToRefCount(int count) => throw new NotImplementedException();

    public Vector3 GetFrogGoalHudPosition() => throw new NotImplementedException();

    public Vector3 GetFrogGoalHudPositionOverride() => throw new NotImplementedException();

    public Vector3 GetJitterbugGoalHudPosition() => throw new NotImplementedException();

    public Vector3 GetBigMoverGoalHudPosition() => throw new NotImplementedException();

    public Vector2 GetMovesGoalHudPosition() => throw new NotImplementedException();

    public Vector3 GetPowerupHudPosition(Vector3 start) => throw new NotImplementedException();

    // The panel of the grass goal

    public void SetGrassUI() => throw new NotImplementedException();

    public void ClearGrassUI() => throw new NotImplementedException();

    public IEnumerator ClearGrassRoutine() => throw new NotImplementedException();

    public void SetShouldReAddGrass(bool shouldReAdd) => throw new NotImplementedException();

    public void ActivateExpandHud(bool activate) => throw new NotImplementedException();

    public GameExpandHUD? GetExpandHUD() => throw new NotImplementedException();
}
