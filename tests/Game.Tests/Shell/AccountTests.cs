using Orvane.Publishing;
using Orvane.Qkit.Services.Guilds;
using Orvane.SocialAuth.Anonymous;
using Stage;
using Xunit;

namespace Tests;

/// <summary>Everybody has an account, and keeps it.</summary>
public sealed class AccountTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void AFreshStartHasAnAccountAndTheNextOneTheSame()
    {
        var events = new List<string>();
        var account = SignIn(channel =>
        {
            channel.DeviceRegistered += (_, _) => events.Add("registered");
            channel.Authenticated += (_, _) => events.Add("authenticated");
            channel.Enabled += (_, _) => events.Add("enabled");
        });
        Assert.Equal(["registered", "authenticated", "enabled"], events);
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(_folder, "keys", "anonkey")));
        Assert.Equal(account, SignIn());
        File.Delete(Path.Combine(_folder, "publisher.db"));
        Assert.Equal(account, SignIn()); // the publisher has lost its memory, the player hasn't
    }

    /// <summary>Wherever the first sign-in is cut off, the account that was made by then is the one that stays.</summary>
    [Fact]
    public void WhoIsKilledWhileHeSignsInKeepsHisAccount()
    {
        for (var ticks = 1; ticks < 12; ticks++)
        {
            var made = "";
            Begin(channel => channel.DeviceRegistered += (_, args) => made = args.Session.Qid.ToString());
            Tick(ticks);
            var account = SignIn();
            Assert.True(made == "" || made == account, $"After {ticks} ticks the account {made} was lost.");
            foreach (var file in Directory.GetFiles(_folder, "*", SearchOption.AllDirectories)) File.Delete(file);
        }
    }

    [Fact]
    public void AnAccountThatCantBeReadNowIsNotReplaced()
    {
        var account = SignIn();
        using (new FileStream(Path.Combine(_folder, "keys", "anonkey"), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Begin();
            Tick(30);
            Assert.False(Packages.SocialAuthAnonymous!.Channel!.IsAuthenticated);
        }

        Assert.Equal(account, SignIn());
    }

    /// <summary>An older copy was brought back there, and his number is somebody else's: whoever looks after it can be told who he was.</summary>
    [Fact]
    public void WhomThePublisherDoesntKnowAnyMoreGetsANewNumberAndKnowsHisOldOne()
    {
        var account = SignIn();
        StartAfresh();
        using (var publisher = new Publisher(Path.Combine(_folder, "publisher.db"), static () => DateTime.UtcNow))
            publisher.Database.Run("UPDATE accounts SET salt = randomblob(16)");
        var now = SignIn();
        Assert.NotEqual(account, now);
        Assert.Equal(account, Packages.SocialAuthAnonymous!.Channel!.FormerPlayer);
        Assert.Equal(now, SignIn());
    }

    /// <summary>It is tried every few seconds; nobody wants to read of each time.</summary>
    [Fact]
    public void WhyNobodyIsSignedInStandsInTheLogOnce()
    {
        SignIn();
        var log = new List<string>();
        StageLog.Written += (kind, message, _) =>
        {
            if (kind == LogKind.Warning) log.Add(message);
        };
        Packages.Net!.WebClient.RewriteHook = static request =>
        {
            if (request.Url!.EndsWith("auth/registerDevice", StringComparison.Ordinal)) request.Url = OrvaneConstants.TolmUrl + "nowhere";
        };
        Packages.SocialAuthAnonymous!.Channel!.Disconnect();
        Tick(600);
        Assert.Contains("RegisterDevice failed.", Assert.Single(log));
    }

    [Fact]
    public void ATokenThatDoesntHoldIsRenewedAndTheCallMadeAgain()
    {
        var account = SignIn();
        var client = Packages.ServicesCommon!.Client!;
        client.Session!.SetToken("nonsense", DateTime.MaxValue);
        var answer = End(Packages.AuthPackage!.PlayerId!.GetPidsForPrimaryQids([client.Session.Qid]));
        Assert.True(answer.IsSuccessful);
        Assert.Equal(account, answer.QidMappings!.Single().Value.PlayerId.ToString());
    }

    [Fact]
    public void NewsOfTheOwnGuildComeWithoutAsking()
    {
        SignIn();
        for (var i = 0; i < 30 && !Packages.Beacon!.Client!.IsAuthenticated; i++) Tick();
        var joined = new List<string>();
        Packages.Guild!.Notifier!.PlayerJoined += (_, news) => joined.Add($"{news.PlayerId} {news.GuildId}");
        var player = Packages.ServicesCommon!.Client!.Session!.PlayerId;
        var guild = End(Packages.Guild.Service!.GuildCreate(new GuildCreateParameters(player, "Pips")));
        Tick(2);
        Assert.Equal([$"{player} {guild.SuccessValue}"], joined);
    }

    [Fact]
    public void ThePublisherSaysWhichNamesNobodyWantsToRead()
    {
        File.WriteAllText(Path.Combine(_folder, "words.txt"), "slug");
        ProfanityFilter.GetFilteredID? name = null;
        ProfanityFilter.GetFilteredText? text = null;
        ProfanityFilter.Instance.IDFilter("nobody is asked", answer => name = answer);
        Assert.Equal((1, false), (name!.StatusCode, name.isProfane));
        SignIn();
        ProfanityFilter.Instance.IDFilter("Rose & slug", answer => name = answer);
        ProfanityFilter.Instance.MessageFilter("a slug!", answer => text = answer);
        for (var i = 0; i < 60 && text == null; i++) Tick();
        Assert.Equal((0, true, "Rose & ****", "slug"), (name.StatusCode, name.isProfane, name.filteredID, name.profaneTokens!.Single()));
        Assert.Equal("a ****!", text!.filteredText);
    }

    private void Begin(Action<AnonymousChannel>? watch = null)
    {
        StartAfresh();
        UserFolder.Path = _folder;
        Packages.Init();
        watch?.Invoke(Packages.SocialAuthAnonymous!.Channel!);
        Packages.SocialAuthCommon!.LoginMonitor!.StartMonitoring();
    }

    private static T End<T>(Task<T> task)
    {
        for (var i = 0; i < 60 && !task.IsCompleted; i++) Tick();
        return task.Result;
    }

    private string SignIn(Action<AnonymousChannel>? watch = null)
    {
        Begin(watch);
        for (var i = 0; i < 30 && !Packages.SocialAuthAnonymous!.Channel!.IsAuthenticated; i++) Tick();
        return Packages.ServicesCommon!.Client!.Session!.PlayerId.ToString()!;
    }
}
