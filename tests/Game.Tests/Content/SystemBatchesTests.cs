using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Glenmark.DLC;
using Stage;
using Stage.Tests;
using Xunit;
using static TestContent;

/// <summary>Which files each system asks for, and when. Nothing of the game runs but what the system looks at.</summary>
public class SystemBatchesTests : StageTest
{
    private readonly Component _host;

    public SystemBatchesTests() => _host = new SceneObject("Host").Add<Panel>(); // once the stage is empty

    [Fact]
    public void GlobalDataAreWantedAtBootAndWhenTheyChange()
    {
        var system = new GlobalDataDLCSystem();
        var config = Config(Manifest("ProtoDB: a.protodb", "Baseline: base.bundle > Shared", "Shared: shared.txt", "Region001: r.protodb"));
        Assert.Equal("GlobalDataDLCSystemTier0: a.protodb base.bundle shared.txt", Describe(system.CreateTier0Batch(config)));
        Assert.Equal("none", Describe(system.CreateTier1Batch(config, false)));
        Assert.Equal("GlobalDataDLCSystemTier1: a.protodb base.bundle shared.txt", Describe(system.CreateTier1Batch(config, true)));
        Assert.Equal("GlobalDataDLCSystemTier0:", Describe(system.CreateTier0Batch(Config(Manifest("levels: p.zip")))));
    }

    [Theory]
    [InlineData("Baseline {\"requiredUpdate\":true}", ManifestSufficiency.NewManifestSufficient, "")]
    [InlineData("Baseline {\"requiredUpdate\":false}", ManifestSufficiency.ManifestSufficient, "UpdateNotRequired")]
    [InlineData("Baseline {\"other\":1}", ManifestSufficiency.ManifestSufficient, "NoRequiredUpdateMeta")]
    [InlineData("Baseline", ManifestSufficiency.ManifestSufficient, "NoMetaData")]
    [InlineData(null, ManifestSufficiency.ManifestSufficient, "NullManifest")]
    public void OnlyANewManifestThatSaysSoIsTakenAtOnce(string? baseline, ManifestSufficiency expected, string reason)
    {
        var answer = new GlobalDataDLCSystem().CheckManifestSufficiency(null, baseline == null ? null : Manifest(baseline), out _, out var why);
        Assert.Equal((expected, reason), (answer, why));
    }

    [Fact]
    public void ARegionComesWithTheLevelInIt()
    {
        var system = new RegionDLCSystem(_host);
        var manifest = Manifest(
            "Region000 {\"levels\":\"1-20\"}: base.bundle base.protodb > Extra", "Region001 {\"levels\":\"21-40\"}: far.bundle > Extra",
            "Region002 {\"levels\":\"soon\"}: never.bundle", "Extra: extra.txt");
        var config = Config(manifest, "base.protodb", "extra.txt");
        Assert.Equal("Tier0RegionBatch: base.protodb", Describe(system.CreateTier0Batch(config)));
        Assert.Equal(
            "GameStateRegionDLCSystem: base.bundle base.protodb far.bundle extra.txt",
            Describe(system.CreateBatchForGameState(config, Level(25), false)));
        Assert.Equal("GameStateRegionDLCSystem: base.bundle base.protodb extra.txt", Describe(system.CreateBatchForGameState(config, Level(20), false)));
        Assert.Equal("none", Describe(system.CreateBatchForGameState(config, Level(20005), false))); // the end of content has no region
        foreach (var (level, expected) in new[] { (0, 0), (40, 0), (41, 2), (9100, 0), (70500, 0) })
            Assert.Equal((ManifestSufficiency)expected, system.CheckManifestSufficiencyForGameState(manifest, null, Level(level)));
        Assert.Equal(ManifestSufficiency.NewManifestSufficient, system.CheckManifestSufficiencyForGameState(null, manifest, Level(40)));
    }

    [Fact]
    public void AZoneComesWithItsRoom()
    {
        var system = new ZoneDLCSystem(_host);
        var config = Config(
            Manifest(
                "R000S000 {\"zoneSocketId\":\"socketZone_01\"}: hall.bundle hall.protodb > Chairs",
                "Chairs: chairs.bundle chairs.protodb",
                "R001S001 {\"zoneSocketId\":\"socketZone_01\"}: second.bundle",
                "RoomManager: rooms.bundle", "Elsewhere {\"zoneSocketId\":\"socketZone_09\"}: e.bundle"));
        Assert.Equal("Tier0ZoneBatch: hall.protodb chairs.protodb", Describe(system.CreateTier0Batch(config)));
        Assert.Equal("Tier1ZoneDLCSystem: hall.bundle chairs.bundle rooms.bundle", Describe(system.CreateTier1Batch(config, false)));
        Assert.Equal("none", Describe(system.CreateBatchForGameState(config, Level(3), true)));
        Assert.Equal("GameStateZoneDLCSystem: rooms.bundle", Describe(system.CreateBatchForGameState(config, Zone("socketZone_09"), false)));
        Assert.Equal(ManifestSufficiency.ManifestSufficient, system.CheckManifestSufficiencyForGameState(config.Manifest, null, Zone("socketZone_09")));
        Assert.Equal(ManifestSufficiency.NeitherSufficient, system.CheckManifestSufficiencyForGameState(config.Manifest, null, Zone("SocketZone_01")));
    }

    [Fact]
    public void NobodyWaitsForPostersAndBillboards()
    {
        var config = Config(Manifest("Crossroads: here.bundle away.bundle"), "here.bundle");
        var system = new CrossroadsDLCSystem(_host);
        Assert.Equal("Tier1CrossroadsDLCSystem: here.bundle", Describe(system.CreateTier1Batch(config, false)));
        Put(config.PersistentDataFileSystem, config.Manifest!.Groups![0].Files![1]);
        // What comes meanwhile is for the next start.
        Assert.Equal("GameStateCrossroadsDLCSystem: here.bundle", Describe(system.CreateBatchForGameState(config, null, false)));
        Assert.Equal("CrossroadsNewManifest: here.bundle away.bundle", Describe(system.CreateBatchForNewManifest(config)));
        Assert.Equal("Tier1TravelPostersDLCSystem:", Describe(new TravelPostersDLCSystem(_host).CreateTier1Batch(config, false)));
    }

    [Fact]
    public void ABackgroundBatchIsMadeOnceForAManifest()
    {
        var system = new ZoneDLCSystem(_host);
        var config = Config(Manifest("R000S000: hall.bundle"));
        var batch = system.CreateBatchForBackgroundFetch(config)!;
        Assert.Same(batch, system.CreateBatchForBackgroundFetch(config));
        batch.Entries[0].State = BatchEntryState.FailedToFetch;
        batch.MarkComplete();
        Tick(2);
        var second = system.CreateBatchForBackgroundFetch(config)!;
        Assert.NotSame(batch, second); // after a failure it is tried again
        second.Entries[0].State = BatchEntryState.Present;
        second.MarkComplete();
        Tick(2);
        Assert.Same(second, system.CreateBatchForBackgroundFetch(config));
        Assert.NotSame(second, system.CreateBatchForBackgroundFetch(Config(Manifest("R000S000: other.bundle"))));
    }

    [Fact]
    public void AFeatureComesWholeWhenItOpens()
    {
        var config = Config(
            Manifest("starsink: a.bundle b.txt", "starsink_tier0: x/starsink_data.bundle y.bundle z.protodb"), "x/starsink_data.bundle", "y.bundle",
            "z.protodb", "b.txt");
        var system = new StarSinkDLCSystem(_host);
        Assert.Equal("star_sink_feature_Tier0_Batch: x/starsink_data.bundle z.protodb", Describe(system.CreateTier0Batch(config)));
        Assert.Equal("star_sink_feature_Tier1_Batch: b.txt", Describe(system.CreateTier1Batch(config, false)));
        Assert.Equal("none", Describe(system.CreateBatchForGameState(config, Level(1), false)));
        Assert.Equal(
            "star_sink_feature_GameState_Batch: a.bundle b.txt",
            Describe(system.CreateBatchForGameState(config, DlcGameStateFactory.BuildStarSinkDlcGameState(), false)));
        Assert.Equal(
            ManifestSufficiency.NeitherSufficient, new EOCDLCSystem(_host).CheckManifestSufficiency(config.Manifest, null, out var reason, out var newReason));
        Assert.Equal(("Missing AssetGroup eoc", "NullManifest"), (reason, newReason));
    }

    /// <summary>Nobody waits for stickers: they are taken once, when the background has brought all of them.</summary>
    [Fact]
    public void StickersAreTakenWhenAllAreHere()
    {
        var config = Config(Manifest("Stickers: a.txt b.txt"));
        var system = new StickersDLCSystem(_host);
        Assert.Equal("none", Describe(system.CreateBatchForGameState(config, null, false)));
        var fetched = system.CreateBatchForBackgroundFetch(config)!;
        foreach (var entry in fetched.Entries) entry.State = BatchEntryState.Present;
        fetched.MarkComplete();
        Tick(2);
        Assert.Equal("Stickers_GameState_Batch: a.txt b.txt", Describe(system.CreateBatchForGameState(config, null, false)));
        Assert.Equal("none", Describe(system.CreateBatchForGameState(config, null, false)));
    }

    [Fact]
    public void ThingsOfACollectionComeOneByOne()
    {
        var config = Config(Manifest("painting_items: sun.bundle sunset.bundle moon.bundle note.bytes", "golden_ticket_le_items: lamp.bundle"));
        var system = new PaintingItemDLCSystem(_host);
        Assert.Equal("PaintingItems_GameState_Batch: sun.bundle", Describe(system.CreateBatchForGameState(config, Paintings("sun"), false)));
        Assert.Equal("none", Describe(system.CreateBatchForGameState(config, Paintings(), false)));
        foreach (var (item, expected) in new[] { ("sun", 0), ("su", 0), ("Sun", 2), ("stars", 2) })
            Assert.Equal((ManifestSufficiency)expected, system.CheckManifestSufficiencyForGameState(config.Manifest, null, Paintings(item)));
        List<string> asked = ["lamp"];
        new GoldenTicketLEItemDLCSystem(_host).CreateBatchForGameState(config, new(new() { LEItems = asked }), false);
        Assert.Equal(["lamp"], asked);
        Assert.Equal(
            ManifestSufficiency.NeitherSufficient, new OB_MaintenanceDLCSystem(_host).CheckManifestSufficiency(config.Manifest, null, out var reason, out _));
        Assert.Equal("MissingGroup ob_maintenance", reason);
    }

    [Theory]
    [InlineData("Squads {\"version\":\"1\"}: a.bundle#1", "Squads {\"version\":\"1\"}: a.bundle#2", 0)] // contents aren't compared
    [InlineData("Squads {\"version\":\"1\"}: a.bundle", "Squads {\"version\":\"2\"}: a.bundle", 1)]
    [InlineData("Squads: a.bundle", "Squads: b.bundle", 1)]
    [InlineData("Squads: a.bundle", "Squads: a.bundle b.bundle", 1)]
    [InlineData("Squads: a.bundle", "Other: b.bundle", 0)]
    public void SquadsTakeANewManifestWhenTheirGroupHasChanged(string old, string newer, int expected)
    {
        var system = new SquadsDLCSystem(_host);
        var asks = new DlcGameState(new() { Squads = true });
        Assert.Equal((ManifestSufficiency)expected, system.CheckManifestSufficiencyForGameState(Manifest(old), Manifest(newer), asks));
        Assert.Equal(ManifestSufficiency.ManifestSufficient, system.CheckManifestSufficiencyForGameState(Manifest(old), Manifest(newer), Level(1)));
    }

    private static DlcGameState Level(int level) => new(new() { Level = level });

    private static DlcGameState Zone(string zone) => new(new() { Zone = zone });

    private static DlcGameState Paintings(params List<string> items) => new(new() { PaintingItems = items });
}
