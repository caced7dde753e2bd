using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Glenmark.DLC;
using Stage;
using Stage.Tests;
using Xunit;
using static TestContent;

/// <summary>Live events and their content. The kind of these tests stands in for all: they differ in names only.</summary>
public class EventContentTests : StageTest
{
    private readonly StreakContent _system;
    private readonly DlcFrameworkConfig _config = Config(Manifest(
        "StreakEventData: calendar.protodb", "StreakEvent000: base.bundle", "StreakEvent001: one.protodb one.bundle", "StreakEvent002: two.protodb two.bundle",
        "StreakEvent003 {\"forceDownload\":true}: three.bundle", "GatherEvent001: other.bundle"), "one.protodb", "calendar.protodb");

    public EventContentTests() => _system = new(new SceneObject("Host").Add<Panel>());

    [Fact]
    public void WithoutItsEventOnlyTheCalendarComes()
    {
        Assert.Equal("Tier0StreakBatch: calendar.protodb base.bundle one.protodb", Describe(_system.CreateTier0Batch(_config)));
        Assert.Equal("none", Describe(_system.CreateTier1Batch(_config, true)));
        Assert.Equal("none", Describe(_system.CreateBatchForBackgroundFetch(_config)));
    }

    [Fact]
    public void AnEventThatIsNearComesWhole()
    {
        var manager = AddManager<NearStreak>();
        _system.CreateTier0Batch(_config);
        // Its data came too late for this start, so it waits, unless an event of its kind runs already.
        Assert.Equal("Tier1StreakBatch: one.protodb one.bundle", Describe(_system.CreateTier1Batch(_config, false)));
        manager.Running.CurrentEventId = "now";
        manager.Running.IsAnyEventAvailableForMe = true;
        Assert.Equal("Tier1StreakBatch: one.protodb one.bundle two.protodb two.bundle", Describe(_system.CreateTier1Batch(_config, false)));
        Assert.Equal("BackgroundFetchStreakBatch: base.bundle one.protodb one.bundle two.protodb two.bundle three.bundle", Describe(_system.CreateBatchForBackgroundFetch(_config)));
        Assert.Equal("none", Describe(_system.CreateBatchForGameState(_config, new(new() { EventTypeManager = manager }), false))); // it is all here
        Assert.Equal("none", Describe(_system.CreateBatchForGameState(_config, new(new() { EventTypeManager = AddManager<GatherEventManager>() }), true)));
    }

    private static T AddManager<T>() where T : EventTypeManager, new()
    {
        EventManager.Instance ??= new();
        var manager = new SceneObject("Event").Add<T>();
        EventManager.Instance.Managers.Add(manager);
        return manager;
    }

    /// <summary>As the game's own, but for its manager.</summary>
    private sealed class StreakContent(Component host) : BaseEventDLCSystem(host, "StreakEventData", "StreakEvent000")
    {
        public override Type EventManagerType => typeof(NearStreak);
        protected override string BatchNameSuffix => "StreakBatch";
        public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithStreakEventScopePrefix(groupName);
    }

    private sealed class NearStreak : EventTypeManager
    {
        public EventTypeContext Running { get; } = new();
        public override EventTypeContext Context => Running;
        public override bool IsDlcEnabled => true;
        public override void GetRequiredDlcScopes(ref HashSet<string>? scopes) => (scopes ??= []).UnionWith(["StreakEvent001", "StreakEvent002"]);
    }
}
