using Orvane.Ads.Engine;

/// <summary>
/// Stands where an advertiser would. There is none, so it tells nobody who is playing, and whatever it shows says so: clips for everybody, the rest
/// only for who tries advertisements out. It answers as an advertiser's side does: later, by messages.
/// </summary>
public sealed partial class TestAds : IAdPlatform
{
    private const string Clip = "Rewarded";
    private const string Interstitial = "Interstitial";
    private const string Prestitial = "Prestitial";
    private const float LoadingSeconds = .5f;

    /// <summary>The credit comes first.</summary>
    private const float DismissalSeconds = .1f;

    private readonly HashSet<string> _earned = [];
    private Thing? _options;
    private bool _isPaused;
    private int _things;

    private bool IsTriedOut => _options is { IsTest: true };

    public object Construct(string className, params object?[] arguments) => Make();

    public object? Call(object target, string method, params object?[] arguments)
    {
        var thing = (Thing)target;
        switch (method, arguments)
        {
            case ("hashCode", _): return thing.Number;
            case ("addAttribute", [string key, ..]): thing.Attributes.Add(key); return null;
            case ("removeAttribute", [string key]): thing.Attributes.Remove(key); return null;
            case ("keyExists", [string key]): return thing.Attributes.Contains(key);
            case ("setNetworksTestModeEnabled", [bool isOn]): thing.IsTest = isOn; return null;
            default: return null;
        }
    }

    public object? CallStatic(string className, string method, params object?[] arguments)
    {
        switch (method, arguments)
        {
            case ("start", [_, _, _, _, _, Thing options, ..]): Start(options); return null;
            case ("isStarted", _): return _options != null;
            case ("isPaused", _): return _isPaused;
            case ("pause" or "resume", _): _isPaused = method == "pause"; return null;
            case ("version", _): return "test";
            case ("getLastBannerImpressionDetails", _): return _lastBanner;
            case ("getLastFullScreenImpressionDetails", _): return _lastFullScreen;

            case ("createRewardedAd", [_, string slot]): return Make(Clip, slot);
            case ("createInterstitialAd", [_, string slot]): return Make(Interstitial, slot);
            case ("createPrestitialAd", [_, string slot]): return Make(Prestitial, slot);
            case ("precacheRewardedAd" or "precacheInterstitialAd" or "precachePrestitialAd", [Thing ad]): Load(ad); return null;
            case ("isAvailable" or "isInterstitialAdAvailable" or "isPrestitialAdAvailable", [Thing ad]): return ad.IsLoaded;
            case ("showRewardedAd", [Thing ad, _, var surface]): Show(ad, surface as string ?? ""); return null;
            case ("showInterstitialAd", [Thing ad, var surface]): Show(ad, surface as string ?? ""); return null;
            case ("showIfAvailable", [Thing { IsLoaded: true } ad]): Show(ad, ""); return null;
            case ("destroyRewardedAd" or "destroyInterstitialAd" or "destroyPrestitialAd", [Thing ad]): ad.LoadedAt = float.PositiveInfinity; return null;
            case ("validateCredit", [_, string id]): Validate(id); return null;

            case ("createBannerView", [_, string slot, ..]): return Make("Banner", slot);
            case ("setFrame", [_, Thing banner, int x, int y, int width, int height]): Place(banner, new(x, y, width, height)); return null;
            case ("showBannerAd", [Thing banner]): ShowBanner(banner); return null;
            case ("hide" or "destroyBannerAd", [Thing banner]): TakeAway(banner); return null;

            case ("createCustomContentLoader", _): return Make();
            case ("loadCustomContent", [_, Thing loader, string slot]): LoadContent(loader, slot); return null;
            case ("destroyCustomContent", [string id]): _content.Remove(id); return null;
            case ("trackAndHandleClickedCustomContent", [string id, string url]): FollowContent(id, url); return null;
            default: return null;
        }
    }

    private Thing Make(string kind = "", string slot = "") => new(++_things, kind, slot);

    private void Start(Thing options)
    {
        _options = options;
        NativeMessageReceiver.Send("OnSessionStartSuccess", "gam:local");
        NativeMessageReceiver.Send("OnMediatorSdkInitializationFinished", "gam:local");
    }

    private void Load(Thing ad)
    {
        if (ad.Kind != Clip && !IsTriedOut)
        {
            Tell(ad, "FailedToLoad");
            return;
        }

        ad.ImpressionId = Guid.NewGuid().ToString("N");
        ad.LoadedAt = StageClock.UnscaledNow + LoadingSeconds;
        Tell(ad, "Loaded", ad.Kind == Clip ? ":" + ad.ImpressionId : "", LoadingSeconds);
    }

    private void Show(Thing ad, string surface)
    {
        var isShown = ad.IsLoaded && ModalDialog.DoModal<TestClipDialog>((bool isSeen) => End(ad, surface, isSeen)).Exists();
        ad.LoadedAt = float.PositiveInfinity;
        if (isShown) _lastFullScreen = NoteImpression(ad);
        Tell(ad, isShown ? "Displayed" : "FailedToDisplay", Where(ad, surface));
    }

    private void End(Thing ad, string surface, bool isSeen)
    {
        if (ad.Kind != Clip)
        {
            if (isSeen) Tell(ad, "Dismissed", Where(ad, surface));
            else Tell(ad, "Skipped");
            return;
        }

        if (isSeen)
        {
            _earned.Add(ad.ImpressionId);
            NativeMessageReceiver.Send(
                "OnCreditAvailable", Json.Serialize(new JsonMap { ["impressionId"] = ad.ImpressionId, ["slotName"] = ad.Slot, ["surfaceName"] = surface })!);
        }

        Tell(ad, "Dismissed", (isSeen ? ":1" : ":0") + Where(ad, surface), DismissalSeconds);
    }

    /// <summary>Each credit holds once.</summary>
    private void Validate(string id)
    {
        var answer = new JsonMap { ["impressionId"] = id };
        if (_earned.Remove(id)) answer["reward"] = new JsonMap { ["type"] = "clip", ["value"] = "1" };
        else (answer["errorCode"], answer["errorMsg"]) = (Credit.E_W2E_REWARD_CLAIMED, "This clip has been paid for.");
        NativeMessageReceiver.Send(answer.ContainsKey("reward") ? "OnValidationSuccess" : "OnValidationFailure", Json.Serialize(answer)!);
    }

    private static string Where(Thing ad, string surface) => ad.Kind switch
    {
        Clip => $":{surface}:{ad.ImpressionId}",
        Interstitial => ":" + surface,
        _ => "",
    };

    private static void Tell(Thing ad, string what, string more = "", float seconds = 0) =>
        NativeMessageReceiver.Send($"On{ad.Kind}Ad{what}", ad.Number + more, seconds);

    private sealed class Thing(int number, string kind, string slot)
    {
        public readonly int Number = number;
        public readonly string Kind = kind;
        public readonly string Slot = slot;
        public readonly HashSet<string> Attributes = [];
        public string ImpressionId = "";

        /// <summary>Of options: whoever starts with them tries advertisements out.</summary>
        public bool IsTest;

        /// <summary>In seconds of the game; infinitely late for what isn't coming.</summary>
        public float LoadedAt = float.PositiveInfinity;

        /// <summary>Of a banner, in pixels of the window from its upper left.</summary>
        public Rect Frame;

        public TestBanner? Banner;

        public bool IsLoaded => LoadedAt <= StageClock.UnscaledNow;
    }
}
