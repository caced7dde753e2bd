using System.Globalization;
using System.Text;
using Orvane.Ads.Engine;
using Orvane.Ads.Engine.Integration;
using Stage;
using Xunit;

/// <summary>Advertisements as they are tried out: strips, content that the game draws itself, and the manager that holds them all.</summary>
public class AdIntegrationTests : DialogTest
{
    private readonly Recorder _platform = new();

    public AdIntegrationTests() => NativeInterface.Platform = _platform;

    [Theory]
    [InlineData(1080, 2340, 440, BannerRectangle.BannerPosition.Bottom, "60 2190 960 150")]
    [InlineData(1080, 2340, 440, BannerRectangle.BannerPosition.Middle, "60 1095 960 150")]
    [InlineData(1080, 2340, 440, BannerRectangle.BannerPosition.Top, "60 0 960 150")]
    [InlineData(1920, 1200, 320, BannerRectangle.BannerPosition.Top, "232 0 1456 180")] // a little above seven inches
    [InlineData(1001, 500, 0, BannerRectangle.BannerPosition.Bottom, "227 433 546 67")] // each half loses its own half pixel
    public void ABannerLiesWhereItShould(int width, int height, float dots, BannerRectangle.BannerPosition position, string expected)
    {
        Screen.Resize(width, height, dots / 96);
        var place = new BannerRectangle(position);
        place.CalculateDimensions();
        Assert.Equal(expected, $"{place.X} {place.Y} {place.Width} {place.Height}");
    }

    /// <summary>A camera at the upper edge, a bar at the lower one.</summary>
    [Fact]
    public void ABannerStaysClearOfWhatTheDisplayKeeps()
    {
        Screen.Resize(1080, 2340, 440 / 96f);
        Screen.SafeArea = new(0, 60, 1080, 2180);
        var place = new BannerRectangle();
        List<int> rows = [];
        foreach (var position in (BannerRectangle.BannerPosition[])[BannerRectangle.BannerPosition.Top, BannerRectangle.BannerPosition.Bottom])
            foreach (var isSafe in (bool[])[true, false])
            {
                place.CalculateDimensions(position, isSafe);
                rows.Add(place.Y);
            }

        Assert.Equal([100, 0, 2130, 2190], rows);
    }

    [Theory]
    [InlineData("OnCustomContentLoaded", "|slot", "loaded slot:")]
    [InlineData("OnCustomContentLoaded", "|slot|7:other:{a|b:c}", "loaded slot: 7 other {a|b:c}")]
    [InlineData("OnCustomContentLoaded", "", "")]
    [InlineData("OnCustomContentLoaded", "|slot|7:other", "")]
    [InlineData("OnCustomContentLoaded", "|slot|7:other:*", "")] // nobody can read it
    [InlineData("OnCustomContentFailedToLoad", "|slot|empty", "failed slot empty")]
    [InlineData("OnCustomContentFailedToLoad", "|slot", "")]
    [InlineData("OnHandledClick", "|slot|7|page", "clicked slot 7 page")]
    [InlineData("OnHandledClick", "|slot|7|page|more", "clicked   ")]
    [InlineData("OnFailedHandleClick", "|slot|7|page|gone", "not clicked slot 7 page gone")]
    public void ContentComesAsItWasSent(string name, string message, string expected)
    {
        NativeInterface.Initialize();
        using var loader = new CustomContentLoader();
        var heard = "";
        loader.ContentLoaded += (_, e) => heard += $"loaded {e.adSlotName}:"
            + string.Concat(e.customContents!.Select(item => $" {item.lineItemId} {item.slotName} {item.JSONPayloadString}"));
        loader.ContentFailedToLoad += (_, e) => heard += $"failed {e.adSlotName} {e.errorMessage}";
        loader.HandledClick += (_, e) => heard += $"clicked {e.adSlotName} {e.lineItemId} {e.urlString}";
        loader.FailedHandleClick += (_, e) => heard += $"not clicked {e.adSlotName} {e.lineItemId} {e.urlString} {e.errorMessage}";
        NativeMessageReceiver.Receive(name,
            _platform.LastNumber + message.Replace("{a|b:c}", Convert.ToBase64String(Encoding.UTF8.GetBytes("{a|b:c}")), StringComparison.Ordinal));
        Assert.Equal(expected, heard);
    }

    [Theory]
    [InlineData(0, "", "unknown Empty appID and Invalid clientID 0 False")]
    [InlineData(-2, "app", "unknown Invalid clientID -2 False")]
    [InlineData(3, "app", "gam ready True")]
    public void AStartSaysHowItWent(int client, string app, string expected)
    {
        var manager = Make();
        var heard = "";
        manager.OnSDKInitialized += (sdk, message) => heard += $"{sdk} {message} {manager.IsInitialized}";
        manager.SetAppID(app);
        manager.InitializeSDKWithQadeContext(client, null);
        if (manager.IsStarted()) NativeMessageReceiver.Receive("OnMediatorSdkInitializationFinished", "gam:ready");
        Assert.Equal(expected, heard);
        Assert.Equal(expected.StartsWith("gam", StringComparison.Ordinal), _platform.Calls.Contains("start"));
    }

    /// <summary>Started twice, everything is heard once, and what the slots held has been given back.</summary>
    [Fact]
    public void ASecondStartBeginsAgain()
    {
        var manager = Start();
        manager.CreateBannerAd("strip", 320, 50);
        manager.CreateBannerAd("strip");
        Assert.Equal(1, _platform.Calls.Count(static call => call == "createBannerView"));
        manager.InitializeSDKWithQadeContext(3, null);
        Assert.False(manager.IsBannerAdExists("strip"));
        Assert.Contains("destroyBannerAd", _platform.Calls);
        var heard = 0;
        manager.OnMakeTrackCall += call =>
        {
            heard++;
            Assert.Equal("counter: kingdom:b phylum:c class:d family:e genus:f value:g milestone:h:i", call.ToString());
        };
        NativeMessageReceiver.Receive("OnMakeTrackCall", ":b:c:d:e:f:g:h:i");
        Assert.Equal(1, heard);
    }

    [Theory]
    [InlineData("OnValidationSuccess", """ "reward":{"type":"gold","value":"5"} """, "gold 5", true)]
    [InlineData("OnValidationSuccess", """ "reward":null """, " Validation Error", false)]
    [InlineData("OnValidationFailure", """ "errorCode":"40964" """, " Validation Error", true)]
    [InlineData("OnValidationFailure", """ "errorCode":"7" """, " Validation Error", false)]
    public void ACreditIsMadeSureOf(string answer, string says, string expected, bool isOver)
    {
        var manager = Start();
        var heard = "";
        manager.OnCreditValidationSuccess += e => heard += $"{e.RewardType} {e.RewardValue}";
        manager.OnCreditValidationFailure += e => heard += $"{e.ErrorCode} {e.ErrorMessage}";
        NativeMessageReceiver.Receive("OnCreditAvailable", """{"impressionId":"x","slotName":"clip"}""");
        NativeMessageReceiver.Receive(answer, $$"""{"impressionId":"x",{{says}}}""");
        Assert.Equal((expected, isOver), (heard, _platform.Calls.Contains("notifyCreditProcessed")));
    }

    [Fact]
    public void ThereIsOneManager()
    {
        Assert.Null(QADEManager.Instance);
        var (first, second) = (Make(), Make());
        Assert.Equal((true, false), (first.Exists(), second.Exists()));
        Assert.Same(first, QADEManager.Instance);
    }

    /// <summary>Whoever plays sees clips and nothing else; the rest is there for who tries it out.</summary>
    [Theory]
    [InlineData(false, "OnInterstitialAdFailedToLoad OnBannerAdFailedToDisplay OnCustomContentFailedToLoad")]
    [InlineData(true, "OnInterstitialAdLoaded OnBannerAdDisplayed OnCustomContentLoaded")]
    public void OnlyWhoTriesThemOutSeesAdvertisements(bool isTest, string expected)
    {
        NativeInterface.Platform = new TestAds();
        var manager = Make();
        manager.NetworksTestModeEnabled = isTest;
        manager.InitializeSDKWithQadeContext(3, "app", null);
        List<string> heard = [];
        manager.OnInterstitialAdLoaded += (_, _) => heard.Add("OnInterstitialAdLoaded");
        manager.OnInterstitialAdFailedToLoad += (_, _) => heard.Add("OnInterstitialAdFailedToLoad");
        manager.OnBannerAdDisplayed += (_, _) => heard.Add("OnBannerAdDisplayed");
        manager.OnBannerAdFailedToDisplay += (_, _) => heard.Add("OnBannerAdFailedToDisplay");
        manager.OnCustomContentLoaded += (_, _) => heard.Add("OnCustomContentLoaded");
        manager.OnCustomContentFailedToLoad += (_, _) => heard.Add("OnCustomContentFailedToLoad");
        manager.PrecacheInterstitialAd("between");
        manager.PrecachePrestitialAd("before");
        Tick(40);
        Assert.Equal((isTest, isTest), (manager.GetInterstitialAd("between")?.Available, manager.GetPrestitialAd("before")?.Available));
        manager.ShowBannerAd("strip");
        Tick(5);
        manager.LoadCustomContentLoader("own");
        Tick(40);
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Equal(isTest ? "strip" : null, manager.GetLastBannerImpressionDetails()?.slotName);
    }

    [Fact]
    public void WhatIsTriedOutCanBeTakenBack()
    {
        NativeInterface.Platform = new TestAds();
        var vario = new VarioContext();
        vario.AddAttribute("name", "Marzel Match");
        Assert.True(vario.KeyExists("name"));
        vario.RemoveAttribute("name");
        Assert.False(vario.KeyExists("name"));
    }

    private static QADEManager Make() => new SceneObject("Advertisements").Add<QADEManager>();

    private static QADEManager Start()
    {
        var manager = Make();
        manager.InitializeSDKWithQadeContext(3, "app", null);
        return manager;
    }

    /// <summary>Notes what it is asked, and answers nothing by itself.</summary>
    private sealed class Recorder : IAdPlatform
    {
        public readonly List<string> Calls = [];

        public string LastNumber { get; private set; } = "";

        public object? Construct(string className, params object?[] arguments) => new();

        public object? Call(object target, string method, params object?[] arguments)
        {
            if (method != "hashCode") return null;
            LastNumber = target.GetHashCode().ToString(CultureInfo.InvariantCulture);
            return target.GetHashCode();
        }

        public object? CallStatic(string className, string method, params object?[] arguments)
        {
            Calls.Add(method);
            return method == "isStarted" ? Calls.Contains("start") : method.StartsWith("create", StringComparison.Ordinal) ? new object() : null;
        }
    }
}
