using System.Runtime.CompilerServices;
using Stage;
using Xunit;

namespace Tests;

public class RoomMemoryTests : HomeTest
{
    /// <summary>Whoever goes through the house all evening would have every room that he has seen in memory, again each time.</summary>
    [Fact]
    public void ARoomThatWasLeftIsForgotten()
    {
        GoHome(17, "socketZone_01");
        Host.Run(900); // the cat has come
        var room = Leave();
        Host.Run(900);
        GameNotifications.OnRoomScenesLoadComplete.Cleanup(); // they forget by themselves, but not at once
        SocketManager.SocketChanged.Cleanup();
        SocketManager.SocketPreview.Cleanup();
        SocketManager.OnSocketZoneVisibilityChanged.Cleanup();
        SocketManager.OnSocketFTUEFlagSet.Cleanup();
        GC.Collect();
        Assert.False(room.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Leave()
    {
        HouseWays.GoTo("socketZone_02");
        return new(World.Get<SocketZone>());
    }
}
