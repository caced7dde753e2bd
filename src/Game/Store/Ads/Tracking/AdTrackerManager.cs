/// <summary>
/// Asks the player whether advertisers may recognise him, in a dialog of the game's own, and remembers how often he was asked on this machine. He can
/// earn something with a clip before. Nothing here asks by itself: there is nobody who would track him.
/// </summary>
public partial class AdTrackerManager : Manager<AdTrackerManager>, IUserBlobCallbacks2
{
    public const string Counter = "idfa";

    private const string Settings = "marzelmatch_idfa_";
    private const string SoftPrompt = "soft_prompt";
    private const string HardPrompt = "hard_prompt";

    private int _softPromptSeenCount;

    public AdTrackerDialogHelper DialogHelper => field ??= new();

    public IDFAWatchToEarn IdfaWatchToEarn { get; private set; } = null!;

    /// <summary>Answers on this machine; each is kept at once.</summary>
    public int SoftPromptSeenCount
    {
        get => _softPromptSeenCount;
        set
        {
            (_softPromptSeenCount, SoftPromptLastSeenTimestamp) = (value, JXTime.CurrentUnix());
            JXGameManager.SaveUserBlobImmediate(true);
        }
    }

    public long SoftPromptLastSeenTimestamp { get; private set; }

    /// <summary>The clip has been paid for.</summary>
    public bool HasSeenW2EMotd { get; set; }

    public int CurrentW2EMotdAttemptCount { get; private set; }

    public static string Variant => JXProtoDatabase.GetSetting("idfa_variant");
    public static string PlayerCount => JXProtoDatabase.GetSetting("idfa_playerCount");
    public static int CoinCount => JXProtoDatabase.GetSetting("idfa_coinCount");

    private static bool _forceFlow => JXProtoDatabase.GetSetting(Settings + "forceFlow");

    /// <summary>Who was asked often enough isn't asked by the game any more.</summary>
    private string _flow =>
        SoftPromptSeenCount >= JXProtoDatabase.GetSetting(Settings + "max_re_prompt") || _forceFlow
            ? HardPrompt
            : JXProtoDatabase.GetSetting(Settings + "flow");

    public static GameReward? GetWatchToEarnReward() => GameReward.Create(GameReward.REWARD_INV_GOLD, CoinCount, SourceType.W2E);

    /// <summary>Asked by the card that offers the clip; each time counts.</summary>
    public bool AreAdsAvailable()
    {
        CurrentW2EMotdAttemptCount++;
        JXGameManager.RequestSaveUserBlob();
        if (IdfaWatchToEarn.CheckRequirements()) return true;
        StatManager.TrackCount(Counter, "ad_fill_not_available", 1);
        return false;
    }

    public void ShowPromptAfterW2E()
    {
        if (_flow != SoftPrompt
            || !Packages.IsOnline
            || DialogHelper.ShowSoftPermissionPrompt() is not { } prompt
            || JXGameStateManager.Instance.OrNull() is not { } states)
            return;
        if (states.CurrentState is IdfaWatchToEarnAdState clip) states.PopGameState(clip);
        states.PushGameState(prompt);
    }

    public void SoftPromptPermissionAccepted()
    {
        SoftPromptSeenCount++;
        TrackHardPromptStat("view", "");
    }

    public void SoftPromptPermissionDenied() => SoftPromptSeenCount++;

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpressionInit();
        IdfaWatchToEarn = Object.Add<IDFAWatchToEarn>();
    }
}
