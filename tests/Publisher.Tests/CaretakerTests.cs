using Orvane.Publishing;
using Xunit;

namespace Tests;

/// <summary>Whoever hosts a publisher looks after it while it runs.</summary>
public sealed class CaretakerTests : PublisherTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<string> _heard = [];
    private readonly (string Id, string Token) _rude;

    public CaretakerTests()
    {
        _rude = Register();
        Ask("POST", "auth/circle", new JsonMap { ["name"] = "Rude", ["word"] = "a secret" }, _rude.Token);
        Ask("POST", "guilds/v3/app/1/guild", new JsonMap { ["creatorPlayerId"] = _rude.Id, ["name"] = "Rude ones" }, _rude.Token);
        Ask("POST", "conversation/message", new JsonMap { ["id"] = "guild_1_conversation", ["text"] = "A rude word" }, _rude.Token);
        Save(_rude.Id, _rude.Token);
        Publisher.Lines.Open(_heard.Add, static () => { }).Receive($"5 session access_token:nat|24|1|{_rude.Token} cid:273");
        _heard.Clear();
    }

    protected override string File => Path.Combine(_folder, "publisher.db");

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void WhatIsRudeGoesFromAllScreens()
    {
        using var caretaker = new Caretaker(_folder, () => Clock);
        Assert.Equal($"message guild_1_conversation 1: player {_rude.Id} wrote \"A rude word\"\nname Rude: player 0\nname Rude ones: squad 1", caretaker.Find("rude").ReplaceLineEndings("\n"));
        Assert.StartsWith("The message is gone", caretaker.RemoveMessage("guild_1_conversation", "1"));
        Assert.StartsWith("Nobody is called", caretaker.RemoveName("Rude ones"));
        Assert.StartsWith("Nobody is called", caretaker.RemoveName("rude"));
        Assert.StartsWith("Nothing here", caretaker.Find("rude"));
        Publisher.Lines.TellNews();
        Assert.Equal([true, true], [_heard[0].Contains("\"type\":\"deleteMessage\""), _heard[1].Contains("\"name\":\"Squad 1\"")]);
        Assert.Equal(200, Ask("POST", "auth/circle", new JsonMap { ["name"] = "Rude", ["word"] = "another one" }, Register().Token).Status);
    }

    [Fact]
    public void APlayerGoesAndACopyStillHasHim()
    {
        var copy = Path.Combine(_folder, "copies", "monday");
        using (var caretaker = new Caretaker(_folder, () => Clock))
        {
            caretaker.CopyTo(copy);
            Assert.Throws<IOException>(() => caretaker.CopyTo(copy));
            Assert.StartsWith("There is no player 77", caretaker.RemovePlayer("77"));
            caretaker.RemovePlayer(_rude.Id);
        }
        Assert.Equal("qis.account.accountNotFound", Ask("POST", "identities/get", new JsonMap(), _rude.Token).Headers["ERROR-MESSAGE"]);
        Assert.Equal(0, Publisher.Database.Value<long>("SELECT count(*) FROM blobs"));
        using var other = new Publisher(Path.Combine(copy, "publisher.db"), () => Clock);
        Assert.Equal(1, other.Database.Value<long>("SELECT count(*) FROM blobs"));
        Assert.True(System.IO.File.Exists(Path.Combine(copy, "publisher.key")));
    }
}
