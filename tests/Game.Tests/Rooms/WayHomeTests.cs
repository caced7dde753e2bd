using Stage;
using Xunit;

namespace Tests;

/// <summary>From home into a level and back, with the mouse.</summary>
public class WayHomeTests : GameTest
{
    /// <summary>From the closing door to a room that can be touched, in ticks.</summary>
    private const int Longest = 36;

    [Fact]
    public void WhoWinsALevelIsBackHomeInAMomentAndTheNextLevelIsOffered()
    {
        StartGame();
        TransitionManager.Instance!.TransitionToRoom();
        Until(static () => GlobalHelper.IsInRoomState() && !TransitionManager.Instance!.IsALoadingScreenActive());
        Host.Run(60);
        Click("Play");
        StartLevel(1);
        Play();
        var (closes, opens, ticks) = (0, 0, 0);
        World.Ticked += () => ticks++;
        GameNotifications.LoadingTransitionClosing += () => closes = ticks;
        GameNotifications.LoadingTransitionOpened += () => opens = ticks;
        Until(static () => World.Get<PostLevelWinDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        World.Get<PostLevelWinDialog>()!.OnCloseButton();
        Until(() => opens > closes);
        Assert.True(GlobalHelper.IsInRoomState());
        Assert.InRange(opens - closes, 1, Longest);
        Until(static () => World.Get<PreLevelDialog>() is { Level.levelNum: 2 });
    }
}
