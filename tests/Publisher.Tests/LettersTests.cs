using System.Collections.Concurrent;
using System.Text;
using System.Text.RegularExpressions;
using Orvane.Publishing;
using Xunit;

namespace Tests;

/// <summary>News by mail. The mail server is a list here; tests/Server.Tests has a real one.</summary>
public sealed class LettersTests : PublisherTest, IMailer
{
    private const string Email = "messaging/v1/app/7/channel/email/";

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly BlockingCollection<Letter> _sent = [];
    private readonly List<string> _told = [];
    private readonly TaskCompletionSource _answer = new();
    private string _hangsUpAt = "";
    private string _thinksAbout = "";

    public LettersTests()
    {
        Publisher.Watch = new Watch(_told.Add);
        System.IO.File.WriteAllText(Path.Combine(_folder, Letters.Settings), "");
    }

    protected override string File => Path.Combine(_folder, "publisher.db");

    public override void Dispose()
    {
        Publisher.Letters.Finish().Wait();
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    async Task<Delivery> IMailer.Send(Letter letter, Action give)
    {
        give();
        _sent.Add(letter);
        if (letter.To == _thinksAbout) await _answer.Task;
        return new Delivery(letter.To == _hangsUpAt ? DeliveryResult.Away : DeliveryResult.Taken);
    }

    [Fact]
    public void ALetterComesOnlyToWhomHasTypedTheNumber()
    {
        var anna = Register();
        Assert.Equal((404, 404, false), (Type(anna, "anna@example.org"), Choose(anna, 0, ""), AsksFor(anna))); // as in a game that is played alone
        Begin();
        Assert.Equal((true, 1), (AsksFor(anna), OptOut(anna)));
        Assert.Equal((400, 0), (Type(anna, "anna@example.org\r\nBcc: all@example.org"), Type(anna, "Anna@example.org")));
        var first = Next();
        var number = Regex.Match(first.Text, @"^\d{6}$", RegexOptions.Multiline).Value;
        Assert.Equal(("Anna@example.org", false, 1), (first.To, AsksFor(anna), OptOut(anna)));
        Assert.StartsWith("Nobody here has asked", Write("To all\nToo early."));
        Assert.Equal([403, 403, 0], [Choose(anna, 0, ""), Choose(anna, 0, number == "000000" ? "000001" : "000000"), Choose(anna, 0, number)]);
        Assert.Equal(0, OptOut(anna));

        Assert.StartsWith("It goes to 1 players", Write("en_US: The fair\nOn Friday.\n\nde_DE: Das Fest\nAm Freitag."));
        var news = Next();
        Assert.Equal("Das Fest", news.Subject);
        Assert.Matches(@"^Am Freitag\.\n\n-- \n.+\nhttps://play\.example\.org/letters/end/[0-9a-f]{32}\n$", news.Text);
        Assert.StartsWith("This letter was written already", Write("en_US: The fair\nOn Friday.\n\nde_DE: Das Fest\nAm Freitag."));

        Assert.Contains("<button>", Encoding.UTF8.GetString(Ask("GET", news.End.AbsolutePath).Body)); // as programs do that look what is behind a link
        Assert.Equal(0, OptOut(anna));
        Assert.Equal(200, Ask("POST", news.End.AbsolutePath).Status);
        Assert.Equal((1, false), (OptOut(anna), AsksFor(anna)));
        Assert.StartsWith("Nobody here has asked", Write("Once more\nIs anybody there?"));
        Assert.Empty(_sent);
    }

    [Fact]
    public void FiveWrongNumbersAreEnough()
    {
        Begin();
        var anna = Register();
        Type(anna, "anna@example.org");
        var number = Regex.Match(Next().Text, @"^\d{6}$", RegexOptions.Multiline).Value;
        Assert.Equal([403, 403, 403, 403, 403, 410], Enumerable.Range(0, 6).Select(i => Choose(anna, 0, i == 5 ? number : "guess")));
    }

    [Fact]
    public void WhereTheMailServerHangsUpAtOneLetterTheOthersStillLeave()
    {
        Begin();
        _hangsUpAt = "anna@example.org";
        Assert.Equal((0, _hangsUpAt), (Type(Register(), _hangsUpAt), Next().To));
        Assert.Equal((0, "eve@example.org"), (Type(Register(), "eve@example.org"), Next().To));
    }

    [Fact]
    public async Task WhileTheMailServerThinksAboutALetterTheOthersStillLeave()
    {
        Begin();
        _thinksAbout = "anna@example.org";
        Assert.Equal((0, _thinksAbout), (Type(Register(), _thinksAbout), Next().To));
        for (var i = 0; i < 3; i++) Assert.Equal((0, $"eve{i}@example.org"), (Type(Register(), $"eve{i}@example.org"), Next().To));
        _answer.SetResult();
        await Publisher.Letters.Finish();
        Assert.Equal(0, Publisher.Database.Value<long>("SELECT count(*) FROM mail_waiting"));
        Assert.Empty(_sent);
    }

    /// <summary>Its disk was full just then, for example.</summary>
    [Fact]
    public void ALetterOfWhichThePublisherCouldntNoteThatItHasLeftDoesntLeaveAgain()
    {
        Begin();
        Publisher.Database.Run("CREATE TRIGGER full BEFORE DELETE ON mail_waiting BEGIN SELECT RAISE(ABORT, 'full'); END");
        Assert.Equal((0, "anna@example.org"), (Type(Register(), "anna@example.org"), Next().To));
        Assert.True(SpinWait.SpinUntil(() => _told.Count > 0, 20_000));
        Publisher.Database.Run("DROP TRIGGER full");
        Assert.Equal((0, "eve@example.org"), (Type(Register(), "eve@example.org"), Next().To));
    }

    /// <summary>Nor can one learn here who has an address, or has asked for letters.</summary>
    [Fact]
    public void NobodyFillsAStrangersMailbox()
    {
        Begin();
        var (anna, other) = (Register(), Register());
        Assert.Equal((0, "Victim@example.org"), (Type(anna, "Victim@example.org"), Next().To));
        Assert.Equal([429, 0, 0], [Type(anna, "victim+1@example.org"), Type(other, "victim@example.org"), Type(anna, "anna@example.org")]);
        Assert.Equal("anna@example.org", Next().To);
        Clock = Clock.AddMinutes(6);
        Assert.Equal((0, "victim@example.org"), (Type(Register(), "victim@example.org"), Next().To));
        Clock = Clock.AddMinutes(16);
        Assert.Equal(0, Type(other = Register(), "victim@example.org"));
        var never = Next().End.AbsolutePath;
        Assert.Equal((0, "other@example.org"), (Type(other, "other@example.org"), Next().To));
        Clock = Clock.AddDays(2);
        Assert.Equal([200, 200], [Ask("POST", never).Status, Ask("POST", never).Status]); // he never asked for that, and nobody remembers who did
        Clock = Clock.AddDays(90);
        Assert.Equal(0, Type(Register(), "victim@example.org"));
        for (var i = 0; i < 5; i++) Assert.Equal((0, $"no{i}@example.org"), (Type(other, $"no{i}@example.org"), Next().To));
        Assert.Equal(429, Type(other, "no5@example.org"));
    }

    [Fact]
    public void WhoGoesTakesHisAddressAlong()
    {
        Begin();
        var anna = Register();
        Type(anna, "anna@example.org");
        Choose(anna, 0, Regex.Match(Next().Text, @"^\d{6}$", RegexOptions.Multiline).Value);
        using (var caretaker = new Caretaker(_folder, () => Clock))
        {
            Assert.StartsWith("Nothing here", caretaker.Find("anna"));
            caretaker.RemovePlayer(anna.Id);
        }

        Assert.DoesNotContain("anna@", string.Concat(Directory.GetFiles(_folder).Select(static file =>
        {
            using var open = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var reader = new StreamReader(open, Encoding.Latin1);
            return reader.ReadToEnd();
        })));
        Assert.Empty(_told);
    }

    [Theory]
    [InlineData("anna@example.org", true)]
    [InlineData("o'neil+game@mail.example.co.uk", true)]
    [InlineData("anna@köln.example", true)]
    [InlineData("anna@example", false)]
    [InlineData("anna.example.org", false)]
    [InlineData("anna@b@example.org", false)]
    [InlineData("Anna <anna@example.org>", false)]
    [InlineData("anna@example.org,eve@example.org", false)]
    [InlineData(".anna@example.org", false)]
    [InlineData("", false)]
    public void OnlyOneAddressIsAnAddress(string text, bool expected)
    {
        Begin();
        Assert.Equal(expected ? 0 : 400, Type(Register(), text));
    }

    [Theory]
    [InlineData("A subject\n", "The letter needs")]
    [InlineData("de_DE:\nText", "The letter in de_DE needs")]
    [InlineData("de_DE: One\nText\nde_DE: Two\nText", "The letter in de_DE stands there twice")]
    public void WhatALetterLacksIsSaid(string letter, string expected) =>
        Assert.StartsWith(expected, Assert.Throws<FormatException>(() => Write(letter)).Message);

    private void Begin() => Publisher.Letters.Begin(Publisher, this, this, new Uri("https://play.example.org"));

    private Letter Next() => _sent.TryTake(out var letter, TimeSpan.FromSeconds(20)) ? letter : throw new TimeoutException("No letter came.");

    private string Write(string letter)
    {
        var file = Path.Combine(_folder, "letter");
        System.IO.File.WriteAllText(file, letter);
        using var caretaker = new Caretaker(_folder, () => Clock);
        return caretaker.WriteLetter(file);
    }

    private int Type((string Id, string Token) player, string address) =>
        Status(Ask("PUT", Email + $"id/{player.Id}", new JsonMap { ["email"] = address, ["locale"] = "de_DE" }, player.Token));

    private int Choose((string Id, string Token) player, int optOut, string number) => Status(Ask(
        "POST", Email + $"id/{player.Id}/optouts",
        new JsonMap { ["apps"] = new JsonList { new JsonMap { ["app_id"] = "7", ["opt_out"] = optOut } }, ["number"] = number }, player.Token));

    private bool AsksFor((string Id, string Token) player) =>
        (bool)((JsonMap)Read(Ask("POST", Email + "consent", new JsonMap { ["email"] = "anybody@example.org" }, player.Token))["data"])["ask_consent"];

    private long OptOut((string Id, string Token) player) =>
        (long)((JsonMap)((JsonList)((JsonMap)Read(Ask("GET", Email + $"id/{player.Id}/optouts", null, player.Token))["data"])["apps"])[0])["opt_out"];

    private static int Status(PublisherReply reply) => (int)(long)Read(reply)["status"];
}
