using Stage;
using Xunit;

namespace Tests;

public class OneCallTests : HomeTest
{
    /// <summary>However much waits for the player. When it has been heard, the next one calls.</summary>
    [Fact]
    public void OneThingAtATimeCallsAtHome()
    {
        GoHome(12, "socketZone_02");
        FullestHomeTests.Fill();
        Host.Run(90);
        Assert.Equal("gold", Assert.Single(Calling()));
        World.Get<EventColumn>()!.Object.Destroy();
        Host.Run(2);
        Assert.Equal("Badge", Assert.Single(Calling()));
    }

    private static string[] Calling() => [.. JXUIManager.Instance!.CurrentHud!.AllBelow<PictureWidget>()
        .Where(static plate => plate is { PictureName: "plate-red" or "plate-gold", FinalAlpha: > 0 } && plate.Object.IsActiveInScene)
        .Select(static plate => plate.Object.Name)];
}
