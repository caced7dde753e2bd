/// <summary>What is heard when. The table says it for every event; those whose sound depends on more have a method below.</summary>
public static partial class GameSounds
{
    private static (Type Hub, string Event, Delegate Rule)[]? _rules;

    private static (Type Hub, string Event, Delegate Rule)[] Rules => _rules ??=
    [
        (typeof(JXDialog), nameof(JXDialog.DialogOpening), (SceneObject dialog, bool slides) => Play(slides ? settings.dialogSlideIn : settings.dialogAlert)),
        (typeof(JXDialog), nameof(JXDialog.DialogClosing), (SceneObject dialog, bool slides) => Play(slides ? settings.dialogSlideOut : "")),
        (typeof(JXEngineNotifications), nameof(JXEngineNotifications.GameWillLoad), () => HandleGamePause(false)),
        (typeof(JXEngineNotifications), nameof(JXEngineNotifications.GameDidLoad), OnGameDidLoad),
        (typeof(JXEngineNotifications), nameof(JXEngineNotifications.ResourceChanged), OnResourceChanged),
        (typeof(JXEngineNotifications), nameof(JXEngineNotifications.LevelTransition), OnLevelTransition),
        (typeof(JXSoundManager), nameof(JXSoundManager.OnCacheAudioTriggered), PreCacheGameSounds),

        // Places
        (typeof(GameNotifications), nameof(GameNotifications.StartMainMenuState), OnStartMainMenuState),
        (typeof(GameNotifications), nameof(GameNotifications.StartRoomState), OnStartRoomState),
        (typeof(GameNotifications), nameof(GameNotifications.LeaveRoomState), OnLeaveRoomState),
        (typeof(GameNotifications), nameof(GameNotifications.LandingPageLoaded), OnLandingPageLoaded),
        (typeof(GameNotifications), nameof(GameNotifications.LoadingTransitionOpening), OnLoadingTransitionOpening),
        (typeof(GameNotifications), nameof(GameNotifications.LoadingTransitionClosed), (LoadingTransitionController.TransitionStage stage) => Mute(true, ProtoSoundGroup.fx)),
        (typeof(GameNotifications), nameof(GameNotifications.LoadingTransitionOpened), OnLoadingTransitionOpened),
        (typeof(GameNotifications), nameof(GameNotifications.OnCameraZoneChanged), (string zone) => PlayZoneMusic(zone)),
        (typeof(GameNotifications), nameof(GameNotifications.OnMapScreenOpened), () => ChangeMixer(settings.mapViewSnapshotName)),
        (typeof(GameNotifications), nameof(GameNotifications.OnMapScreenClosed), () => ChangeMixer(settings.defaultSnapshotName)),
        (typeof(GameNotifications), nameof(GameNotifications.OnSocketStarTapped), (bool owned) => Play(owned ? settings.starClickLit : settings.starClickUnlit)),
        (typeof(SocketDialog), nameof(SocketDialog.SocketCardSelected), SocketUIItemSelected),
        (typeof(SocketManager), nameof(SocketManager.OnDecoPurchased), (string item, string socket) => Play(settings.premiumItemPlaced)),

        // The way of a level
        (typeof(GameNotifications), nameof(GameNotifications.PreGameStinger), () => Play(settings.preGameStinger)),
        (typeof(RackNotifications), nameof(RackNotifications.LevelLoadToasterOpened), (bool versus) => Play(versus ? settings.levelLoadToasterOpen : "")),
        (typeof(RackNotifications), nameof(RackNotifications.StartLevel), () => StartPlayingGameMusic()),
        (typeof(RackNotifications), nameof(RackNotifications.RestartLevel), StopPlayingGameMusic),
        (typeof(RackNotifications), nameof(RackNotifications.StartHeroMode), OnStartHeroMode),
        (typeof(RackNotifications), nameof(RackNotifications.RackWin), () => Play(settings.levelWin)),
        (typeof(RackNotifications), nameof(RackNotifications.RackLose), OnRackLose),
        (typeof(RackNotifications), nameof(RackNotifications.MovesUpdated), OnMovesUpdated),
        (typeof(RackNotifications), nameof(RackNotifications.StreakBoostLanded), (int index) => PlayCount(settings.streakBoostLandedSounds, index)),
        (typeof(RackNotifications), nameof(RackNotifications.TurnStarted), OnTurnStarted),
        (typeof(GameNotifications), nameof(GameNotifications.BonusModeStarted), () => Play(settings.bonusModeMusic)),
        (typeof(GameNotifications), nameof(GameNotifications.BonusModeEnded), () => StartPlayingGameMusic()),
        (typeof(GameNotifications), nameof(GameNotifications.LumaraModeStarted), () => Play(settings.lumaraModeStarted)),
        (typeof(GameNotifications), nameof(GameNotifications.LegendMeterFull), () => Play(GameSession.Rack.OrNull() is { WinLose.IsOver: true } ? "" : settings.legendMeterFull)),

        // The finger
        (typeof(RackNotifications), nameof(RackNotifications.PathLengthChanged), OnPathLengthChanged),
        (typeof(RackNotifications), nameof(RackNotifications.RackItemDeSelected), OnRackItemDeSelected),
        (typeof(RackNotifications), nameof(RackNotifications.RackItemMoved), (RackPiece piece, bool isValid) => PlayMove(isValid)),

        // Pieces
        (typeof(RackNotifications), nameof(RackNotifications.ChangeAnim), (string handle, string animation, bool runs, float delay) => Play(runs ? handle + animation : "")),
        (typeof(RackNotifications), nameof(RackNotifications.RackItemPop), (int collapses, bool bySplitter) => Play(collapses < 1 && !bySplitter ? settings.rackItemPop : "")),
        (typeof(RackNotifications), nameof(RackNotifications.RackItemFly), OnRackItemFly),
        (typeof(RackNotifications), nameof(RackNotifications.FruitFlyFinished), OnFruitFlyFinished),
        (typeof(RackNotifications), nameof(RackNotifications.RackItemDrop), OnRackItemDrop),
        (typeof(RackNotifications), nameof(RackNotifications.FruitRackDrop), (Fruit fruit) => PlayOnce(GetCascadeSequenceSoundId(settings.fruitRackDrop))),
        (typeof(RackNotifications), nameof(RackNotifications.DropPieceCreated), () => Play(settings.dropPieceCreated)),
        (typeof(RackNotifications), nameof(RackNotifications.FruitPlumped), (RackPiece piece) => Play(settings.plumpFruit)),
        (typeof(RackNotifications), nameof(RackNotifications.RackShuffled), () => Play(settings.shuffleRack)),
        (typeof(RackNotifications), nameof(RackNotifications.DraggerCreated), (RackPieceDragger dragger) => PlayOnce(settings.draggerCreated)),

        // Special pieces
        (typeof(RackNotifications), nameof(RackNotifications.MissileSplitterSpawn), () => PlayCascadeSound(settings.missileSplitterSpawn)),
        (typeof(RackNotifications), nameof(RackNotifications.SplitterFlySpawn), () => PlayCascadeSound(settings.splitterFlySpawn)),
        (typeof(RackNotifications), nameof(RackNotifications.SplitterTrigger), () => PlayCascadeSound(settings.splitterTrigger)),
        (typeof(RackNotifications), nameof(RackNotifications.SplitterCreated), () => PlayCascadeSound(settings.splitterCreated)),
        (typeof(RackNotifications), nameof(RackNotifications.SeekerFly), () => PlayCascadeSound(settings.seekerFly)),
        (typeof(RackNotifications), nameof(RackNotifications.SeekerLand), () => PlayCascadeSound(settings.seekerLand)),
        (typeof(RackNotifications), nameof(RackNotifications.MissileExplosion), () => PlayCascadeSound(settings.missileLand)),
        (typeof(RackNotifications), nameof(RackNotifications.MissileLaunched), () => PlayCascadeSound(settings.missileLaunched)),
        (typeof(RackNotifications), nameof(RackNotifications.RocketLaunched), () => PlayCascadeSound(settings.rocketLaunched)),
        (typeof(RackNotifications), nameof(RackNotifications.RocketLanded), () => PlayCascadeSound(settings.rocketLanded)),
        (typeof(RackNotifications), nameof(RackNotifications.HeroModeRocketLaunched), () => Play(settings.rocketLaunchedHero)),
        (typeof(RackNotifications), nameof(RackNotifications.HeroModeRocketLanded), () => Play(settings.rocketLandedHero)),
        (typeof(RackNotifications), nameof(RackNotifications.PrizedFruitCreated), () => PlayCascadeSound(settings.prizedFruitCreated)),
        (typeof(RackNotifications), nameof(RackNotifications.PrizedFruitPopped), OnPrizedFruitPopped),
        (typeof(RackNotifications), nameof(RackNotifications.DraggedOnPrizedFruit), (int size) => Play(size > 3 ? settings.prizedFruitDragLarge : settings.prizedFruitDragStandard)),
        (typeof(RackNotifications), nameof(RackNotifications.PaintPieceCreated), () => PlayCascadeSound(settings.paintPieceCreated)),
        (typeof(RackNotifications), nameof(RackNotifications.SquareMatched), () => PlayCascadeSound(settings.squareMatched)),
        (typeof(RackNotifications), nameof(RackNotifications.BarrelCreatedFromMatch), () => PlayCascadeSound(settings.barrelCreated)),
        (typeof(RackNotifications), nameof(RackNotifications.BarrelTriggered), () => PlayCascadeSound(settings.barrelTriggered)),
        (typeof(RackNotifications), nameof(RackNotifications.SuperCombined), () => Play(settings.superCombined)),
        (typeof(RackNotifications), nameof(RackNotifications.PumpkinBombCreated), () => PlayCascadeSound(settings.pumpkinBombCreated)),
        (typeof(RackNotifications), nameof(RackNotifications.LumaraBombCreated), () => PlayCascadeSound(settings.lumaraBombCreated)),

        // What lies on the board
        (typeof(RackNotifications), nameof(RackNotifications.RopeLevelChanged), (int level) => Play(level < 1 ? settings.ropeConsumed : settings.ropeLevelChanged)),
        (typeof(RackNotifications), nameof(RackNotifications.RopeBounced), () => Play(settings.ropeBounced)),
        (typeof(RackNotifications), nameof(RackNotifications.EndConditionChanged), OnEndConditionChanged),
        (typeof(RackNotifications), nameof(RackNotifications.FrostBroken), () => PlayCascadeSound(settings.frostBroken)),
        (typeof(RackNotifications), nameof(RackNotifications.RockDestroyed), () => PlayCascadeSound(settings.rockDestroyed)),
        (typeof(RackNotifications), nameof(RackNotifications.SpreadUpdated), () => Play(settings.rackSpreadUpdated)),
        (typeof(RackNotifications), nameof(RackNotifications.GrassRevealSparkles), () => Play(settings.grassRevealSparkles)),
        (typeof(RackNotifications), nameof(RackNotifications.TileCaptured),
            (RackTile.Owner owner, Vector2 coord, bool isBought) => Play(isBought ? settings.tileCapturedDesperateBuy : settings.tileCaptured)),
        (typeof(RackNotifications), nameof(RackNotifications.ScrollingStarted), () => Play(settings.rackScrolling)),
        (typeof(RackNotifications), nameof(RackNotifications.PanelChanged), () => Play(settings.rackScrollStageComplete)),
        (typeof(RackNotifications), nameof(RackNotifications.AdvancedAudio), OnAdvancedAudio),
        (typeof(RackNotifications), nameof(RackNotifications.OnRackAudio), OnRackAudio),

        // Screens
        (typeof(UIGameNotifications), nameof(UIGameNotifications.UIBackButtonPress), () => Play(settings.buttonBackClick)),
        (typeof(GameNotifications), nameof(GameNotifications.DesperateBuyDialogOpenedEvent), (DesperateBuyPackage package) => Play(settings.desperateBuy)),
        (typeof(UIGameNotifications), nameof(UIGameNotifications.PostLevelWinDialogOpenFinishedEvent), () => Play(settings.postLevelWin)),
        (typeof(UIGameNotifications), nameof(UIGameNotifications.PowerupUnlockedDialogOpened), () => Play(settings.powerupUnlocked)),
        (typeof(GameNotifications), nameof(GameNotifications.PowerupPurchased), () => Play(settings.powerupPurchased)),
        (typeof(GameNotifications), nameof(GameNotifications.PowerupUsed), (string id) => PlayFrom(settings.powerupUsedSounds, id)),
        (typeof(GameNotifications), nameof(GameNotifications.StarAnimated), () => Play(settings.starAnim)),
        (typeof(GameNotifications), nameof(GameNotifications.LeaderboardSendLife), (string? player, bool isHeard) => Play(isHeard ? settings.leaderboardSendLife : "")),
    ];
}
