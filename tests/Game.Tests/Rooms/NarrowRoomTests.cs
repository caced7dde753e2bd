using Stage;
using Xunit;

namespace Tests;

/// <summary>A window that is higher than wide shows a part of the room.</summary>
public class NarrowRoomTests : HomeTest
{
    [Fact]
    public void WhatCanBeColouredInComesIntoView()
    {
        try
        {
            GoHome(1, "socketZone_01");
            Screen.Resize(720, 1100); // the game begins in its usual one
            Until(() => IsInView("curtains"));
            Buy(SocketManager.Instance!.GetSocketData("curtains")!);
            Until(() => IsInView("hearth"));
            Host.Run(60);
            var before = RoomCameraManager.Instance!.MyCamera!.Object.Position.X;
            Assert.True(before > .1f, $"The view stands at {before}");
            for (var i = 0; i <= 10; i++) // not quite level
            {
                Input.Report(new(i == 0 ? InputEventKind.Press : i == 10 ? InputEventKind.Release : InputEventKind.Move, 0, new(400 - 8 * i, 550 + 5 * i)));
                Host.Run(1);
            }

            Host.Run(60);
            Assert.True(RoomCameraManager.Instance.MyCamera!.Object.Position.X >= before, "The view has gone back instead of on");
        }
        finally
        {
            Screen.Resize(1280, 720);
        }
    }

    /// <summary>In the first room one thing asks at a time, and what is bought is no news.</summary>
    [Fact]
    public void NumbersWaitWhileSomethingCanBeColouredIn()
    {
        GoHome(1, "socketZone_01");
        MarzelTasksManager.Instance!.UpdateCurrentTasks(false, false);
        Until(() => Badge is { IsActive: true });
        Assert.Equal(1, MarzelTasksManager.Instance.ShouldShowBadge);
        InventoryHelper.AddItem("currency", GameProtoDatabase.GetSoftCostCurrencyName(), 1);
        Until(() => Badge.Get<Widget>()!.Alpha == 0);
        SocketManager.Instance!.BuySocket("curtains");
        SocketManager.Instance.SetSocketDataItem(SocketManager.Instance.GetSocketData("curtains"), "curtains-roses", skipFtue: true);
        Until(() => Badge.Get<Widget>()!.Alpha == 1);
        Host.Run(120);
        Assert.Equal(0, MarzelTasksManager.Instance.ShouldShowBadge);
    }

    private static SceneObject Badge => World.Get<MapHUDNotifBadge>()!.NotificationParent!;

    private static bool IsInView(string spot) =>
        RoomCameraManager.Instance!.IsPointOnScreen(SocketManager.Instance!.GetSocketObjectById(spot)!.PriceAnchor!.Position, .1f);
}
