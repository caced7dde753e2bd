using System.Collections;
using System.Globalization;
using EndCondition = CoreRack.RackWinLose.EndCondition;

/// <summary>
/// Tells what a level asks for before its first move. The board waits until it has gone; whoever touches the board doesn't want to wait, and it
/// goes at once.
/// </summary>
public partial class LevelLoadToaster : Component
{
    private const float StartDelay = .2f;

    public Label? Title;
    public Label? InstructionBody;
    public SceneObject? Instruction;

    public SceneObject? CollectorContainer;
    public SceneObject?[] Collectors = [];
    public int CollectorSpacing = 110;

    private bool _isLocking;

    /// <summary>The one that is shown.</summary>
    public static LevelLoadToaster? LevelLoadToasterInstance { get; private set; }

    public void Setup()
    {
        GameNotifications.RaisePreGameStinger();
        LevelLoadToasterInstance = this;
        RackNotifications.Shown.TapGameScreen += PlayEarlyExit;
        var rackDef = GameSession.Rack.OrNull()?.RackDef;
        if (GoalPresentationManager.Instance.OrNull() is { } goals)
            goals.SetGoalFruitIcons(Object, null, rackDef, Collectors, CollectorContainer, rackDef?.TargetManager.ExtraTarget, true, false, true,
                CollectorSpacing,
                JXProtoDatabase.GetSetting("Orchel_GoalFruit_Scale_LevelLoad"), false, rackDef is { IsPanelLevel: true }, false);
        foreach (var slot in Collectors)
            if (slot.Exists()) slot.Parent!.IsActive = slot.IsActive;
        if (CollectorContainer.Exists()) DuelWords.TakePlaceOfGoals(CollectorContainer, rackDef);
        Get<LevelLoadToasterViewModel>()?.Initialize(null, null);
        SetInstructionLabels();
        GameProtoActions.TogglePauseButtonEnabled(false);
        StartRoutine(StartSoon());
    }

    /// <summary>The board can be played while the sheet still fades.</summary>
    public void PlayEarlyExit()
    {
        Get<Animator>()?.SetTrigger("exit");
        Finish();
    }

    /// <summary>Points and moves are said in words.</summary>
    public void SetInstructionLabels()
    {
        var rackDef = GameSession.Rack.OrNull()?.RackDef;
        if (Title.Exists())
            Title.Text = QLoc.T("Dialogs", rackDef?.WinLose.HasWinCondition(EndCondition.TilesFor) == true ? "PreLevel_GetTilesTitle" : "PreLevel_GoalsTitle");
        var text = GoalPresentationManager.Instance.OrNull()?.GetInstructionText(rackDef) ?? "";
        if (InstructionBody.Exists()) InstructionBody.Text = text;
        if (Instruction.Exists()) Instruction.IsActive = text != "";
    }

    /// <summary>Called when it has gone.</summary>
    public void Leave() => Object.Destroy();

    protected override void OnDestroyed() => Finish();

    private void Finish()
    {
        RackNotifications.Shown.TapGameScreen -= PlayEarlyExit;
        if (LevelLoadToasterInstance != this) return;
        LevelLoadToasterInstance = null;
        if (_isLocking) GameBusyLockManager.Unlock(GameBusyLockManager.LockType.LevelToaster);
        Game3DAnimationController.SendEventHiddenCells();
        HUDTween.RaiseReset(HUDTweenType.disperse);
        GameProtoActions.TogglePauseButtonEnabled(true);
        if (GameSession.GetGameHudControl().Exists()) RackNotifications.Shown.RaiseLevelLoadToasterComplete();
    }

    private IEnumerator StartSoon()
    {
        yield return Wait.Seconds(StartDelay);
        if (LevelLoadToasterInstance != this) yield break; // the player has begun already
        var rackDef = GameSession.Rack.OrNull()?.RackDef;
        var isHidden = rackDef is { HideLevelLoadToaster: true } || TesselSimulator.IsSimulating;
        if (!isHidden)
        {
            _isLocking = true;
            GameBusyLockManager.Lock(GameBusyLockManager.LockType.LevelToaster);
            Get<Animator>()?.SetTrigger("Intro");
        }

        if (rackDef != null) RackNotifications.Shown.RaiseLevelLoadToasterOpened(rackDef.IsVersusLevel);
        if (isHidden) Leave();
    }
}
