using Orvane.Core.Util;
using Stage;
using Xunit;

namespace Tests;

/// <summary>Boards that begin anew, as live events use them, against the game's own publisher.</summary>
public class LeaderboardTests : SyncTest
{
    private const int Week = 604800;
    private const long First = 1620028800; // as the publisher's board begins

    private readonly FixedTime _clock = new() { Now = new DateTimeOffset(2026, 5, 7, 12, 0, 0, TimeSpan.Zero) };
    private readonly List<string> _told = [];

    private static string Own => JXGameManager.PlayerID.ToString(System.Globalization.CultureInfo.InvariantCulture);

    protected override void Prepare() => WallClock.Provider = _clock;

    [Fact]
    public void APlayerCompetesAndAWeekEndsOnce()
    {
        var board = Join();
        var last = board.Members!.Last(member => member.PlayerId != Own);
        Packages.Net!.WebClient.RewriteHook = static request => request.Url = OrvaneConstants.TolmUrl + "nowhere";
        board.SetPlayerScore(last.Score + 1, BaseLeaderboardMember.EncodeExtraData()); // nobody hears it
        Host.Run(10);
        Packages.Net.WebClient.RewriteHook = null;
        Assert.Equal(["started", $"passed {last.PlayerId}"], _told);
        Assert.True(board.PlayerMember!.Rank < last.Rank);
        Refresh(board); // the publisher knows less, and is told again
        Refresh(board);

        var saved = (JsonMap)Json.Deserialize(Json.Serialize(board.GetBlobDataToSave())!)!;
        var score = board.PlayerMember.Score;
        var start = board.StartTimestamp;
        _clock.Now += TimeSpan.FromSeconds(Week);
        Start("one");
        Await(static () => GlobalHelper.IsOnline);
        _told.Clear();
        board = Make(Week);
        board.RestoreFromBlobData(saved);
        board.Initialize();
        board.Initialize();
        Assert.Equal(["ended", "started"], _told);
        bool? isThere = null;
        board.GetFinalScores(start, false, (hasScores, _) => isThere = hasScores);
        Await(() => isThere != null);
        Assert.Equal(
            (true, true, score, 10),
            (isThere, board.History.GetData(start)!.Final, board.History.GetData(start)!.FinalScore, board.History.GetData(start)!.FinalNumMembers));
        Assert.Equal((score, 0L), (board.GetPreviousPeriodScore(), board.PlayerMember?.Score ?? 0));
    }

    /// <summary>While the window is put away, the desktop says it. Whoever is still the first in the end has won once, however often he asks.</summary>
    [Theory]
    [InlineData(1, true, 0)]
    [InlineData(1_000_000, false, 1)]
    public void WhoIsPassedHearsOfItAndTheFirstHasWon(int lead, bool isPassed, int wins)
    {
        Start("one", 5);
        Await(static () => GlobalHelper.IsOnline);
        var shown = new List<string>();
        Notices.Show = notice => shown.Add($"{notice.Title}: {notice.Text}");
        var board = Make(Week);
        board.Event = DailyLevelManager.Instance!;
        board.Initialize();
        board.UpdateLeaderboard();
        Await(() => board.Members!.Count == 10);
        board.SetPlayerScore(board.Members![0].Score + lead, BaseLeaderboardMember.EncodeExtraData());
        Host.Run(10);
        World.ChangePause(true);
        _clock.Now += TimeSpan.FromDays(2);
        Refresh(board);
        OrvaneLocalNotifications.ShowDue();
        World.ChangePause(false);
        Assert.Equal(isPassed ? 1 : 0, shown.Count);
        Assert.All(shown, notice =>
            Assert.Contains(notice,
                board.Members!.Where(member => member.Rank < board.PlayerMember!.Rank)
                    .Select(static member => $"The morning paper: {member.GetDisplayName()} has just passed you.")));

        var (start, saved) = (board.StartTimestamp, (JsonMap)Json.Deserialize(Json.Serialize(board.GetBlobDataToSave())!)!);
        _clock.Now += TimeSpan.FromDays(7);
        Start("one");
        Await(static () => GlobalHelper.IsOnline);
        board = Make(Week);
        board.RestoreFromBlobData(saved);
        board.Initialize();
        for (var asked = 0; asked < 2; asked++)
        {
            bool? isThere = null;
            board.GetFinalScores(start, false, (hasScores, _) => isThere = hasScores);
            Await(() => isThere != null);
        }

        Assert.Equal(wins, FeatureLeaderboardManager.Instance!.TimesChampion);
    }

    /// <summary>As when somebody else has taken their seats, or they speak another language than the player does now.</summary>
    [Fact]
    public void WhoStandsInTheGroupNoMoreTakesNobodysPlace()
    {
        var board = Join();
        board.SetPlayerScore(1, BaseLeaderboardMember.EncodeExtraData());
        board.Members!.AddRange(Enumerable.Range(1, 5).Select(static i => new BaseLeaderboardMember($"gone {i}", 0, 1_000_000, null)));
        Refresh(board);
        Assert.Equal(10, board.Members.Count);
        Assert.DoesNotContain(board.Members, static member => member.PlayerId.StartsWith("gone"));
        Assert.Equal(board.PlayerMember, board.Members[board.PlayerMember!.Rank]);
    }

    /// <summary>From Monday to Thursday; then there is nothing until the next Monday.</summary>
    [Fact]
    public void AWindowEndsBeforeItsPeriod()
    {
        Start("one", 5);
        Await(static () => GlobalHelper.IsOnline);
        var board = Make(4 * 86400);
        board.Initialize();
        var saved = (JsonMap)Json.Deserialize(Json.Serialize(board.GetBlobDataToSave())!)!;
        _clock.Now += TimeSpan.FromDays(1);
        Start("one");
        Await(static () => GlobalHelper.IsOnline);
        board = Make(4 * 86400);
        board.RestoreFromBlobData(saved);
        board.UpdateLeaderboard();
        board.UpdateLeaderboard();
        Assert.Equal((false, null, board.StartTimestamp + Week), (board.IsActive, board.Members, board.NextUpdate));
        Assert.Equal(["started", "ended"], _told);
    }

    /// <summary>The week runs, and he sees with whom he competes.</summary>
    private SimplePeriodicLeaderboard Join()
    {
        Start("one", 5);
        Await(static () => GlobalHelper.IsOnline);
        var board = Make(Week);
        board.Initialize();
        board.UpdateLeaderboard();
        Await(() => board.Members!.Count == 10);
        return board;
    }

    private void Refresh(SimplePeriodicLeaderboard board)
    {
        var isNew = false;
        board.OnScoreRefresh += isOwnOnly => isNew |= !isOwnOnly;
        board.UpdateLeaderboard();
        Await(() => isNew);
        Host.Run(10);
    }

    private SimplePeriodicLeaderboard Make(int duration)
    {
        var board = new SimplePeriodicLeaderboard(new ProtoSimplePeriodicLeaderboard
        {
            id = "test",
            templateName = "CommunityWeekly",
            startDateTimestamp = First,
            periodSeconds = Week,
            durationSeconds = duration,
            bucketSize = 10,
            sendLeaderboardPositionNotifs = true,
            historySettings = [new() { savePlayerInfo = true }, new() { savePlayerInfo = true }],
        });
        board.OnLeaderboardPeriodStarted += () => _told.Add("started");
        board.OnLeaderboardPeriodEnded += () => _told.Add("ended");
        board.OnLeaderboardPassedPlayers += (_, passed) => _told.Add("passed " + string.Join(' ', passed.Select(static player => player.PlayerId)));
        return board;
    }
}
