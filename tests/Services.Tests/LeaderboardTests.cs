/*
 * Plays several players against one leaderboard, through a service client for each. Boards wraps a
 * player's client in a new service, so what one player reads has to come from the scores the
 * others have sent. The first test builds a ranking and reads it in four ways; the second checks
 * who may write a score and what is left after it is deleted.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.LeaderboardV2;
using Xunit;

namespace Tests;

public class LeaderboardTests : TogetherTest
{
    private static readonly LeaderboardId _board = new("race---easter & co");

    [Fact]
    public void PlayersAreRankedByTheirScores()
    {
        var players = new[] { 30, 50, 50, 10 }.Select(score =>
        {
            var player = NewPlayer();
            Assert.True(End(Boards(player).SetScore(_board, score, extra: "x" + score)).IsSuccessful);
            return player;
        }).ToArray();
        // 10 + 25 = 35 lifts the last player above the 30, and his extra stays "x10" because the
        // increment brings none.
        Assert.True(End(Boards(players[3]).IncrementScore(_board, 25)).IsSuccessful);

        var top = End(Boards(players[0]).GetLeaderboardData(_board, 0, 0, 2, null, true, true, null, true));
        // Ranks count from zero and both ends of the range 0 to 2 are included. Equal scores still
        // get ranks of their own, here the earlier one first.
        Assert.Equal([(0, 50, "x50"), (1, 50, "x50"), (2, 35, "x10")], top.Entries.Select(static entry => ((int)entry.Rank, (int)entry.Score, entry.Extra)));
        Assert.Equal((true, 4), (top.Metadata!.IsActive, top.Metadata.Card));
        Assert.Equal(players[1].Session!.PlayerId, top.Entries[0].PlayerId);
        Assert.True(top.Entries[0] < top.Entries[1] && top.Entries[1] < top.Entries[2] && top.Entries[0] > null);

        var around = End(Boards(players[0]).GetLeaderboardDataForPlayerId(_board, players[3].Session!.PlayerId, null, 1, 1, false, false, null, false));
        Assert.Equal([1L, 2, 3], around.Entries.Select(static entry => entry.Rank));
        var own = Assert.Single(End(Boards(players[0]).GetPlayerData(players[0].Session!.PlayerId, true, false, true, true)).Entries);
        Assert.Equal((_board, 30L, 0L, 3L, "x30"), (own.Leaderboard, own.Score, own.PeriodOffset, own.Rank, own.Extra));
        // Pid 5 has no score and is left out of the answer without an error.
        var some = End(Boards(players[0]).GetScoresFromList([players[2].Session!.PlayerId, new Pid(5)], _board, false, true, null));
        Assert.Equal(50, Assert.Single(some.Entries).Score);
    }

    [Fact]
    public void AScoreBelongsToItsPlayer()
    {
        var (one, other) = (NewPlayer(), NewPlayer());
        Assert.Equal(LeaderboardError.SelfAuthUnauthorizedQid, End(Boards(one).SetScore(_board, 5, targetPid: other.Session!.PlayerId)).ErrorValue);
        // The refused write above must have left nothing behind, or this would find a score.
        var missing = End(Boards(one).GetLeaderboardDataForPlayerId(_board, other.Session.PlayerId, null, 0, 0, false, false, null, false));
        Assert.Equal((LeaderboardError.NoScore, "leaderboard - There is no score."), (missing.ErrorValue, missing.ErrorInfo!.Message));
        End(Boards(one).SetScore(_board, 5));
        Assert.True(End(Boards(one).DeleteScore(_board)).IsSuccessful);
        Assert.Empty(End(Boards(one).GetLeaderboardData(_board, null, -1, -1, null, false, false, null, false)).Entries);
    }

    private LeaderboardV2ServiceJson Boards(ServiceClient player) => new(player, Settings);
}
