using System.Collections;

/// <summary>Whom the game's boards ask, and whom they tell: each question goes straight to who knows.</summary>
public sealed class GameRackHost : RackHost
{
    public override ILevelHud? Hud => GameHudControl.Instance.OrNull();
    public override ILessons? Lessons => FTUEManager.Instance;
    public override ILegends? Legends => LegendsManager.Instance;
    public override IDailyLevel? Daily => DailyLevelManager.Instance.OrNull();
    public override ILevelStage? Stage => GameFlow.GetGameFlow().OrNull();

    public override bool IsFTUEActive => FTUEManager.IsFTUEActive;
    public override bool StopsClocks => IsFTUEActive || FTUENotifDialog.Instance.Exists();
    public override bool IsTryingAMove => TesselSimulator.Instance.OrNull() is { IsTryingAMove: true };
    public override bool IsTestingLevels => RackLevelTester.IsWorking;
    public override bool IsVerboseLogging => SimulatorSettings.IsVerboseLogging;
    public override bool TargetedAssistanceApplied => TuningManager.TargetedAssistanceApplied;
    public override bool IsSympathyAssistanceEnabled => SympathyAssistanceManager.IsSympathyAssistanceEnabled;
    public override bool AllTools => GamePowerupManager.Instance.Exists() && GamePowerupManager.debugInLevelPowerup;
    public override bool HasPalette => GamePowerupManager.Instance.OrNull()?.GetPowerupCount(GamePowerupManager.Palette) > 0;
    public override string BoardDress => PicturesAhead.Tiles;
    public override string? Scenery => GameRewardManager.Instance.OrNull()?.ThemeOfBoard?.backgroundTemplate;
    public override bool IsMusicEnabled => GameSounds.musicEnabled;
    public override bool IsDBSuperBlastEnabled => DesperateBuyManager.IsDBSuperBlastEnabled();
    public override int MachineLevel => OrderBoardMachineManager.GetMachineLevel(OrderBoardMachineManager.Instance.OrNull()?.ActivatedMachineNumber ?? 0);

    public override (string Type, int Shown) LastOffer =>
        DesperateBuyManager.Instance.OrNull() is { } offers ? (offers.DB_type_shown, offers.GetCurrentContext().SurfaceCountForCurrentLevelAttempt) : ("", 0);

    public override bool InMapState => !GameSession.Rack.Exists() && JXGameStateManager.Instance.OrNull()?.CurrentState switch
    {
        MapState => MapRegionManager.Instance.OrNull()?.IsLevelSelectActive() == true,
        LevelNodesBarState => true,
        _ => false,
    };

    public override event Action? PowerupHide
    {
        add => GameNotifications.PowerupHide += value;
        remove => GameNotifications.PowerupHide -= value;
    }

    public override event Action<string>? OnFruitSelected
    {
        add => GameNotifications.OnFruitSelected += value;
        remove => GameNotifications.OnFruitSelected -= value;
    }

    public override Vector2 PlaceOfGoal(Rack board, RackTarget? goal, bool isLast = false)
    {
        if (goal is { FlyToUI.Length: > 0 }) return Hud?.GetFlyToTargetGO(goal.FlyToUI).OrNull() is { } counter ? PlaceOfCounter(board, counter) : default;
        var way = new List<Vector3>();
        goal?.RackTargetAvatar.OrNull()?.AddTargetWaypoints(way);
        return way.Count == 0 ? default : Flat(CameraHelper.AvatarSpaceToRackSpace(board, isLast ? way[^1] : way[0]));
    }

    public override Vector2 PlaceOfCounter(Rack board, SceneObject counter) =>
        Flat(
            CoreRackSettings.FlyToTargetUIExistsOnGameLayer(board)
                ? CameraHelper.AvatarSpaceToRackSpace(board, counter.Position)
                : CameraHelper.UISpaceToRackSpace(board, counter.Position));

    public override Vector2 PlaceOfTool(Rack board) => Flat(CameraHelper.UISpaceToRackSpace(board, new Vector3(GameHudViewModel.selectedPowerupPos, 0)));

    public override Vector2 PlaceOnStage(Rack board, Vector3 place) => board.RackView.OrNull() is { } view ? Flat(view._root.ToLocal(place)) : default;

    public override bool PendingQuest(string level) => JXQuestManager.Instance.OrNull()?.PendingQuest(level) == true;

    public override int GetLevelPlayedCount(string? level) => GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 0;

    public override float? GetLevelStars(string? level) => GameProgressManager.Instance.OrNull()?.GetLevelStars(level);

    public override int? GetMaxLevelPassed() => GameProgressManager.Instance.OrNull()?.GetMaxLevelPassed();

    public override string? GetLevelRulesScript(ProtoLevelCascadeRules rules) =>
        GameTuningManager.Instance.OrNull()?.GetLevelRulesScript(rules.scriptFile, rules.scriptBytes, false);

    public override int GetLevelNumberInRegion(ProtoArcadeLevel level) => ProtoArcadeLevelExtensions.GetLevelNumberInRegion(level);

    public override void UpdateLevelPlayCount(string level) => GameProgressManager.Instance.OrNull()?.UpdateLevelPlayCount(level);

    public override void SaveProgress(string? level, int score, float stars) => GameProgressManager.Instance.OrNull()?.SaveProgress(level, score, stars);

    public override void SetAchievement(string counter, int amount, string reason) => GameAchievementManager.Instance.OrNull()?.Set(counter, amount, reason);

    public override void AddAchievement(string counter, int amount, string reason) => GameAchievementManager.Instance.OrNull()?.Add(counter, amount, reason);

    public override void TrackCount(
        string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, string? milestone, int val) =>
        StatManager.TrackCount(counter, kingdom, phylum, classValue, family, genus, milestone, val);

    public override void TrackCount(string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, int val) =>
        StatManager.TrackCount(counter, kingdom, phylum, classValue, family, genus, val);

    public override void Flush() => StatManager.Flush();

    public override void OnLevelStarted() => GameplayStats.OnLevelStarted();

    public override void CountCascadeItem() => GameplayStats.CascadeItemCount++;

    public override void TrackActionManagerLockup(int activeActions) => PerformanceManager.Instance.OrNull()?.TrackActionManagerLockup(activeActions);

    public override void ResetActionLockupDuration() => PerformanceManager.Instance.OrNull()?.ResetActionLockupDuration();

    public override void SaveMove(string command, IEnumerable<Vector2> cells) => DevAiPlayManager.Instance.OrNull()?.DevMoveLog?.SaveMove(command, cells);

    public override void RaisePowerupHide() => GameNotifications.RaisePowerupHide();

    public override void RaisePowerupBar() => GameNotifications.RaisePowerupBar();

    public override void RaiseOnColorChangerGemSelected() => GameNotifications.RaiseOnColorChangerGemSelected();

    public override void ShowColors(SceneObject tooltip, List<string> colors) => tooltip.Get<TooltipSelectViewModel>()?.Initialize(null, [colors]);

    public override void TogglePauseButtonEnabled(bool forceEnable, bool ignoreNullMessage = false) =>
        GameProtoActions.TogglePauseButtonEnabled(forceEnable, ignoreNullMessage);

    public override void HandleInteractivePowerUpClick() => GamePowerupManager.Instance.OrNull()?.HandleInteractivePowerUpClick();

    public override void CancelUsePowerup() => GamePowerupManager.Instance.OrNull()?.CancelUsePowerup();

    public override void levelLoadPowerupStat(string powerup) => GamePowerupManager.Instance.OrNull()?.levelLoadPowerupStat(powerup);

    public override void UseLevelLoadPowerups(List<ProtoPowerup> powerups, bool isUsed, string reason) =>
        GamePowerupManager.Instance.OrNull()?.UseLevelLoadPowerups(powerups, isUsed, reason);

    public override string GetPowerupStatsId(string powerup) => GamePowerupManager.Instance.OrNull()?.GetPowerupDef(powerup)?.StatsId ?? "";

    public override bool HasTool(params ReadOnlySpan<RackEnums.InputMode> modes)
    {
        if (GamePowerupManager.Instance.OrNull() is not { } tools) return false;
        foreach (var tool in tools.GetInLevelPowerups())
        {
            foreach (var mode in modes)
                if (tool.inputMode == mode.ToString() && tools.GetPowerupCount(tool.id) > 0) return true;
        }

        return false;
    }

    public override void PlayMoves(SceneObject parent, List<string> moves) => parent.AddChild("Playback").Add<Playback>().StartPlayback(moves);

    public override void StopPlayingGameMusic() => GameSounds.StopPlayingGameMusic();

    public override void OnShuffleImpactText() => GameSounds.OnShuffleImpactText();

    public override IEnumerator? CheckBonusState() => GameBonusManager.IsAvailable ? GameBonusManager.CheckBonusState() : null;

    public override IEnumerator? WaitForEndOfTurnAndAttack() => RorevUverEventManager.ActiveContext?.GameHudController.OrNull()?.WaitForEndOfTurnAndAttackCr();

    public override void UseEventPowerup(string powerup)
    {
        if (RorevUverEventManager.ActiveContext is not { } rush) return;
        if (powerup == "powerup_gr_supercannon")
        {
            rush.GameHudController.OrNull()?.FireSuperCannonOnDbPurchase();
            return;
        }

        rush.Is2xDamageDbActive = true;
        GameNotifications.RaiseOnRorevUverDBSucceeded();
    }

    public override int GetFriendNumber(string friend) => friend switch
    {
        "strawick" => LeaguesManager.StrawickNumber,
        "ferrick" => LeaguesManager.FerrickNumber,
        _ => LeaguesManager.ManethNumber,
    };

    public override void SetupNeighborBoost(RackPiece piece)
    {
        if (NeighborBoostManager.Instance.OrNull() is not { PendingBoost: { } boost } friends) return;
        NeighborBoost.Setup(piece, boost);
        friends.ConsumeBoost();
    }

    public override void BeginPowerupBatch() => OrderBoardMachineManager.PowerUpBatchNumber = 0;

    public override void RaiseTriggerPowerupAnimation(string trigger) => OrderBoardMachineManager.RaiseTriggerPowerupAnimation(trigger);

    public override void OnMachinePowerupBrought()
    {
        if (OrderBoardMachineManager.Instance.OrNull() is { IsInLevelAmountZero: true, ActivatedMachineGoalData: { } goal })
            OrderBoardMachineManager.RaiseInLevelPointsCollected(0, goal.totalGoalCount);
    }

    public override void CountGadgets(int queued, int running)
    {
        if (OrderBoardPowerupManager.Instance.OrNull() is not { } gadgets) return;
        gadgets.PowerupsQueuedInRAMCount += queued;
        gadgets.PowerupsRunningInRAMCount += running;
    }

    public override void ReturnGadget(string powerup)
    {
        if (OrderBoardPowerupManager.Instance.OrNull()?.ObPowerupList.Find(known => known.PowerupId == powerup) is { } gadget)
            GameNotifications.RaiseOnOBPowerupFailedAttempt(gadget);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
