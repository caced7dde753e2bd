using System.Collections;
using MarzelMatch.DLC.GameDLCSystems;

namespace MarzelMatch.DLC;

/// <summary>Brings the coordinator up, with all its systems.</summary>
public abstract partial class DLCCoordinatorBase
{
    /// <summary>Ends when the game has what it needs to start. Whoever comes second finds all done.</summary>
    /// <exception cref="IOException">Names what is missing or can't be read.</exception>
    public static IEnumerator Startup(LoadingScreenController? loadingScreen = null, BuildInfo? buildInfo = null)
    {
        yield return null;
        if (Instance.Exists()) yield break;
        JXAssetManager.LoadedBundles[BuiltInAssets.All.Name] = new LoadedBundle(BuiltInAssets.All, "");
        foreach (var part in (string[])["packs", "pictures", "sounds", "texts"])
            if (!Directory.Exists(ContentFolder.At(part)))
                throw new DirectoryNotFoundException($"The game's {part} are missing: there is no folder {ContentFolder.At(part)}. Install the game again.");
        CountBoot("start");
        JXGlobals.LogBootTimeTaken("DLC Register Start");
        var coordinator = new SceneObject("DLCSystemCoordinator").Add<DLCSystemCoordinator>();
        ConnectionSentry.Initialize(coordinator);
        coordinator.Initialize(buildInfo?.DlcS3URL ?? "");
        coordinator.buildInfo = buildInfo;
        foreach (var system in SystemsOf(coordinator)) coordinator.RegisterDLCSystem(system);
        JXGlobals.Register(coordinator.Object);
        JXGlobals.LogBootTimeTaken("DLC Register End");

        void ShowProgress(object? sender, TransferProgressEventArgs update)
        {
            var progress = update.Progress;
            if (progress.ExpectedBytes < 1 || !loadingScreen.Exists()) return;
            var share = (float)progress.ReceivedBytes / progress.ExpectedBytes;
            loadingScreen.UpdateProgress("FetchingContentProgress", share, ["percent", (int)(share * 100)]);
        }

        coordinator.DownloadProgressUpdated += ShowProgress;
        JXGlobals.LogBootTimeTaken("DLC BootStrap Start");
        yield return coordinator.Bootstrap(loadingScreen);
        JXGlobals.LogBootTimeTaken("DLC BootStrap End");
        coordinator.DownloadProgressUpdated -= ShowProgress;
        CountBoot("finish");
    }

    /// <summary>In this order they are asked, and load.</summary>
    private static GameDLCSystem[] SystemsOf(Component host) =>
    [
        new GlobalDataDLCSystem(), new LevelDLCSystem(host), new LevelMusicDLCSystem(host), new ZoneDLCSystem(host), new RegionDLCSystem(host),
        new StreakEventDLCSystem(host), new GatherEventDLCSystem(host), new StarMiniEventDLCSystem(host), new GamepieceMiniEventDLCSystem(host),
        new GoldenTicketDLCSystem(host), new GoldenTicketLEItemDLCSystem(host), new LocalizationDLCSystem(host), new EOCDLCSystem(host),
        new TravelPostersDLCSystem(host), new CrossroadsDLCSystem(host), new DailyLevelDLCSystem(host), new EmojiTapDLCSystem(host),
        new StickersDLCSystem(host), new AdventureEventDLCSystem(host), new LeaguesDLCSystem(host), new CandyShopDLCSystem(host),
        new FudgeFrenzyDLCSystem(host), new EOCDLCBoxesSystem(host), new CommunityEventDLCSystem(host), new BattlePassDLCSystem(host),
        new TrackingEventDLCSystem_W2E(host), new TrackingEventDLCSystem_Instance01(host), new TrackingEventDLCSystem_Instance02(host),
        new OB_MaintenanceDLCSystem(host), new DailyBonusV3DLCSystem(host), new CollectionsDLCSystem(host), new PaintingItemDLCSystem(host),
        new BattlePassThemesDLCSystem(host), new PowerUpDiscountDLCSystem(host), new DiscountEventDLCSystem(host), new SpinTheWheelDLCSystem(host),
        new SquadsDLCSystem(host), new ZuzuvevedezUrizivDLCSystem(host), new ChocolateBoxCollectionsDLCSystem(host), new SalesRevampThemesDLCSystem(host),
        new RorevUverDLCSystem(host), new TestYourLuckDLCSystem(host), new StarSinkDLCSystem(host),
    ];

    private static void CountBoot(string phylum) => StatManager.TrackCount("performance", "plump_jelly_beans", phylum, JXPlugin.GetModel(), Machine.SystemName,
        JXPlugin.GetBundleVersion(), (int)(JXDateTime.Now - JXGlobals.GetStartTime()).TotalMilliseconds);
}
