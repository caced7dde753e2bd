using Orvane.Ads.Engine;

/// <summary>
/// Stands where an advertiser would. There is none, so it tells nobody who is playing, and the clip that it shows says so; other advertisements it
/// doesn't have. It answers as an advertiser's side does: later, by messages.
/// </summary>
public sealed class TestAds : IAdPlatform
{
    private const string ClipLoaded = "OnRewardedAdLoaded";
    private const float LoadingSeconds = .5f;

    /// <summary>The credit comes first.</summary>
    private const float DismissalSeconds = .1f;

    private readonly HashSet<string> _earned = [];
    private bool _isStarted;
    private bool _isPaused;
    private int _things;

    public object Construct(string className, params object?[] arguments) => new Thing(++_things);

    public object? Call(object target, string method, params object?[] arguments)
    {
        var thing = (Thing)target;
        switch (method, arguments)
        {
            case ("hashCode", _): return thing.Number;
            case ("addAttribute", [string key, ..]): thing.Attributes.Add(key); return null;
            case ("removeAttribute", [string key]): thing.Attributes.Remove(key); return null;
            case ("keyExists", [string key]): return thing.Attributes.Contains(key);
            default: return null;
        }
    }

    public object? CallStatic(string className, string method, params object?[] arguments)
    {
        switch (method, arguments)
        {
            case ("start", _): Start(); return null;
            case ("isStarted", _): return _isStarted;
            case ("isPaused", _): return _isPaused;
            case ("pause" or "resume", _): _isPaused = method == "pause"; return null;
            case ("version", _): return "test";
            case ("createRewardedAd" or "createInterstitialAd" or "createPrestitialAd", _): return new Thing(++_things);
            case ("precacheRewardedAd", [Thing clip]): Load(clip); return null;
            case ("precacheInterstitialAd", [Thing ad]): NativeMessageReceiver.Send("OnInterstitialAdFailedToLoad", $"{ad.Number}"); return null;
            case ("precachePrestitialAd", [Thing ad]): NativeMessageReceiver.Send("OnPrestitialAdFailedToLoad", $"{ad.Number}"); return null;
            case ("isAvailable", [Thing clip]): return clip.LoadedAt <= StageClock.UnscaledNow;
            case ("showRewardedAd", [Thing clip, _, var surface]): Show(clip, surface as string ?? ""); return null;
            case ("destroyRewardedAd", [Thing clip]): clip.LoadedAt = float.PositiveInfinity; return null;
            case ("validateCredit", [_, string id]): Validate(id); return null;
            default: return null;
        }
    }

    private void Start()
    {
        _isStarted = true;
        NativeMessageReceiver.Send("OnSessionStartSuccess", "gam:local");
        NativeMessageReceiver.Send("OnMediatorSdkInitializationFinished", "gam:local");
    }

    private static void Load(Thing clip)
    {
        clip.ImpressionId = Guid.NewGuid().ToString("N");
        clip.LoadedAt = StageClock.UnscaledNow + LoadingSeconds;
        NativeMessageReceiver.Send(ClipLoaded, $"{clip.Number}:{clip.ImpressionId}", LoadingSeconds);
    }

    private void Show(Thing clip, string surface)
    {
        var isShown = clip.LoadedAt <= StageClock.UnscaledNow && ModalDialog.DoModal<TestClipDialog>((bool isSeen) => End(clip, surface, isSeen)).Exists();
        clip.LoadedAt = float.PositiveInfinity;
        NativeMessageReceiver.Send(isShown ? "OnRewardedAdDisplayed" : "OnRewardedAdFailedToDisplay", $"{clip.Number}:{surface}:{clip.ImpressionId}");
    }

    private void End(Thing clip, string surface, bool isSeen)
    {
        if (isSeen)
        {
            _earned.Add(clip.ImpressionId);
            NativeMessageReceiver.Send("OnCreditAvailable", Json.Serialize(new JsonMap { ["impressionId"] = clip.ImpressionId, ["surfaceName"] = surface })!);
        }

        NativeMessageReceiver.Send("OnRewardedAdDismissed", $"{clip.Number}:{(isSeen ? 1 : 0)}:{surface}:{clip.ImpressionId}", DismissalSeconds);
    }

    /// <summary>Each credit holds once.</summary>
    private void Validate(string id)
    {
        var answer = new JsonMap { ["impressionId"] = id };
        if (_earned.Remove(id)) answer["reward"] = new JsonMap { ["type"] = "clip", ["value"] = "1" };
        else (answer["errorCode"], answer["errorMsg"]) = (Credit.E_W2E_REWARD_CLAIMED, "This clip has been paid for.");
        NativeMessageReceiver.Send(answer.ContainsKey("reward") ? "OnValidationSuccess" : "OnValidationFailure", Json.Serialize(answer)!);
    }

    private sealed class Thing(int number)
    {
        public readonly int Number = number;
        public readonly HashSet<string> Attributes = [];
        public string ImpressionId = "";

        /// <summary>In seconds of the game; infinitely late for what isn't coming.</summary>
        public float LoadedAt = float.PositiveInfinity;
    }
}
