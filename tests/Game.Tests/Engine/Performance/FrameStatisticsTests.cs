using Stage;
using Xunit;

public class FrameStatisticsTests : PerformanceTest
{
    [Fact]
    public void ACounterTellsHowSmoothlyItRan()
    {
        var rates = new List<float>();
        JXEngineNotifications.CalibrationRefreshed += (fps, _) => rates.Add(fps);
        var counter = new JXFrameRateCounter(2);
        foreach (var fps in new[] { 60, 50, 40, 20, 10 }) counter.Update(1f / fps);
        Assert.Equal((1, 1, 1, 1, 1), (counter.BestFrames, counter.HighFrames, counter.MediumFrames, counter.LowFrames, counter.PoorFrames));
        for (var i = 5; i < 300; i++) counter.Update(1 / 50f);
        Assert.Equal((0, float.MaxValue), (counter.GetDroppedFrameCount(), counter.LowestDeltaTime));
        foreach (var seconds in new[] { .02f, .1f, .1f, .1f, .02f, .1f }) counter.Update(seconds);
        Assert.Equal(
            (4, 2, .02f, .1f),
            (counter.GetDroppedFrameCount(), counter.HighestConsecutiveDroppedFrameCount, counter.LowestDeltaTime, counter.HighestDeltaTime));
        Assert.Equal(3, rates.Count);
        Assert.Equal(50, rates[1], 1);
    }

    [Fact]
    public void PlacesAreMeasuredUnderTheirNames()
    {
        Start(new ProtoSocketZone { id = "hall", zoneNumber = 3 }, new ProtoSocketZone { id = "attic", zoneNumber = 5 });
        GameNotifications.RaiseStartRoomState();
        Tick(40);
        GameNotifications.RaiseCameraZoneChanged("hall"); // the way in tells nothing
        Assert.Empty(Stats);
        StageClock.PictureTime = 1 / 40f;
        Tick(40);
        StageClock.PictureTime = 0; // further steps of the same picture
        Tick(40);
        GameNotifications.RaiseCameraZoneChanged("attic");
        Assert.Equal(
            ["fps_map/factory_3=40", "fps_interactive/factory_3=0", "fps_non_interactive/factory_3=40", "dropped_frames/factory_3=0",
                "consec_dropped/factory_3=0",
                "levelloadtime/factory_3=0"], Stats);
        Assert.Equal(48, Label.GetFactoryAverageFPS(), 0);
    }

    [Fact]
    public void NothingIsMeasuredBehindClosedDoors()
    {
        Start();
        Manager.OnMainMenuState();
        Tick(20);
        GameNotifications.RaiseLoadingTransitionClosing();
        Tick(20);
        Assert.Equal(19, Label.getFrameCount("mainmenu")); // it begins with the next picture
        GameNotifications.RaiseLoadingTransitionClosed(LoadingTransitionController.TransitionStage.ToGame);
        Assert.Empty(Stats); // too few to tell
        GameNotifications.RaiseLoadingTransitionOpened();
        Tick(20);
        for (var i = 0; i < 2; i++) GameNotifications.RaiseLoadingTransitionClosed(LoadingTransitionController.TransitionStage.ToGame);
        Assert.Equal(["fps_mainmenu/=60"], Stats);
    }
}
