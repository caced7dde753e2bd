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
        var manager = _system.Manager = new SceneObject("Event").Add<NearStreak>();
        _system.CreateTier0Batch(_config);
        // Its data came too late for this start, so it waits, unless an event of its kind runs already.
        Assert.Equal("Tier1StreakBatch: one.protodb one.bundle", Describe(_system.CreateTier1Batch(_config, false)));
        manager.Join();
        Assert.Equal("Tier1StreakBatch: one.protodb one.bundle two.protodb two.bundle", Describe(_system.CreateTier1Batch(_config, false)));
        Assert.Equal(
            "BackgroundFetchStreakBatch: base.bundle one.protodb one.bundle two.protodb two.bundle three.bundle",
            Describe(_system.CreateBatchForBackgroundFetch(_config)));
        Assert.Equal("none", Describe(_system.CreateBatchForGameState(_config, new(new() { EventTypeManager = manager }), false))); // it is all here
        Assert.Equal("none",
            Describe(_system.CreateBatchForGameState(_config, new(new() { EventTypeManager = new SceneObject("Event").Add<ToyEvent>() }), true)));
    }

    /// <summary>As the game's own, but for its manager.</summary>
    private sealed class StreakContent(Component host) : BaseEventDLCSystem(host, "StreakEventData", "StreakEvent000")
    {
        public NearStreak? Manager { get; set; }
        public override Type EventManagerType => typeof(NearStreak);
        public override EventTypeManager? EventTypeManager => Manager;
        protected override string BatchNameSuffix => "StreakBatch";
        public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithStreakEventScopePrefix(groupName);
    }

    private sealed class NearStreak : ToyEventKind
    {
        public override bool IsDlcEnabled => true;
        public override bool DlcPresent => true;
        public override void GetRequiredDlcScopes(ref HashSet<string>? scopes) => (scopes ??= []).UnionWith(["StreakEvent001", "StreakEvent002"]);

        public void Join()
        {
            EventContext.EventInstanceScheduler = new("", [ToyEvent.At(JXTime.CurrentUnix(), 3600)]);
            EventContext.ActivateEvent();
        }
    }
}
