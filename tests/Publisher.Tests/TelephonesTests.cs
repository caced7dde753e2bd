using Orvane.Core.JsonUtil;
using Orvane.Publishing;
using Xunit;

namespace Tests;

/// <summary>Players leave a telephone number for whoever hosts the server, and for nobody else.</summary>
public sealed class TelephonesTests : PublisherTest
{
    private const string Home = "10.0.0.1";
    private const string Number = "555-010-4477";

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly (string Id, string Token) _anna;

    public TelephonesTests() => _anna = Register(address: Home);

    protected override string? File => Path.Combine(_folder, "publisher.db");

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Also not when he writes that they are to be asked: their numbers would lie open, or be lost.</summary>
    [Fact]
    public void WithoutAKeyNobodyIsAsked()
    {
        System.IO.File.WriteAllText(Path.Combine(_folder, "experiments.txt"), "telephone: on | enabled = 1");
        var line = Look(Show).Split('\n')[^1];
        foreach (var (key, isTaken) in ((string?, bool)[])[(null, false), ("key = 12", false), (line[..^1] + "x", false), (line, true)])
        {
            if (key != null) Write(key);
            Assert.Equal((key, isTaken ? "1" : "0", isTaken ? 200 : 404), (key, Offer(_anna.Token, Home), Leave()));
        }

        Assert.Equal("0", Offer(_anna.Token, "")); // the game that holds the publisher
        Assert.Equal(404, Leave(address: ""));
    }

    [Fact]
    public void OnlyTheHostReadsTheNumber()
    {
        Write(Look(Show).Split('\n')[^1]);
        Assert.Equal(400, Leave("call me"));
        Assert.Equal([200, 200], [Leave("555-010-0000"), Leave()]); // the second one holds
        Assert.Equal($"player {_anna.Id}, Anna: {Number}", Look(Show));
        Assert.All(Directory.GetFiles(_folder), static file =>
            Assert.DoesNotContain("010-4477", System.Text.Encoding.Latin1.GetString(System.IO.File.ReadAllBytes(file))));

        var copy = Path.Combine(_folder, "copy");
        // His editor's
        foreach (var name in (string[])["telephone.txt~", ".telephone.txt.swp"])
            System.IO.File.Copy(Path.Combine(_folder, "telephone.txt"), Path.Combine(_folder, name));
        Assert.Contains("telephone.txt isn't in it", Look(caretaker => caretaker.CopyTo(copy)));
        Assert.DoesNotContain(Directory.GetFiles(copy), static file => file.Contains("telephone", StringComparison.Ordinal));
        using (var other = new Caretaker(copy, () => Clock)) Assert.StartsWith("1 of your players have left", other.ShowTelephones());
        Write("key = " + new string('0', 64));
        Assert.StartsWith("1 of 1 numbers were locked with another key", Look(Show));

        Look(caretaker => caretaker.RemovePlayer(_anna.Id));
        Assert.Equal("Nobody has left a number yet.", Look(Show));
    }

    /// <summary>The host has changed his key, and keeps the old one for what was locked with it.</summary>
    [Fact]
    public void NoKeyLeavesTheServer()
    {
        var old = new string('5', 64);
        Write(Look(Show).Split('\n')[^1], "gold = 40", $"old key = {old}", $"Key = {old}");
        Assert.Equal(["enabled", "gold"], Variables(_anna.Token, Home).Keys);
    }

    /// <summary>He would like to call only some.</summary>
    [Fact]
    public void TheHostSaysWhomToAsk()
    {
        Write(Look(Show).Split('\n')[^1], $"for = {_anna.Id}");
        Assert.Equal(["1", "0"], [Offer(_anna.Token, Home), Offer(Register(address: Home).Token, Home)]);
    }

    private static string Show(Caretaker caretaker) => caretaker.ShowTelephones();

    private string Look(Func<Caretaker, string> errand)
    {
        using var caretaker = new Caretaker(_folder, () => Clock);
        return errand(caretaker);
    }

    private void Write(params string[] lines) => System.IO.File.WriteAllLines(Path.Combine(_folder, "telephone.txt"), lines);

    private int Leave(string number = Number, string address = Home) =>
        Ask("POST", "telephone/v1/app/7", new JsonMap { ["number"] = number, ["name"] = "Anna" }, _anna.Token, address: address).Status;

    private string Offer(string token, string address) => (string)Variables(token, address)["enabled"];

    private JsonMap Variables(string token, string address)
    {
        var answer = Read(
            Ask(
                "POST", "optimize/v3/assignments", new JsonMap { ["assignments"] = new JsonList { new JsonMap { ["experiment"] = "telephone" } } },
                token, address: address));
        return (JsonMap)((JsonMap)((JsonList)answer["data"])[0])["variables"];
    }
}
