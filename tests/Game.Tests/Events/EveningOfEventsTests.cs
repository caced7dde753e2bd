using Stage;
using Xunit;

namespace Tests;

/// <summary>All events go on at once, and the player takes part in each.</summary>
public class EveningOfEventsTests : HomeTest
{
    [Theory]
    [InlineData("")]
    [InlineData("badly")]
    public void FromEachLevelThereIsAWayOn(string how)
    {
        GoHome(12, SocketManager.SOCKET_ZONE_1);
        EventSteps.Begin([.. JXProtoDatabase.GetDataByType<ProtoEventInstance>(false)!.Keys]);
        foreach (var kind in EventManager.Instance!.GetAllEventManagers()) kind.GetState()?.StartEventIfEligible();
        for (var level = 0; level < 3; level++)
        {
            if (IsHome) LevelNodesBarState.TryLevelStart(GameProgressManager.Instance!.GetLastUnlockedLevel());
            UntilPlayable();
            Play(how);
            for (var i = 0; !IsHome && !CanPlayOn; i++)
            {
                Assert.True(i < 100,
                    $"After level {level}: {string.Join(", ", JXUIManager.Instance!.GetOpenDialogs().Select(static dialog => dialog.Object.Name))} {JXGameStateManager.Instance!.CurrentState}");
                Press(i % 3 == 2 ? Key.Escape : Key.Enter);
                Host.Run(60);
            }
        }
    }

    private static bool IsHome =>
        GlobalHelper.IsInRoomState() && !TransitionManager.Instance!.IsALoadingScreenActive() && JXUIManager.Instance!.AnyOpenDialogs() == false;

    /// <summary>"Next" and "Try again" lead into a level.</summary>
    private static bool CanPlayOn =>
        JXUIManager.Instance!.AnyOpenDialogs() == false
            && GameSession.RackView.OrNull() is { CanMove: true }
            && GameSession.Rack!.WinLose.GetMovesRemaining() > 0;
}
