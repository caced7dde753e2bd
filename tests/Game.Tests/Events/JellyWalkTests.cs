using CoreRack;
using Orvane.Qkit.Services.Guilds;
using Stage;
using Xunit;

namespace Tests;

/// <summary>From the lane into a level with catapults, and back.</summary>
public class JellyWalkTests : GameTest
{
    private static RorevUverEventManager Kind => EventManager.GetEventManagerStatic<RorevUverEventManager>()!;

    [Fact]
    public void WhoComesBackFromALevelStandsInTheLaneAgain()
    {
        ComeWithASquad();
        Kind.OpenFromHome();
        Until(static () => World.Get<EventInfoDialog>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true });
        Host.Run(40);
        Click(World.Get<EventInfoDialog>()!.Object.Find("Start")!);
        Until(static () => World.Get<RorevUverMainDialog>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true });
        Host.Run(200);
        Kind.EventContext.AddDamage(1);
        SquadsManager.Instance!.PatchRushScores();
        Click(World.Get<RorevUverMainDialog>()!.Object.Find("Play")!);
        UntilPlayable();
        Assert.Contains(World.Get<GameHudClass>()!.Object.Find("News")!.AllBelow<Label>(), static best => best.Text == "1"); // beside the goals
        Play("2");
        UntilPlayable();
        Assert.InRange(((RorevUver_ActiveState)Kind.GetState()!).CurrentAttemptTotalScore, 60, 2000);
        Click("Pause");
        Until(static () => World.Get<GamePauseDialog>().Exists());
        Host.Run(10);
        Assert.False(World.Get<EventWidget>().Exists()); // it speaks of crystals, and there are none here
        Answer<GamePauseDialog>("Quit");
        Answer<QuitLevelDialog>(true);
        Until(static () => World.Get<RorevUverMainDialog>() != null, 8000);
        Assert.InRange(Kind.EventContext.Damage, 60, 2000);
        Assert.False(Kind.EventContext.IsFreePlayAvailable);
    }

    /// <summary>The publisher answers when everybody has looked once more what is on; and the player may have found something else to do by then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLaneOpensForWhoWaitsForIt(bool readsSomethingElse)
    {
        ComeWithASquad();
        Kind.GetState()!.StartEventIfEligible();
        JXEngineNotifications.RaisePeriodicUpdate30Sec();
        if (readsSomethingElse)
        {
            Dialogs.Open(new EventsDialog());
            Host.Run(1);
            JXUIManager.Instance!.ForceCloseAllDialogs();
        }

        Until(static () => Kind.InActiveState);
        Host.Run(120);
        Assert.Equal(!readsSomethingElse, World.Get<RorevUverMainDialog>().Exists());
    }

    /// <summary>As beside all that the other events have at stake, a number says enough.</summary>
    [Fact]
    public void WhoHasNoMovesLeftSeesTheCrystalsOfANewLevel()
    {
        ComeWithASquad();
        Kind.GetState()!.StartEventIfEligible();
        JXEngineNotifications.RaisePeriodicUpdate30Sec();
        Until(static () => Kind.InActiveState);
        Host.Run(120);
        JXUIManager.Instance!.ForceCloseAllDialogs();
        Assert.True(LevelNodesBarState.TryLevelStart(GameProgressManager.Instance!.GetLastUnlockedLevel()));
        UntilPlayable();
        LoseLevel();
        Until(static () => World.Get<DesperateBuyDialog>().Exists());
        Host.Run(30);
        Assert.Equal(["10"], World.Get<EventCard>()!.Object.AllBelow<Label>().Select(static label => label.Text));
    }

    private static void ComeWithASquad()
    {
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(24);
        ArriveHome();
        SquadsManager.Instance!.RefreshGuildIdForced();
        Until(static () => SquadsManager.Instance!.PlayerGuildId == 0);
        IReadOnlyList<GuildBlob?>? found = null;
        SquadsManager.GetRecommendedGuilds(squads => found = squads);
        Until(() => found != null);
        SquadsManager.Instance.TryJoinGuild(found![0]!, null, static _ => { });
        Until(static () => SquadsManager.Instance!.GuildBlob != null);
        EventSteps.Begin("GummyRush001");
        Until(static () => Kind.IsActiveForMe);
    }
}
