using System.Diagnostics;
using System.Globalization;
using Orvane.Publishing;
using Orvane.Serving;
using Xunit;

namespace Tests;

/// <summary>The server with a mail server beside it.</summary>
public sealed class MailTests : IDisposable
{
    private const int Players = 100;

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly int _port = Crowd.FindPort();
    private readonly int _mailPort = Crowd.FindPort();

    public MailTests() => File.WriteAllText(
        Path.Combine(_folder, "mail.txt"), $"server = 127.0.0.1\nport = {_mailPort}\nfrom = marzel@example.org\naddress = https://play.example.org/marzel\n");

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>
    /// First the mail server is away; it knows one of them not at all, and hangs up in the middle of a letter. And the server itself is killed.
    /// </summary>
    [Fact]
    public async Task AHundredLettersArriveOnceWhateverHappens()
    {
        WriteTo(Players);
        using var mail = new MailServer(_mailPort) { Unknown = "p7@example.org", HangsUpAt = 20 };
        mail.Open();
        for (var kills = 0; kills < 3; kills++)
        {
            var before = mail.Letters.Count;
            using var server = Start();
            await Until(() => mail.Letters.Count >= before + 12);
            server.Kill();
            await server.WaitForExitAsync(TestContext.Current.CancellationToken);
        }

        using (var server = Start())
        {
            await Until(() => Count("sent") + Count("refused") + Count("unsure") == Players);
            server.Kill();
            await server.WaitForExitAsync(TestContext.Current.CancellationToken);
        }

        Assert.Equal(mail.Letters.Count, mail.Letters.Select(static letter => letter.To).Distinct().Count());
        Assert.Equal(1, Count("refused"));
        Assert.InRange(mail.Letters.Count, Players - 1 - Count("unsure"), Players - 1);
        Assert.InRange(Count("unsure"), 0, 3);
        Assert.All(mail.Letters, static letter =>
        {
            Assert.Contains("List-Unsubscribe-Post: List-Unsubscribe=One-Click", letter.Text);
            Assert.Contains("<https://play.example.org/marzel/letters/end/", letter.Text);
        });
    }

    /// <summary>His own mail server, on the same machine, wants a login over a locked connection; and it doesn't take more than one letter a day.</summary>
    [Fact]
    public async Task WhatIsWrongBetweenHostAndMailServerCostsNobodyHisLetter()
    {
        await File.AppendAllTextAsync(Path.Combine(_folder, "mail.txt"), "user = marzel\npassword = grün & gold", TestContext.Current.CancellationToken);
        WriteTo(2);
        using var mail = new MailServer(_mailPort) { Login = ("marzel", "grün & gold"), Most = 1 };
        mail.Open();
        using var server = Start();
        Assert.Contains("it answers with 550 5.4.5", await server.StandardError.ReadLineAsync(TestContext.Current.CancellationToken));
        await Until(() => Count("sent") == 1);
        Assert.Equal((1, 0), (Count("waiting"), Count("refused")));
        var copy = Path.Combine(_folder, "copy"); // who goes on from there can't know of that one
        using (var caretaker = new Caretaker(_folder, static () => DateTime.UtcNow)) caretaker.CopyTo(copy);
        using (var caretaker = new Caretaker(copy, static () => DateTime.UtcNow))
            Assert.Contains("1 sent, 0 waiting, 0 refused, 1 perhaps sent", caretaker.ShowLetters());
        server.Kill();
        await server.WaitForExitAsync(TestContext.Current.CancellationToken);
    }

    [Theory]
    [InlineData("server = mail.example.org", "mail.txt needs a line that begins with \"from =\".")]
    [InlineData("# to be done", "mail.txt is there")]
    [InlineData("pasword = secret", "mail.txt has a line that isn't")]
    [InlineData("server = a\nport = many\nfrom = a@example.org\naddress = https://a", "The port in mail.txt")]
    [InlineData("server = a\nfrom = a@example.org\naddress = play.example.org", "What stands behind \"address =\"")]
    public void WhatItsSettingsLackIsSaidWithoutThePassword(string settings, string expected)
    {
        File.WriteAllText(Path.Combine(_folder, "mail.txt"), settings);
        var message = Assert.Throws<FormatException>(() => MailSettings.Read(_folder)).Message;
        Assert.StartsWith(expected, message);
        Assert.DoesNotContain("secret", message);
    }

    /// <summary>To so many players who have asked for letters.</summary>
    private void WriteTo(int players)
    {
        using (var publisher = new Publisher(Path.Combine(_folder, "publisher.db"), static () => DateTime.UtcNow))
            for (var i = 0; i < players; i++)
                publisher.Database.Run("INSERT INTO mail_addresses VALUES ($0, 1, $1, $1, 'en_US', '', 0, 0)", 2_000_000 + i, $"p{i}@example.org");
        using var caretaker = new Caretaker(_folder, static () => DateTime.UtcNow);
        var letter = Path.Combine(_folder, "letter");
        File.WriteAllText(letter, "The fair\nIt opens on Friday.\n.\nYours, Märzel");
        Assert.StartsWith($"It goes to {players} players", caretaker.WriteLetter(letter));
    }

    private static async Task Until(Func<bool> condition)
    {
        for (var i = 0; i < 1200 && !condition(); i++) await Task.Delay(50, TestContext.Current.CancellationToken);
        Assert.True(condition());
    }

    private int Count(string what)
    {
        using var caretaker = new Caretaker(_folder, static () => DateTime.UtcNow);
        var words = caretaker.ShowLetters().Split(": ", 2)[1].Split(", ");
        return Array.Find(words, word => word.Contains(what == "unsure" ? "perhaps" : what, StringComparison.Ordinal)) is { } found
            ? int.Parse(found.Split(' ')[0], CultureInfo.InvariantCulture)
            : 0;
    }

    /// <summary>As a host does it, in a process of its own.</summary>
    private Process Start() =>
        Process.Start(
            new ProcessStartInfo(
                "dotnet",
                [typeof(PublisherServer).Assembly.Location, "--serve", $"{_port}", "--folder", _folder])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true
            })!;
}
