using Orvane.Ads.Engine;
using Orvane.Ads.Engine.DebugMenu;
using Orvane.Ads.Engine.Integration;
using Stage;
using Tests;
using Xunit;

/// <summary>The developer's menu for advertisements, with a hand that clicks in it.</summary>
public class AdDebugMenuTests : DialogTest
{
    private QADEUIManager _menu = null!;

    [Fact]
    public void EveryKindOfSlotOpensItsPageAndBackEndsIt()
    {
        Open();
        Assert.Equal(["Banner", "Interstitial", "Prestitial", "Rewarded clip", "Two rewarded clips", "Custom content", "Custom"], Rows());
        foreach (var (row, isThere) in new (string, Func<QADEManager, bool>)[]
        {
            ("Banner", static ads => ads.IsBannerAdExists("test_banner")), ("Interstitial", static ads => ads.IsInterstitialAdExists("test_interstitial")),
            ("Prestitial", static ads => ads.IsPrestitialAdExists("test_prestitial")), ("Rewarded clip", static ads => ads.IsRewardedAdExists("test_rewarded")),
            ("Custom content", static ads => ads.IsCustomContentExists("test_content")),
        })
        {
            Choose(row);
            Assert.True(isThere(QADEManager.Instance!), row);
            Assert.Equal(row, _menu.GenerateTitleLabel());
            Assert.Empty(Rows());
            _menu.OnBackButtonPressed();
            Tick();
            Assert.False(isThere(QADEManager.Instance!), row);
            Assert.Equal(7, Rows().Length);
        }

        _menu.OnBackButtonPressed();
        Tick();
        Assert.Empty(Rows());
    }

    /// <summary>A clip is loaded, shown and seen to its end; what it has earned is made sure of.</summary>
    [Fact]
    public void AClipPays()
    {
        Preferences.Set("QADE.AutomationDialogEnabled", 0);
        Open();
        Choose("Rewarded clip");
        Press("Precache");
        Tick(40);
        Press("Show");
        Tick(60 * 8);
        Assert.Equal("Reward: clip = 1", Find("Reward").Get<Label>()!.Text);
        Press("Dispose");
        Assert.Equal("Reward: None", Find("Reward").Get<Label>()!.Text);
    }

    /// <summary>The picture of an offer comes from the web, or a notice says why it doesn't.</summary>
    [Theory]
    [InlineData("offer", null)]
    [InlineData("gone", "Error: HTTP 404")]
    public void AnOfferHasItsPicture(string name, string? fault)
    {
        using var server = new ContentServer { Files = { ["offer"] = File.ReadAllBytes(Directory.GetFiles(ContentFolder.At("pictures"), "*.webp")[0]) } };
        Preferences.Set("QADE.AutomationDialogEnabled", 0);
        Open(new Announcer($"{server.Address}/{name}"));
        Choose("Rewarded clip");
        Press("Precache");
        TickUntil(() => fault == null
                ? IsShown()
                : Find("Toast").GetBelow<Label>()?.Text.EndsWith(fault, StringComparison.Ordinal) == true);
        if (fault != null) return;
        Press("Hide picture");
        Assert.False(IsShown());

        bool IsShown() => Screens.Object.AllBelow<PictureWidget>().Exists(static picture => picture.Picture?.Name == "offer");
    }

    [Fact]
    public void ABannerFollowsTheWindowUntilItIsGone()
    {
        Preferences.Set("QADE.AutomationDialogEnabled", 0);
        Open();
        Choose("Banner");
        Press("Show");
        Tick(5);
        Assert.Equal(-326.5f, Strip!.Object.LocalPosition.Y);
        Screen.Resize(1280, 1000);
        Tick(10);
        Assert.Equal(-349.875f, Strip!.Object.LocalPosition.Y);
        Press("Dispose");
        Tick();
        Assert.Null(Strip);
    }

    [Theory]
    [InlineData("BAN", "mine", ":mine")]
    [InlineData("ban", "mine", "")]
    [InlineData("BAN", "mi:ne", "")] // it would come back as two
    public void ASlotOfOnesOwnStays(string type, string name, string stored)
    {
        Open();
        Choose("Custom");
        Choose("Add new custom Ad slot");
        Find("NewSlot").Find("Type")!.Get<TextInput>()!.Value = type;
        Find("NewSlot").Find("Name")!.Get<TextInput>()!.Value = name;
        _menu.OnCustomAdSlotAddButtonPressed();
        Tick();
        Assert.Equal(stored, Preferences.GetString("BAN"));
        if (stored == "") return;
        Assert.Equal(["Add new custom Ad slot", name], Rows());
        Choose(name);
        Assert.True(QADEManager.Instance!.IsBannerAdExists(name));
    }

    [Fact]
    public void WhatWasLoadedCanBeRead()
    {
        Open();
        Choose("Custom content");
        Press("Load");
        Tick(40);
        var item = Screens.Object.AllBelow<QADECell>().First();
        item.OnCellSelectionButtonPushed();
        Tick();
        Assert.Contains("No advertiser.", Find("Payload").GetBelow<ScrollView>()!.Object.GetBelow<Label>()!.Text, StringComparison.Ordinal);
        List<string> heard = [];
        QADEManager.Instance!.OnCustomContentFailedHandleClick += (_, e) => heard.Add($"{e.urlString} {e.errorMessage}");
        Find("Url").Get<TextInput>()!.Value = "file:///a|b";
        Press("Handle click");
        Tick(5);
        Assert.Equal(["file:///a%7Cb This is no page."], heard);
    }

    /// <summary>What was chosen counts at the next start; what nobody has touched stays as the manager has it.</summary>
    [Fact]
    public void SettingsStay()
    {
        Preferences.Set("QADE.EnvironmentDropDownValue", "staging");
        Preferences.Set("QADE.LumbraEnabled", 1);
        Open();
        var ads = QADEManager.Instance!;
        Assert.Equal(
            (AdsRunner.QAPEnvironment.staging, AdsRunner.Mediator.gam, true, false),
            (ads.Environment, ads.DefaultMediator, ads.LumbraEnabled, ads.DevelopmentModeEnabled));
        Assert.Contains("staging.exchange.invalid\", \"lumbra_host_production", QADEUIManager.LumbraConfig, StringComparison.Ordinal);
        _menu.OnSettingsButtonPressed();
        Tick();
        Find("Mediator").Get<DropDown>()!.Value = "helium";
        Assert.Equal((AdsRunner.Mediator.helium, "helium"), (ads.DefaultMediator, Preferences.GetString("QADE.Mediator")));
        World.Get<TestDemo>()!.Dispose();
        Assert.True(ads.IsPaused()); // nobody is there to be asked
    }

    [Fact]
    public void NoticesWaitForEachOther()
    {
        Open();
        Assert.Equal((true, false), (UIToastManager.Instance!.Toast("one", 1), UIToastManager.Instance.Toast("two", 1)));
        Assert.Equal("one", Find("Toast").GetBelow<Label>()!.Text);
        Tick(65);
        Assert.Equal("two", Find("Toast").GetBelow<Label>()!.Text);
        Tick(65);
        Assert.Null(Screens.Object.AllBelow<Label>().FirstOrDefault(static label => label.Text == "two" && label.Object.IsActiveInScene));
    }

    private static TestBanner? Strip => World.Get<TestBanner>();

    private void Open(IAdPlatform? platform = null)
    {
        NativeInterface.Platform = platform ?? new TestAds();
        new SceneObject("Engine").Add<QADEManager>().AppID = "app";
        QADEManager.Instance!.NetworksTestModeEnabled = true;
        _menu = QADEUIManager.Build(Screens.Object);
        new SceneObject("Start").Add<TestDemo>();
        _menu.ShowMenu();
        Tick(5);
    }

    private string[] Rows() => [.. Screens.Object.AllBelow<QADECell>().Select(static cell => cell.id)];

    private void Choose(string row)
    {
        Screens.Object.AllBelow<QADECell>().First(cell => cell.id == row).OnCellSelectionButtonPushed();
        Tick(2);
    }

    private void Press(string text)
    {
        ButtonOf(_menu.Object, text).Get<Button>()!.Click();
        Tick();
    }

    private SceneObject Find(string name) => Screens.Object.Find(name)!;

    /// <summary>Has a picture for each offer.</summary>
    private sealed class Announcer(string url) : IAdPlatform
    {
        private readonly TestAds _ads = new();

        public object? Construct(string className, params object?[] arguments) => _ads.Construct(className, arguments);
        public object? Call(object target, string method, params object?[] arguments) => _ads.Call(target, method, arguments);
        public object? CallStatic(string className, string method, params object?[] arguments) =>
            method == "getOfferImageURL" ? url : _ads.CallStatic(className, method, arguments);
    }
}
