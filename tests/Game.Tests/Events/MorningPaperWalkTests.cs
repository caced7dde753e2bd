using CoreRack;
using Stage;
using Xunit;

namespace Tests;

/// <summary>From the paper into its puzzle and back.</summary>
public class MorningPaperWalkTests : GameTest
{
    private static DailyLevelManager Paper => DailyLevelManager.Instance!;

    private static bool IsRocking => World.Get<PaperMeter>()!.IsRocking;

    [Fact]
    public void WhatIsGatheredStandsInThePaper()
    {
        StartGame();
        var hasRocked = false;
        GameNotifications.OnDailyLevelMilestoneRewardDoneWaiting += () => hasRocked |= IsRocking; // before the meter hears it
        var isOpened = false;
        GameNotifications.OnDailyLevelChangedStates += () => isOpened = true;
        List<string> heard = [];
        JXEngineNotifications.Audio += (sound, _, _, _, _) => heard.Add(sound);
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(20);
        Preferences.Set("LevelTuningManager.TrackingEnabled", 1); // the puzzle's maker plays it himself
        ArriveHome();
        Paper.ShowDailyLevelDialog();
        Until(static () => World.Get<DailyLevelMainDialogViewModel>() != null);
        Host.Run(60);
        Assert.True(isOpened);
        Assert.Equal(
            "1 x25 x1 2–3 x15 4–10 x8 11–50 x3",
            string.Join(' ', World.Get<DailyLevelMainDialogViewModel>()!.Object.Find("Prizes")!.AllBelow<Label>().Select(static label => label.Text)));
        Click(World.Get<DailyLevelMainDialogViewModel>()!.Object.Find("Play")!);
        UntilPlayable();
        GameSession.Rack!.AddMoves(60);
        Play();
        Until(static () => World.Get<ReplayHeroModeBanner>().Exists());
        Assert.Equal("The puzzle is solved", World.Get<ReplayHeroModeBanner>()!.Object.GetBelow<Label>()!.Text);
        Until(static () => World.Get<PostLevelWinDialog>() != null, 12_000);
        var score = Paper.LevelGoalCollected;
        Assert.InRange(score, 40, 400);
        Assert.Equal((score, 1), (Paper.Context.Score, Paper.Context.NumAttempts));
        var (gathered, moves) = World.Get<LevelTuningBehaviour>()!.Tuning.CurrentSession!.ByHand.Puzzle!.Value;
        Assert.InRange(gathered, 1, score);
        Assert.InRange(moves, 1, GameSession.Rack!.MoveCount - 1); // there was something for a full meter
        Assert.Equal((true, false), (hasRocked, IsRocking));
        Host.Run(200);
        Click("Next");
        Until(static () => World.Get<DailyLevelMainDialogViewModel>() != null);
        Assert.Equal(score, Paper.LeaderboardHelper.Leaderboard!.PlayerMember!.Score);
        Assert.Equal(["PaperDelivered", "PuzzleSolved"], heard.Where(static sound => sound is "PaperDelivered" or "PuzzleSolved"));
    }
}
