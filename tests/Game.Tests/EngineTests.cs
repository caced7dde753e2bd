using Stage;
using Xunit;

namespace Tests;

public class EngineTests
{
    public EngineTests() => FreshStart.Run();

    [Fact]
    public void AValueKnowsItsAge()
    {
        var mood = new TimeValue<string>();
        mood.Set("calm");
        for (var i = 0; i < 60; i++) World.Tick();
        mood.Set("calm"); // the same again doesn't make it younger
        Assert.Equal(1, mood.GetAgeAtValue("calm"), 3);
        mood.Set("glad");
        Assert.Equal(("glad", 0f, "calm"), (mood.Get(), mood.GetAge(), mood.GetPrevious()));
        Assert.Equal(1, mood.GetPreviousAge(), 3);
        Assert.Equal(0, mood.GetAgeAtValue("calm"));
    }

    [Fact]
    public void TheLatestStateOfAKindEndsFirst()
    {
        JXStateTracker.Push(JXStateTracker.State.CloudSync, "first");
        JXStateTracker.Push(JXStateTracker.State.CloudSync, "second");
        JXStateTracker.Push(JXStateTracker.State.InLevel);
        JXStateTracker.Pop(JXStateTracker.State.CloudSync);
        JXStateTracker.Pop(JXStateTracker.State.FBLogIn);
        Assert.Equal(["first", null], JXStateTracker.Stack.Select(state => state.Payload));
    }

    [Theory]
    [InlineData("""{"trackerClass":"daily"}""", "daily unknown unknown")]
    [InlineData("""{"trackerClass":1,"creativeId":"a","trackData":true}""", "1 a True")]
    [InlineData("[]", null)]
    [InlineData("{", null)]
    public void ANotificationBringsItsFields(string message, string? expected)
    {
        string? heard = null;
        PlatformMessageReceiver.OnAndroidLocalNotificationReceived += (kind, creative, track, time) =>
        {
            heard = $"{kind} {creative} {track}";
            Assert.InRange(time, OrvaneUtil.CurrentUnix - 5, OrvaneUtil.CurrentUnix);
        };
        new SceneObject("GameManager").Add<PlatformMessageReceiver>().ReceiveLocaleNotification(message);
        Assert.Equal(expected, heard);
    }
}
