using Stage;
using Xunit;

namespace Tests;

public class RoomPropTests : GameTest
{
    [Fact]
    public void PikkoSingsAndSaysSomethingWhenHeIsTappedAndIsNeverStillForLong()
    {
        StartGame();
        TransitionManager.Instance!.TransitionToRoom();
        Until(static () => GlobalHelper.IsInRoomState() && !TransitionManager.Instance!.IsALoadingScreenActive());
        Host.Run(60);
        var pikko = World.Get<RoomObject>()!;
        var place = RoomCameraManager.Instance!.MyCamera!.WorldToScreen(pikko.Object.Position + new System.Numerics.Vector3(0, .4f, 0));
        Input.Report(new(InputEventKind.Press, 0, new(place.X, place.Y)));
        Host.Run(4);
        Input.Report(new(InputEventKind.Release, 0, new(place.X, place.Y)));
        Until(() => pikko.Anim!.StateName == "Sing");
        Assert.Equal("Pikko", Assert.Single(World.All<EmojiTapBubble>()).Name);
        Until(() => pikko.Anim!.StateName == "Sitting");
        Until(() => pikko.Anim!.StateName is "Blink" or "Hop" or "Tilt");
    }

    [Fact]
    public void TheSignpostOutsideLeadsToAllRooms()
    {
        StartGame();
        Scenes.LoadBeside("terrace");
        Host.Run(10);
        var signpost = World.Get<MinimapSignpost>()!;
        Assert.True(signpost.OnTouch(new JXTapEvent(null), signpost.Object));
        Until(static () => World.Get<MinimapDialog>().Exists());
    }

    [Fact]
    public void WhatAnswersATapLightsUpUnderTheMouse()
    {
        StartGame();
        TransitionManager.Instance!.TransitionToRoom();
        Until(static () => GlobalHelper.IsInRoomState() && !TransitionManager.Instance!.IsALoadingScreenActive());
        Host.Run(60);
        var (rug, shelf) = (SocketManager.Instance!.GetSocketObjectById("rug")!, SocketManager.Instance.GetSocketObjectById("shelf")!); // the shelf is locked
        foreach (var (seen, isRugLit) in new[] { (rug, true), (shelf, false), (rug, true) })
        {
            var place = RoomCameraManager.Instance!.MyCamera!.WorldToScreen(
                new System.Numerics.Vector3(seen.Object.GetBelow<SpriteRenderer>()!.WorldBounds.Center, seen.Object.Position.Z));
            Input.Report(new(InputEventKind.Move, 0, new(place.X, place.Y)));
            Host.Run(2);
            Assert.Equal((isRugLit, false), (IsLit(rug), IsLit(shelf)));
        }

        static bool IsLit(SocketObject spot) => spot.Object.GetBelow<SpriteRenderer>()!.Material != null;
    }

    [Fact]
    public void WhoLooksElsewhereWhileTheViewShakesStaysThere()
    {
        StartGame();
        var shake = new SceneObject("View").Add<FactoryCameraShake>();
        shake.ShakeCamera(0);
        Host.Run(10);
        shake.Object.LocalPosition = new(5, 0, 0);
        Host.Run(5);
        Assert.NotEqual(5, shake.Object.LocalPosition.X);
        Host.Run(60);
        Assert.Equal(new(5, 0, 0), shake.Object.LocalPosition);
    }
}
