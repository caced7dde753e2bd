using System.Globalization;
using static CoreRack.RackNotifications;
using EndCondition = CoreRack.RackWinLose.EndCondition;

/// <summary>The events whose sound depends on more than themselves.</summary>
public static partial class GameSounds
{
    private const string PiecePrefix = "RackItem_";

    private static void OnGameDidLoad()
    {
        HandleGamePause(false);
        if (loggedSessionStats || !JXGameManager.Instance.Exists()) return;
        loggedSessionStats = true;
        JXGameManager.Instance.StartRoutine(LogSessionStats());
    }

    /// <summary>All buttons sound alike, but for those that lead back and those that have a sound of their own.</summary>
    private static void OnButtonPressed(Button button)
    {
        if (button is UIButtonForDragPanel or TellmarUIBackButton or TellmarUIButton { pressSound.Length: > 0 }) return;
        if (button.Get<ButtonModalDialogResult>() is { HardwareBackButton: true }) UIGameNotifications.RaiseUIBackButtonPress();
        else OnUIButtonPress();
    }

    private static void OnResourceChanged(string inventory, string item, int amount, int delta, string reason)
    {
        if (delta < 0 && item == GameProtoDatabase.GetHardCostCurrencyName()) Play(settings.crownBuy);
    }

    /// <summary>The player is on his way to another place.</summary>
    private static void OnLevelTransition()
    {
        if (JXSoundManager.Instance.OrNull() is { } sounds)
        {
            sounds.StopAllLoopingSounds(ProtoSoundGroup.fx);
            sounds.CleanupTriggerSoundEnumerators();
        }

        if (GameProgressManager.Instance.OrNull() is not { } progress || progress.GetLastUnlockedLevel() != null) Play(settings.waitingMusic);
    }

    private static void OnStartMainMenuState()
    {
        if (ComesFromLevel) FadeMusic();
        else PlaySplashMusic();
    }

    private static void OnStartRoomState()
    {
        if (ComesFromLevel) FadeMusic();
        JXSoundManager.Instance.OrNull()?.Enable3dAudio(true);
        Play(settings.factoryAmbientSound);
    }

    private static void OnLeaveRoomState()
    {
        JXSoundManager.Instance.OrNull()?.Enable3dAudio(false);
        Stop(settings.factoryAmbientSound);
    }

    private static bool ComesFromLevel => TransitionManager.Instance.OrNull()?.GetLoadingTransitionController(TransitionManager.LoadingScreen.Animated)
        is { CurrentTransitionStage: LoadingTransitionController.TransitionStage.ToGame };

    private static void SocketUIItemSelected(ProtoSocketItem item) => Play(
        GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() < item.levelUnlock ? settings.lockedSocketSelected
            : item.costAmount < 1 ? settings.socketSelected
            : settings.premiumSocketSelected);

    private static void FadeMusic() => JXSoundManager.Instance.OrNull()?.FadeAndStopMusic();

    /// <summary>An event may have music of its own for the title. It is heard once.</summary>
    private static void OnLandingPageLoaded(bool specialEvent)
    {
        if (!specialEvent) return;
        GameNotifications.LandingPageLoaded -= OnLandingPageLoaded;
        JXSoundManager.Instance.OrNull()?.StopAllLoopingSounds(ProtoSoundGroup.music);
        Play(settings.landingPageSpecialEvent);
    }

    private static void OnLoadingTransitionOpening()
    {
        heroMode = false;
        Mute(!sfxEnabled, ProtoSoundGroup.fx);
    }

    private static void OnLoadingTransitionOpened()
    {
        if (TransitionManager.Instance.OrNull() is { IsMapState: true }) PlayMapMusic();
    }

    private static void OnStartHeroMode()
    {
        heroMode = true;
        StartPlayingHeroMusic();
    }

    private static void OnRackLose()
    {
        StopPlayingGameMusic();
        Play(settings.levelLose);
        Play(settings.postLevelLose);
    }

    private static void OnMovesUpdated(int moves)
    {
        if (GameSession.Rack.OrNull() is not { RackDef.IsDailyLevel: true }) PlayCount(settings.movesCounterSounds, moves);
    }

    private static void PlayCount(Dictionary<string, string> sounds, int count)
    {
        if (!heroMode) PlayFrom(sounds, count.ToString(CultureInfo.InvariantCulture));
    }

    private static void OnTurnStarted(RackTile.Owner turn) =>
        Play(turn switch { RackTile.Owner.Yours => settings.turnStartedYours, RackTile.Owner.Theirs => settings.turnStartedTheirs, _ => "" });

    /// <summary>Some levels play a tune while a path grows.</summary>
    private static void OnPathLengthChanged(int pathLength)
    {
        if (GameSession.Rack.OrNull()?.RackDef is { dragTune: { Length: > 0 } tune, dragTuneCount: > 0 and var count })
            Play(FormattableString.Invariant($"{tune}_{(pathLength - 1) % count}"));
    }

    private static void OnRackItemDeSelected(RackPiece piece)
    {
        if (GameSession.Rack.OrNull()?.ActionManager.OrNull()?.GetCountActiveActions<RackActionExecuteSwap>() == 0) Play(settings.rackItemDeselected);
    }

    private static void PlayMove(bool isValid) => Play(isValid ? settings.rackItemValidMove : settings.rackItemInvalidMove);

    private static void OnRackItemFly(int foodIndex, RackPiece? piece)
    {
        if (GameSession.Rack.OrNull() is { CollapseCountThisTurn: 0 })
            Play(settings.rackItemFlyStartSounds.GetValueOrDefault(NameOf(foodIndex, piece), settings.defaultRackItemFlyStart));
    }

    private static void OnFruitFlyFinished(int foodIndex, RackPiece? piece)
    {
        if (foodIndex >= 0) Play(settings.rackItemFlyEndSounds.GetValueOrDefault(NameOf(foodIndex, piece), settings.defaultRackItemFlyEnd));
    }

    private static void OnRackItemDrop(RackPiece? piece)
    {
        if (piece?.RackTarget is { } target) Play(settings.rackItemDropSounds.GetValueOrDefault(target.SpriteName, settings.defaultRackItemDrop));
    }

    private static void OnPrizedFruitPopped(Vector2 position, bool isFinal) => PlayCascadeSound(
        GameSession.Rack.OrNull() is { HeroModeActive: true } ? settings.prizedFruitPoppedHero
            : isFinal ? settings.prizedFruitPoppedFinal
            : settings.prizedFruitPopped);

    private static void OnEndConditionChanged(RackWinLose.Condition condition) => Play(condition._condition switch
    {
        EndCondition.Mud => settings.mudEndCondition,
        EndCondition.Rocks => settings.rocksEndCondition,
        EndCondition.Mining => settings.miningEndCondition,
        _ => "",
    });

    private static void OnAdvancedAudio(SODictionary<object> wish)
    {
        var isQueued = Text("eventType") == "queueSound";
        JXEngineNotifications.RaiseAdvancedAudio(new()
        {
            eventType = isQueued ? JXSoundManager.AdvancedAudioEventType.QueueSound : JXSoundManager.AdvancedAudioEventType.StopLoopingSound,
            soundId = Text("soundId"),
            queueAfterSoundId = isQueued ? Text("queueAfterSoundId") : null,
            fadeTime = float.TryParse(Text("fadeOutTime"), CultureInfo.InvariantCulture, out var time) ? time : 0,
        });

        string Text(string key) => wish.TryGetValue(key, out var value) ? Convert.ToString(value, CultureInfo.InvariantCulture) ?? "" : "";
    }

    private static void OnRackAudio(RackAudioEventType what, object[] about)
    {
        switch (what)
        {
            case RackAudioEventType.ConveyorStarted: Play(settings.conveyorMove); break;
            case RackAudioEventType.CameraShakeStarted: Play(settings.cameraShake); break;
            case RackAudioEventType.RackTransitionOutStarted: Play(settings.rackTransitionOut); break;
            case RackAudioEventType.PieceShrinkStarted when about is [RackPiece piece, ..] && GameSession.Rack.OrNull() is { CollapseCountThisTurn: 0 }:
                PlayFrom(settings.rackItemShrinkSounds, piece.CustomGraphicTemplate is { } look ? Short(look.Name) : piece.ClassName);
                break;
            case RackAudioEventType.PotDamage: Play(settings.potDamageSmall); break;
            case RackAudioEventType.PotBreak: Play(settings.potDamageBreak); break;
            case RackAudioEventType.PathEvent when about is [string step, ..]: PlayPath(step); break;
            case RackAudioEventType.PowerupOrbLanded: Play(settings.powerupOrbLanded); break;
            case RackAudioEventType.BarrelBarrelSwap: Play(settings.gobstopper2xSwap); break;
        }
    }

    private static void PlayPath(string step)
    {
        if (step == "pathEndClose") Stop(settings.pathStartMove);
        Play(step switch
        {
            "pathRemoved" => settings.pathRemoved,
            "pathEndOpen" => settings.pathEndOpen,
            "pathEndClose" => settings.pathEndClose,
            "pathStartMove" => settings.pathStartMove,
            "pathReached" => settings.pathReached,
            _ => "",
        });
    }

    private static string NameOf(int foodIndex, RackPiece? piece) =>
        FruitMan.Instance.OrNull()?.GetFruitName(foodIndex) is { Length: > 0 } name ? name : piece?.CustomGraphicTemplate is { } look ? Short(look.Name) : "";

    private static string Short(string name) => name.StartsWith(PiecePrefix, StringComparison.Ordinal) ? name[PiecePrefix.Length..] : name;
}
