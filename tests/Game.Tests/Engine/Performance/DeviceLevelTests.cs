using CoreRack;
using Stage;
using Xunit;
using static JXPerformanceManager.DevicePerformanceLevel;

public class DeviceLevelTests : PerformanceTest
{
    [Theory]
    [InlineData("nothing", null, "BugMe-desktop", DPL_High, 60)]
    [InlineData("DESKTOP", null, "desktop", DPL_Medium, 30)]
    [InlineData("any", "desk", "desk", DPL_Medium, 30)] // a part of the name
    public void TheTableSaysHowStrongAMachineIs(string id, string? model, string detected, JXPerformanceManager.DevicePerformanceLevel level, int pictures)
    {
        Start(
            new ProtoDevicePerformance
            {
                id = id,
                model = model,
                devicePerformanceLevel = ProtoDevicePerformanceLevel.DPL_Medium,
                useReducedAudio = true,
                DPICap = 48
            });
        Assert.Equal(
            (detected, level, level == DPL_Medium, pictures),
            (Manager.DetectedDeviceID, Manager.CurrentDevicePerfLevel, Manager.UseReducedAudio, StageClock.PicturesPerSecond));
        Manager.InitDesiredResolutionViaDPI();
        Assert.Equal(level == DPL_Medium ? .5f : 1, Screen.Detail);
    }

    [Fact]
    public void ASlowLevelFallsAndRisesOnlyWithTheNext()
    {
        Start();
        RackNotifications.Shown.RaiseRackPreInitialize();
        Calibrate(50, 50, 50, 51, 50, 50, 50);
        Assert.Equal(DPL_High, Manager.CurrentDevicePerfLevel);
        Calibrate(50);
        Assert.Equal(DPL_Medium, Manager.CurrentDevicePerfLevel);
        Calibrate(30, 30, 30, 30, 30);
        Assert.Equal(DPL_Medium, Manager.CurrentDevicePerfLevel);
        Manager.GetParticleOptimizationInfo(out var count, out var rate);
        Assert.Equal((.77f, .77f), (count, rate));
        RackNotifications.Shown.RaiseRackPreInitialize();
        Assert.Equal(DPL_High, Manager.CurrentDevicePerfLevel);
    }

    [Fact]
    public void ARoomThatIsTooSlowLosesItsShadowsForGood()
    {
        Start();
        GameNotifications.RaiseStartRoomState();
        Calibrate(20, 20, 30, 20, 20);
        Assert.True(Manager.IsShadowsEnabled);
        Calibrate(20);
        Assert.False(Manager.IsShadowsEnabled);
        GameNotifications.RaiseStartRoomState();
        Assert.False(Manager.IsShadowsEnabled);
    }

    [Fact]
    public void WhatStandsOnTheStageIsScaledOnce()
    {
        Start();
        Manager.SetDevicePerformanceLevel(DPL_Lowest, false, false);
        var (plain, splash) = (Sparks("spark"), Sparks("choco_whirlpool_splash (2)"));
        for (var i = 0; i < 2; i++)
        {
            GameNotifications.RaiseLoadingTransitionOpening();
            Tick(2);
        }

        Assert.Equal((1, 2f), (plain.MostParticles, MathF.Round(plain.Rate, 1)));
        Assert.Equal((4, 4f), (splash.MostParticles, splash.Rate));

        static ParticleSystem Sparks(string name) => new SceneObject(name).Add<ParticleSystem>(particles => (particles.MostParticles, particles.Rate) = (6, 6));
    }

    [Fact]
    public void TheDeadAreBuriedAndForgottenTogether()
    {
        Start();
        var late = new SceneObject("late");
        Manager.KillObject(late, .5f);
        Tick(29);
        Assert.True(late.IsActive);
        Tick(3);
        Assert.Equal((false, "ObjectGraveyard"), (late.IsActive, late.Parent!.Name));
        for (var i = 0; i < 98; i++) Manager.KillObject(new SceneObject("thing"));
        Assert.True(late.Exists());
        Manager.KillObject(new SceneObject("hundredth"));
        Assert.False(late.Exists());
        Assert.Empty(World.Find("ObjectGraveyard")!.Children);
    }
}
