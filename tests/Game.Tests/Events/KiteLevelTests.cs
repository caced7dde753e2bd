using MarzelMatch.Leagues.State;
using Orvane.Core.Util;
using Stage;
using Xunit;
using static LeaguesEventFeatureManager;

namespace Tests;

/// <summary>What levels bring for the kite.</summary>
public class KiteLevelTests : HomeTest
{
    private static LeaguesEventFeatureManager Leagues => LeaguesEventFeatureManager.Instance!;
    private static LeaguesEventContext Context => Leagues.EventContext;

    /// <summary>In the last hours of a week nobody gathers.</summary>
    public KiteLevelTests() => WallClock.Provider = new FixedTime();

    /// <summary>
    /// It counts when the level is won, and once more for a clip. Whoever comes above the line sees it by himself afterwards, or sooner by the card.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWonLevelLiftsTheKite(bool isAskedFor)
    {
        GoHome(7, "socketZone_01");
        EventSteps.Begin("Leagues001");
        Until(static () => Leagues.GetState() is Leagues_ActiveForMeState);
        Leagues.GetState()!.StartEventIfEligible();
        Until(static () => Leagues.LeaderboardHelper.Leaderboard?.PlayerMember != null);
        Context.MarkFTUESeen(FTUEState.IntroLeague);
        Until(static () => LevelNodesBarState.TryLevelStart(DevLoadingManager.GetLevelFromName("15")));
        UntilPlayable();
        Assert.True(Context.EventActiveInLevel);
        GlobalHelper.AddMoves(20);
        Play();
        var gathered = Context.InLevelEventItemAmount;
        Assert.InRange(gathered, 1, 500);
        Until(static () => World.Get<PostLevelWinDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Leagues.LeaderboardHelper.Leaderboard!.Members!.Add(new("neighbour", 1, 1, "Knot", null));
        var clips = "";
        GameNotifications.OnStatTracking += (_, kingdom, phylum, what, _, _, _, _) => clips += kingdom == "leagues" && phylum == "post_win" ? what + " " : "";
        if (isAskedFor) Click("Kites");
        else World.Get<PostLevelWinDialog>()!.OnCloseButton();
        Until(static () => World.Get<LeaguesWinDialog>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true });
        Assert.Equal((gathered, gathered, true), (Context.Score, Context.InLevelEventItemAmount, Leagues.GetState() is Leagues_ActiveState));
        var times = isAskedFor ? 4 : 2;
        if (isAskedFor)
        {
            Click("Gust"); // and the clip doubles that, too
            Until(() => Context.Score == 2 * gathered);
        }

        Click("Clip");
        Until(() => Context.Score == times * gathered);
        Assert.Equal("display click ", clips);
        if (isAskedFor)
        {
            Until(static () => JXGameStateManager.Instance!.CurrentState is CheckForWinLossState);
            Host.Run(600); // he looks as long as he likes
            Click("On");
            Until(static () => !World.Get<LeaguesWinDialog>().Exists());
            World.Get<PostLevelWinDialog>()!.OnCloseButton();
        }

        Until(static () => !World.Get<LeaguesWinDialog>().Exists());
        Until(static () => TransitionManager.Instance is { IsRoomState: true });
        Assert.Equal((0, (long)times * gathered), (Context.InLevelEventItemAmount, Leagues.LeaderboardHelper.Leaderboard!.PlayerMember!.Score));
        Assert.Equal(EventLevelType.InvalidLevel, Leagues.GetEventLevelType("15")); // once is enough
    }

    /// <summary>Whoever wants to play then is back where he was.</summary>
    [Fact]
    public void TheCardBeforeALevelLeadsToItsEvent()
    {
        GoHome(7, "socketZone_01");
        EventSteps.Begin("GatherEvent001");
        var kind = EventManager.Instance!.GetAllEventManagers().Single(static kind => kind.IsActiveForMe);
        kind.GetState()!.StartEventIfEligible();
        Click("Play");
        Until(static () => World.Get<EventCard>().Exists());
        Answer<PrelevelPowerupIntroDialog>("Close");
        Until(static () => !World.Get<PrelevelPowerupIntroDialog>().Exists());
        Click(World.Get<EventCard>()!.Object);
        Until(static () => World.Get<CountingEventDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Click(World.Get<CountingEventDialog>()!.Object.Find("Play")!);
        Until(static () => !World.Get<CountingEventDialog>().Exists());
        Host.Run(60);
        Assert.Single(World.All<LevelNodesBarDialog>());
    }
}
