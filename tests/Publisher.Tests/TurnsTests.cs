using Orvane.Publishing;
using Xunit;

namespace Tests;

public class TurnsTests
{
    private const string Home = "0A000009";
    private const long Much = Share.BytesOfAccount / 2;

    private readonly Turns _turns = new();

    [Fact]
    public async Task WhoWantsMoreThanHisShareWaitsAloneForIt()
    {
        var first = await Take(1);
        var second = Take(1);
        Assert.False(second.IsCompleted);
        Assert.NotNull(await Take(2));
        first!.Begin(0, static () => { }); // the answer was short
        Assert.NotNull(await second);

        var waiting = Enumerable.Range(0, Share.WaitingOfAccount).Select(_ => Take(1)).ToList();
        Assert.Null(await Take(1));
        (await second)!.Dispose();
        Assert.NotNull(await waiting[0]);
    }

    /// <summary>However many accounts somebody has. Behind another server on this machine everybody comes from here.</summary>
    [Theory]
    [InlineData(Home, Share.BytesOfNetwork)]
    [InlineData(Network.Here, Share.Bytes)]
    public async Task ANetworkHasItsShare(string network, long bytes)
    {
        var turns = Enumerable.Range(1, 100).Select(account => Take(account, network)).ToList();
        Assert.Equal(bytes / 2 / Much, turns.Count(static turn => turn.IsCompleted));
        if (network == Home) Assert.NotNull(await Take(1000, "0A000010"));
    }

    [Fact]
    public void AFewNetworksLeaveSomethingToOthers()
    {
        for (var i = 0; i < 60; i++) _ = Take(i, $"0A00000{i % 3}");
        Assert.True(Take(1000).IsCompleted);
    }

    /// <summary>However many they are who begin and never end: nobody waits for them. Who keeps only himself waiting is left alone.</summary>
    [Fact]
    public async Task TheLongestMakesRoomForWhoHasNone()
    {
        var hungUp = new TaskCompletionSource();
        for (var account = 1; account <= Share.BytesOfNetwork / 2 / Much; account++)
        {
            var turn = await Take(account);
            var isLongest = account == 2;
            turn!.Begin(isLongest ? Much : Much - 1, () =>
            {
                Assert.True(isLongest);
                turn.Dispose();
                hungUp.SetResult();
            });
        }

        var own = Take(1);
        Assert.NotNull(await Take(1000));
        Assert.True(hungUp.Task.IsCompleted);
        Assert.False(own.IsCompleted);
    }

    /// <summary>What he would have had is free for the next one.</summary>
    [Fact]
    public async Task WhoHangsUpWaitsNoMore()
    {
        using var end = new CancellationTokenSource();
        var first = await Take(1);
        var second = _turns.Take(1, Home, Much, end.Token);
        var third = Take(1);
        await end.CancelAsync();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => second);
        first!.Dispose();
        Assert.NotNull(await third);
    }

    private Task<Turns.Turn?> Take(long account, string network = Home) => _turns.Take(account, network, Much, TestContext.Current.CancellationToken);
}
