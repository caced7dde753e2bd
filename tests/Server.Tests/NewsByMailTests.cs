using System.Text.RegularExpressions;
using Orvane.Qkit.Services.Common;
using Orvane.Serving;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The whole game at a server that has a mail server.</summary>
public sealed class NewsByMailTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly int _port = Crowd.FindPort();
    private readonly MailServer _mail;
    private readonly PublisherServer _server;

    public NewsByMailTests()
    {
        var port = Crowd.FindPort();
        _mail = new MailServer(port);
        File.WriteAllText(
            Path.Combine(_folder, "mail.txt"), $"server = 127.0.0.1\nport = {port}\nfrom = marzel@example.org\naddress = https://play.example.org\n");
        _server = new PublisherServer(ServerOptions.Read(["--serve", $"{_port}", "--folder", _folder]));
    }

    public override void Dispose()
    {
        base.Dispose();
        Task.Run(async () => await _server.DisposeAsync()).Wait(); // not on the game's thread, which runs no more
        _mail.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>He mistypes his address, then the number, and looks for the letter between two games.</summary>
    [Fact]
    public async Task ThePlayerIsAskedOnceAndGetsTheChestOnce()
    {
        await _server.Start();
        _mail.Open();
        UserFolder.Path = Path.Combine(_folder, "game");
        OrvaneServicesUrls.UseServer(_server.Url);
        StartGame();
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(20);
        ArriveHome();
        var asked = 0;
        Slowly(() =>
        {
            // Until now the game's clock ran ahead of the server, which may have answered too late for it; a busy machine answers late more than once.
            if (asked++ % 300 == 0) JXEngineNotifications.RaiseGameDidLoad();
            return MarketingOptInManager.Instance!.IsEmailAvailable;
        });
        Assert.False(MarketingOptInManager.Instance!.IsMapEmailCardVisible);
        for (var levels = 0; levels < 12 && !World.Get<MarketingOptInDialog>().Exists(); levels++) // others have their say first
        {
            JXUIManager.Instance!.ForceCloseAllDialogs();
            HavePlayed();
            GameNotifications.RaiseRoomReady();
            Host.Run(400);
        }

        Slowly(static () => World.Get<MarketingOptInDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Write("anna.example.org", "Yes");
        Slowly(static () => Says("No letter can go to this address."));
        Write("anna@example.org", "Yes");
        Slowly(() => _mail.Letters.Count == 1 && Find("Confirm") != null);
        JXUIManager.Instance!.CloseDialog(World.Get<MarketingOptInDialog>()!.Object);
        Slowly(static () => World.Get<MarketingOptInDialog>() == null);
        var typed = Packages.Preferences!.GetString("marketing_opt_in_written_to");
        Packages.Preferences.SetString("marketing_opt_in_written_to", ""); // as on another computer
        Assert.True(MarketingOptInManager.Instance.IsMapEmailCardVisible);
        Packages.Preferences.SetString("marketing_opt_in_written_to", typed);

        MarketingOptInManager.Instance.ShowMarketingOptinDialog();
        Slowly(static () => World.Get<MarketingOptInDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Write("12", "Confirm");
        Slowly(static () => Says("The letter has another number."));
        var gold = InventoryHelper.Currency!.GetCount("gold");
        Write(Regex.Match(_mail.Letters.First().Text, @"^\d{6}\r?$", RegexOptions.Multiline).Value.Trim(), "Confirm");
        Slowly(static () => World.Get<MarketingOptInDialog>() == null);
        Assert.Equal(
            (gold + 25, false, 0),
            (InventoryHelper.Currency.GetCount("gold"), MarketingOptInManager.Instance.IsMapEmailCardVisible,
                MarketingOptInManager.Instance.GetRewards().Count));

        MarketingOptInManager.Instance.RestoreFromBlobData([]); // as if the game had ended before it knew
        JXEngineNotifications.RaiseGameDidLoad();
        Slowly(() => InventoryHelper.Currency.GetCount("gold") == gold + 50);
    }

    private static bool Says(string text) =>
        World.Get<MarketingOptInDialog>()!.Object.AllBelow<Label>().Exists(label => label.Text.StartsWith(text, StringComparison.Ordinal));

    private static void Write(string text, string button)
    {
        World.Get<MarketingOptInDialog>()!.Object.Find("Entry")!.Get<TextInput>()!.Value = text;
        Click(button);
    }

    /// <summary>Others answer here, and they take their time: the game, which gives up after some seconds, goes no faster than they do.</summary>
    private static void Slowly(Func<bool> condition, [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string what = "") => Until(
        () =>
        {
            Thread.Sleep(1000 / 60);
            return condition();
        },
        20_000, what);
}
