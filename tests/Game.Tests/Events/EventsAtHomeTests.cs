using Stage;
using Xunit;

namespace Tests;

public class EventsAtHomeTests : HomeTest
{
    [Fact]
    public void ThreeEventsHaveTheirButtonAtHomeAndTheRestStandsInTheMenu()
    {
        GoHome(5, SocketManager.SOCKET_ZONE_1);
        foreach (var (name, days, hasGift) in new[] { ("jam", 2, false), ("brook", 1, true), ("honey", 5, false), ("cake", 4, false), ("over", 0, false) })
            EventsAtHome.Add(new Fair(name, days) { HasGift = hasGift });
        Host.Run(90);
        Assert.Equal(["event-brook", "event-honey", "event-cake"], Icons(World.Get<EventColumn>()!));
        Click(World.Get<EventColumn>()!.Object.AllBelow<Button>()[1].Object);
        Assert.Equal("honey", Fair.Opened);

        Click("OtherEvents");
        Until(static () => World.Get<EventsDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Assert.Equal(["event-brook", "event-honey", "event-cake", "event-jam"], Icons(World.Get<EventsDialog>()!));
        Host.Run(60);
        Click(World.Get<EventsDialog>()!.Object.AllBelow<Button>()[3].Object);
        Until(static () => Fair.Opened == "jam");
    }

    private static IEnumerable<string> Icons(Component place) => place.Object.AllBelow<PictureWidget>().Select(static icon => icon.PictureName).Where(static name => name.StartsWith("event-", StringComparison.Ordinal));

    private sealed class Fair(string name, int days) : IEventAtHome
    {
        public static string Opened { get; private set; } = "";

        public bool IsAtHome => days > 0;
        public string Icon => "event-" + name;
        public string TitleKey => "StreakEvent_Title";
        public long EndTimestamp => JXTime.CurrentServerTimeWithOffsetAndFallback + days * 86400;
        public bool IsNew => false;
        public bool HasGift { get; init; }
        public void OpenFromHome() => Opened = name;
    }
}
