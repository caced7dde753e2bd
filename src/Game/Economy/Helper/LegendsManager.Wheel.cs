using System.Collections;

/// <summary>Her entrance: what is said over the board, the wheel, and her rain of light.</summary>
public partial class LegendsManager
{
    private const float SecondsUntilSecondChance = 2;
    private const float SecondsOfWords = 2.9f;
    private const float HudSeconds = 1;
    private const float OutOfMovesSize = 2.1f;
    private const float SecondChanceSize = 21;

    private static readonly string SPAWN_ID = "spawn";
    private static readonly string SPAWN_LANDSCAPE_ID = "spawnLandscape";

    private SceneObject? _currentLegendPrefab;
    private Animator? _currentLegendAnimator;

    /// <summary>The board runs it at the end of a turn, and goes on when it is over.</summary>
    /// <param name="outOfMoves">She comes because the meter is full; otherwise the player has paid.</param>
    public IEnumerator ShowLumaraWheel(bool outOfMoves)
    {
        var wheel = LumaraWheel.WheelFactoryFromGameSettings(OverrideLumaraPercentages, outOfMoves); // first: nothing is used up for a wheel that doesn't exist
        if (!_gameHC.Exists()) _gameHC = GameSession.GetGameHudControl();
        _gameHC.OrNull()?.ActivateExpandHud(false);
        try
        {
            if (wheel != null) yield return Enter(wheel, outOfMoves);
            else JXDebugLog.SplunkLog("Lumara's wheel can't be put together", JXDebugLog.ErrorType.GameEngine);
        }
        finally
        {
            GameBusyLockManager.Unlock(GameBusyLockManager.LockType.Lumara); // also when the level is left meanwhile: the next one must be playable
        }

        GameNotifications.RaiseLumaraModeEnded();
        _gameHC.OrNull()?.ActivateExpandHud(true);
    }

    public IEnumerator ShowSecondChanceImpactText()
    {
        yield return Wait.Seconds(SecondsUntilSecondChance);
        ImpactTextManager.Instance.OrNull()?.PlayMessage(
            GameSession.Rack!, "Lumara_Second_Chance", Vector2.Zero, SecondChanceSize, ImpactText.ClipType.SecondChance);
    }

    /// <summary>Light rains onto the board, and few colours follow. False where the level doesn't know her.</summary>
    public bool PerformLegendSpecial()
    {
        if (!Enabled) return false;
        RackActionLumaraMode.QueueAction(GameSession.Rack!, null, _numBombs, _numCascades);
        GameProtoActions.TogglePauseButtonEnabled(false);
        return true;
    }

    /// <summary>She has been paid for: the turn ends without a move, and she comes.</summary>
    public void TriggerLumara(string powerupId)
    {
        if (GameSession.Rack.OrNull() is not { } rack) return;
        UserTriggered = true;
        rack.EndOfTurn(false, false);
        GamePowerupManager.Instance.OrNull()?.UsePowerup(powerupId);
    }

    /// <summary>She waits beside the stage of a level.</summary>
    public void CreateLegend(LegendTypes legend)
    {
        ClearLegend();
        if (JXAssetManager.LoadPrefab(
            "VignettePrefabs/" + GetLegendPrefabName(legend), JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit) is not { } template)
            return;
        _currentLegendPrefab = JXUIManager.HasLoaded ? JXUIManager.Instance!.CreateUIElement(template) : template.Copy();
        _currentLegendAnimator = _currentLegendPrefab.Get<Animator>();
    }

    public void ClearLegend()
    {
        _currentLegendPrefab.OrNull()?.Destroy();
        (_currentLegendPrefab, _currentLegendAnimator) = (null, null);
    }

    public static string GetLegendPrefabName(LegendTypes legend) => "chr_gb_lumara";

    public void TriggerLegendAnimation() => _currentLegendAnimator.OrNull()?.SetTrigger(Screen.Height > Screen.Width ? SPAWN_ID : SPAWN_LANDSCAPE_ID);

    private IEnumerator Enter(LumaraWheel wheel, bool outOfMoves)
    {
        if (GameSession.Rack.Exists()) GameSession.Rack.LumaraTriggered = 1;
        if (outOfMoves) SayOutOfMoves();
        GameBusyLockManager.Lock(GameBusyLockManager.LockType.Lumara);
        yield return new WaitForSeconds(_lumaraStartDelay + (outOfMoves ? SecondsOfWords : 0)); // who has paid doesn't wait for words that nobody says
        HUDTween.RaiseTween(HUDTweenType.disperseLumara, null, HudSeconds);
        GameNotifications.RaiseLumaraModeStarted();
        TriggerLegendAnimation();
        yield return new WaitForSeconds(_lumaraDialogDelay);
        var dialog = ModalDialog.DoModal<LumaraBonusWheelDialog>(wheel);
        if (!dialog.Exists())
        {
            HUDTween.RaiseReset(HUDTweenType.disperseLumara, null, HudSeconds);
            LumaraBonusWheelRewardDialog.Grant(wheel.ItemWon); // no dialog opens just now; the meter is empty, or the gold has gone
        }

        while (dialog.Exists() && dialog.IsOpen) yield return null;
    }

    private void SayOutOfMoves()
    {
        if (ImpactTextManager.Instance.OrNull() is { } texts)
        {
            texts.Enable();
            texts.PlayMessage(
                GameSession.Rack!, "Lumara_Out_Of_Moves", Vector2.Zero, OutOfMovesSize, ImpactText.ClipType.OutOfMoves, ImpactText.GradientType.SolidRed);
        }

        StartRoutine(ShowSecondChanceImpactText());
        EmptyLegendMeter();
    }
}
