using Stage.Tests;
using Xunit;

namespace Tests;

public class ReminderTests : StageTest
{
    [Fact]
    public void AReminderWaitsUntilItIsTakenBack()
    {
        Assert.Equal("""{"hasAction":"False"}""", new UILocalNotification().ToJson());
        foreach (var id in (string[])["1", "2", "3"])
            OrvaneLocalNotifications.QueueNotification(new UILocalNotification { id = id, hasAction = true, userInfo = { ["a"] = "b" } });
        Assert.Equal("""{"hasAction":"True","id":"1","userInfo":{"a":"b"}}""", OrvaneLocalNotifications.Waiting[0].ToJson());
        OrvaneLocalNotifications.CancelLocalNotifications("1, 3");
        Assert.Equal("2", Assert.Single(OrvaneLocalNotifications.Waiting).id);
        Assert.Equal("0", OrvanePushNotification.GetPushNotifQid());
    }
}
