using CoreRack;
using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace Tests;

public class StreakTests : HomeTest
{
    private const string Level = "9";

    public StreakTests()
    {
        GoHome(4, SocketManager.SOCKET_ZONE_1);
        EventSteps.Begin("StreakEvent001");
        Kind.GetState()!.StartEventIfEligible();
        LevelNodesBarState.TryLevelStart(DevLoadingManager.GetLevelFromName(Level));
        UntilPlayable();
    }

    private static StreakEventManager Kind => EventManager.GetEventManagerStatic<StreakEventManager>()!;

    private static string Saved => ((JsonMap)((JsonMap)Json.Deserialize(Json.Serialize(Kind.GetBlobDataToSave()!)!)!)["Context"]!)["s"]!.ToString()!;

    [Fact]
    public void EachWinInARowIsAStoneThatHelpsInTheNextLevel()
    {
        var steps = new List<string>();
        foreach (var isWon in new[] { true, true, true, true, false, false })
        {
            var boosts = new LevelLoadParameters();
            Kind.SetupLevelLoadBoosts(boosts, Level);
            RackNotifications.Shown.RaiseStartLevel();
            Assert.Equal("0", Saved); // who closes the game now has given up
            RackNotifications.Shown.RaiseLevelAttemptEnded(new(Level, isWon, 3, isWon, 1));
            steps.Add(
                $"{Kind.EventContext.Streak} {string.Join('+', (boosts._levelLoadBoostBarBoosts?["2"] ?? []).Select(static boost => boost.ProtoId!.Split('_')[1]))}");
        }

        Assert.Equal(["1 ", "2 rocket", "3 rocket+3move", "3 rocket+3move+bubble", "0 rocket+3move+bubble", "0 "], steps);
        Assert.False(Kind.HasActivePreLevelDialogBadge("3")); // a level that was won before is no stone
    }

    [Fact]
    public void TheGiftOnTheFarBankTellsWhatTheCrossingBrings()
    {
        Dialogs.Open(new StreakEventDialog(Kind.EventContext));
        Until(static () => World.Get<StreakEventDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        var gift = World.Get<StreakEventDialog>()!.Object.Find("brook-gift-4")!;
        Click(gift);
        Until(() => gift.Find("Tip").Exists());
        Assert.Superset(
            StreakContext.GetRewards(Kind.EventContext.ContextData!.GetStreakInfoForStreak(3)).Select(static help => help.iconName!).ToHashSet(),
            gift.Find("Tip")!.AllBelow<PictureWidget>().Select(static picture => picture.PictureName).ToHashSet());
    }

    /// <summary>The brook's page says why he stands at the bank, until he is on a stone again; also when the game was closed in the level.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoSlipsHasWetFeet(bool isClosed)
    {
        foreach (var (isWon, title) in new[] { (true, "StreakDialog_Title2"), (false, "StreakEvent_Lost_Title"), (true, "StreakDialog_Title2") })
        {
            RackNotifications.Shown.RaiseStartLevel();
            if (isClosed && !isWon)
                Kind.EventContext.RestoreFromBlobData((JsonMap)((JsonMap)Json.Deserialize(Json.Serialize(Kind.GetBlobDataToSave()!)!)!)["Context"]!);
            else RackNotifications.Shown.RaiseLevelAttemptEnded(new(Level, isWon, 3, isWon, 1));
            Dialogs.Open(new StreakEventDialog(Kind.EventContext));
            Until(static () => World.Get<StreakEventDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
            Assert.Contains(World.Get<StreakEventDialog>()!.Object.AllBelow<Label>(), label => label.Text == QLoc.T("Dialogs", title));
            JXUIManager.Instance!.ForceCloseAllDialogs();
            Until(static () => !World.Get<StreakEventDialog>().Exists());
        }
    }

    /// <summary>He is asked once whether he means it, and may still take the moves.</summary>
    [Fact]
    public void WhoTurnsMovesDownIsToldWhatHeLoses()
    {
        RackNotifications.Shown.RaiseLevelAttemptEnded(new(Level, true, 3, true, 1));
        RackNotifications.Shown.RaiseStartLevel();
        LoseLevel();
        Answer<DesperateBuyDialog>("QUIT");
        Until(static () => World.Get<QuitExtraConfirmDialog>().Exists());
        Press(Key.Escape); // leads back
        Until(static () => !World.Get<QuitExtraConfirmDialog>().Exists());
        Answer<DesperateBuyDialog>("QUIT");
        Until(static () => World.Get<PostLevelOutOfMovesDialog>().Exists());
    }
}
