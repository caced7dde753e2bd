/// <summary>
/// Which sound belongs to which moment of the game. The names are those of the sound data; one that they don't have stays silent. What isn't
/// told here for a certain thing sounds like the rest of its kind.
/// </summary>
public sealed class GameAudioSettings
{
    private static GameAudioSettings? instance;

    // How the mixer is set, and how long it takes to get there

    public float snapshotTransitionTime = 1;
    public string defaultSnapshotName = "Normal";
    public string mapViewSnapshotName = "Map View";

    // Screens

    public string dialogSlideIn = "sndUISidebarIn";
    public string dialogSlideOut = "sndUISidebarOut";
    public string dialogAlert = "sndUIAlert";
    public string buttonClick = "ButtonClick";
    public string buttonBackClick = "ButtonBackClick";
    public string timerCounting = "TimerCounting";
    public string crownBuy = "sndCrownBuy";
    public string levelLoadToasterOpen = "Toaster_VS";
    public string sugarMachineCarouselWhoosh = "ToasterCarouselWhoosh";
    public string factoryAmbientSound = "amb_factory";
    public string landingPageSpecialEvent = "";
    public string defaultConversationLoop = "MarzelConversation";
    public string defaultConversationEnd = "MarzelConversation";

    // The board

    public string rackItemDeselected = "RackItemDeSelected";
    public string rackItemValidMove = "RackItemMoveBySwap";
    public string rackItemInvalidMove = "FailedSwap";
    public string rackItemPop = "Pop";
    public string rackScrolling = "RackScrolling";
    public string rackScrollStageComplete = "RackScrollStageComplete";
    public string rackTransitionOut = "RackWhooshExit";
    public string rackSpreadUpdated = "RackSpreadUpdated";
    public string lumaraModeStarted = "LumaraMode";
    public string legendMeterFull = "LegendMeter_Full";
    public string conveyorMove = "RackConveyorBelt";
    public string cameraShake = "CameraShake";
    public string potDamageSmall = "CrownPotDamage";
    public string potDamageBreak = "CrownPotTriggered";
    public string pathRemoved = "OnPathTileRemoved";
    public string pathEndOpen = "OnPathPieceEndOpen";
    public string pathEndClose = "OnPathPieceEndClose";
    public string pathStartMove = "OnPathPieceStartMove";
    public string pathReached = "OnPathPieceReached";
    public string ropeConsumed = "CrownPotTriggered";
    public string ropeLevelChanged = "CrownPotTriggered";
    public string ropeBounced = "CrownPotTriggered";
    public string powerupOrbLanded = "RackOrbLanded";
    public string defaultRackItemFlyStart = "FlyStart";
    public string defaultRackItemFlyEnd = "FlyEnd";
    public string defaultRackItemDrop = "DropItem_FlyStart";

    // Tools

    public string powerupPurchased = "PowerupPurchased";
    public string powerupUnlocked = "PowerupUnlocked";

    // The end of a level, and its beginning

    public string preGameStinger = "PreGameStinger";
    public string levelWin = "LevelWin";
    public string levelLose = "LevelLose";
    public string postLevelLose = "PostFailWind";
    public string postLevelWin = "PostWinIdle";
    public string levelUnlocked = "OnLevelUnlocked";
    public string shuffleImpactText = "vo_Shuffle";
    public string shuffleRack = "RackShuffled";
    public string desperateBuy = "DesperateBuy";

    // Special pieces

    public string splitterChainRollover = "SplitterChainRollover";
    public string splitterCreated = "SplitterCreate";
    public string missileSplitterSpawn = "MissileSplitterSpawn";
    public string splitterFlySpawn = "SplitterFlySpawn";
    public string splitterTrigger = "SplitterTrigger";
    public string seekerFly = "SeekerFly";
    public string seekerLand = "SeekerLand";
    public string plumpFruit = "Plump_Fruit";
    public string missileLand = "OnMissileLand";
    public string missileLaunched = "OnMissileLaunched";
    public string rocketLaunched = "RocketLaunch";
    public string rocketLanded = "RocketLand";
    public string rocketLaunchedHero = "RocketLaunchHero";
    public string rocketLandedHero = "RocketLandHero";
    public string prizedFruitCreated = "PrizedFruitCreated";
    public string prizedFruitDragStandard = "DraggedOnPFStandard";
    public string prizedFruitDragLarge = "DraggedOnPFLarge";
    public string prizedFruitPopped = "PrizedFruitPopped";
    public string prizedFruitPoppedHero = "HeroPrizedFruitPopped";
    public string prizedFruitPoppedFinal = "PrizedFruitPoppedFinal";
    public string paintPieceCreated = "PaintPieceCreated";
    public string paintPiecePopped = "PaintPiecePopped";
    public string squareMatched = "SquareMatched";
    public string barrelCreated = "BarrelCreated";
    public string barrelTriggered = "barrelTriggered";
    public string superCombined = "SuperCombined";
    public string pumpkinBombCreated = "PumpkinBombCreated";
    public string lumaraBombCreated = "LumaraBombCreated";
    public string gobstopper2xSwap = "RackGobstopperSwap";
    public string draggerCreated = "DraggerCreated";

    // What lies on the board

    public string fruitRackDrop = "FruitRackDrop";
    public string dropPieceCreated = "DropPieceCreated";
    public string frostBroken = "FrostBreak";
    public string rockDestroyed = "RockDestroyed";

    // Rooms

    public string starAnim = "OnStarAnim";
    public string grassRevealSparkles = "OnGrassRevealSparkles";
    public string starClickLit = "ClickLitStar";
    public string starClickUnlit = "ClickUnlitStar";
    public string premiumItemPlaced = "PremiumSpotSpawn";
    public string premiumSocketSelected = "PremiumSpotSpawn";
    public string lockedSocketSelected = "Soda_Fizz";
    public string socketSelected = "BottleCapFlyEnd";

    // Neighbours

    public string leaderboardSendLife = "LeaderboardSendLife";
    public string tileCaptured = "TileCaptured";
    public string tileCapturedDesperateBuy = "TileCaptured_DB";
    public string turnStartedYours = "YourTurn_VS";
    public string turnStartedTheirs = "TheirTurn_VS";
    public string collectionsReelFlyTo = "CollectionsReelFly";
    public string collectionsReelLanding = "CollectionsReelLanding";

    // Music

    public string bonusModeMusic = "OnFire";
    public string dragModeMusic = "AllDragTune";
    public string gameMusic = "GameMusic";
    public string heroModeMusic = "HeroModeMusic";
    public string defaultMapMusic = "MapMusic";
    public string splashMusic = "SplashMusic";
    public string waitingMusic = "WaitingMusic";

    // Goals

    public string rocksEndCondition = "RockDestroyed";
    public string mudEndCondition = "OnMudPopped";
    public string miningEndCondition = "OnGummyPopped";
    public string factoryRevealIconTap = "ClickTheM";

    // Rewards

    public string starPop = "sfx_star_pop_01";
    public string starFly = "sfx_star_fly_01";
    public string coinPop = "sfx_coin_pop_01";
    public string coinFly = "sfx_coin_fly_01";
    public string sugarPop = "sfx_sugar_pop_01";
    public string sugarFly = "sfx_sugar_fly_01";
    public string coinRollupLoop = "RollupCoinsLoop";
    public string coinRollupEnd = "RollupCoinsEnd";
    public string bonusCoinRollupLoop = "RollupBonusCoinsLoop";
    public string bonusCoinRollupEnd = "RollupBonusCoinsEnd";
    public string sugarRollupLoop = "RollupSugarLoop";
    public string sugarRollupEnd = "RollupSugarEnd";
    public string postLevelRollupLoop = "RollupPostLevelLoop";
    public string postLevelRollupEnd = "RollupPostLevelEnd";

    /// <summary>So often needed that they are kept ready.</summary>
    public string[] CachedGameSounds =
    [
        "FlyStart", "FlyEnd", "FrostBreak", "PrizedFruitCreated", "PaintPiecePopped", "PaintPieceCreated", "SplitterTrigger", "FruitLaunch",
        "FruitLand", "RackItemDeSelected", "RackItemMoveBySwap", "CascadeChain1", "CascadeChain2", "CascadeChain3", "SplitterCreateOnSwap",
        "SeekerFly", "Pop", "OnMudPopped", "FruitRackDrop", "RollupCoinsLoop", "RollupCoinsEnd", "RollupBonusCoinsLoop", "RollupBonusCoinsEnd",
        "RollupSugarLoop", "RollupSugarEnd", "RollupPostLevelLoop", "RollupPostLevelEnd",
    ];

    // By the name of a fruit, a character, a region, ...

    public Dictionary<string, string> rackItemFlyStartSounds = [];
    public Dictionary<string, string> rackItemFlyEndSounds = [];
    public Dictionary<string, string> rackItemDropSounds = [];
    public Dictionary<string, string> rackItemShrinkSounds = new(StringComparer.OrdinalIgnoreCase);
    public Dictionary<string, string> powerupUsedSounds = [];
    public Dictionary<string, string> zoneMusicSounds = [];
    public Dictionary<string, string> factoryRevealTapSounds = [];
    public Dictionary<string, string> mapMusicSounds = [];
    public Dictionary<string, string> conversationLoopingSounds = [];
    public Dictionary<string, string> conversationEndSounds = [];

    /// <summary>By the number of moves that are left.</summary>
    public Dictionary<string, string> movesCounterSounds = new() { ["5"] = "FiveMoves" };

    public Dictionary<string, string> streakBoostLandedSounds = [];

    /// <summary>Regions don't change the music.</summary>
    public bool ZoneMusicDisabled { get; set; }

    public static GameAudioSettings GetSettings() => instance ??= new GameAudioSettings();
}
