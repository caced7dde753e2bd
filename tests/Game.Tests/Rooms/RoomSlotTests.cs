using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

public class RoomSlotTests : StageTest
{
    [Fact]
    public void APlaceHoldsOneWidget()
    {
        var (slot, widget) = (new SceneObject("slot").Add<RoomHUDWidgetSpawner>(), new Template("widget", static _ => { }));
        Assert.NotNull(slot.Setup(widget));
        Assert.Null(slot.Setup(widget));
        slot.Reset();
        Assert.True(slot.Available);
        Assert.NotNull(slot.Setup(widget));
    }
}
