using System.Globalization;
using Orvane.Qkit.Services.Messaging;

/// <summary>
/// News by mail, from whoever hosts the publisher and has a mail server. The player is asked at home, once, and late enough to know what he would hear of. He
/// types his address himself and confirms it with a number from the first letter; who has said no finds the question in the menu beside the map.
/// </summary>
public sealed class MarketingOptInManager : Manager<MarketingOptInManager>, IUserBlobCallbacks2
{
    private const string ENABLED = "marketing_opt_in_enabled";
    private const string REWARD_ID = "marketing_opt_in_reward_ID";
    private const string LEVEL_LOCK = "marketing_opt_in_level_lock";
    private const string HAS_CHOOSEN_NO = "HasChoosenNo";
    private const string HAS_CHOOSEN_YES = "HasChoosenYes";

    /// <summary>Where the system's own sign-in leaves an address.</summary>
    private const string APPLE_EMAIL_KEY = "siwa_email";
    private const string NotProvided = "no-email-provided";

    /// <summary>To which a number has been sent.</summary>
    private const string WrittenToKey = "marketing_opt_in_written_to";

    private const string Counted = "email_marketing_dialog";

    private bool _shouldShowConsentPopup;
    private bool _hasAcceptedConsent;
    private bool _hasChoosenNo;
    private bool _currentOptedInStatus;

    /// <summary>Somebody here writes letters, so that the player can give an address.</summary>
    public bool IsEmailAvailable { get; private set; }

    public static bool IsExperimentEnabled => JXProtoDatabase.GetSetting(ENABLED);

    public static int GetLevelLock => JXProtoDatabase.GetSetting(LEVEL_LOCK);

    public static bool HasCrossedLevelLock =>
        GameProgressManager.Instance.OrNull()?.IsLevelComplete(GetLevelLock.ToString(CultureInfo.InvariantCulture)) == true;

    /// <summary>The player gets no letters now, and isn't asked any more: also when he has typed his address on another computer.</summary>
    public bool IsMapEmailCardVisible => IsPossible && (_hasChoosenNo || _hasAcceptedConsent || !_shouldShowConsentPopup) && !_currentOptedInStatus;

    /// <summary>An address whose number is still missing; empty for none.</summary>
    public static string WrittenTo
    {
        get => Packages.Preferences?.GetString(WrittenToKey) ?? "";
        private set => Packages.Preferences?.SetString(WrittenToKey, value);
    }

    private bool IsPossible => IsEmailAvailable && IsExperimentEnabled && HasCrossedLevelLock && Packages.IsOnline;

    private bool ShouldAsk => IsPossible && SocketManager.Instance.OrNull() is { } sockets && sockets.GetNewlyAffordableSocket(false, false) == null
        && FactoryRevealManager.Instance.OrNull() is { OpeningOrQueuedDialog: false } && !FTUEManager.AnyFTUEActive && _shouldShowConsentPopup
        && !_hasAcceptedConsent;

    /// <summary>As far as the game knows it: the player only has to look whether it is right.</summary>
    public static string GetEmail() =>
        WrittenTo is { Length: > 0 } typed ? typed : Packages.Preferences?.GetString(APPLE_EMAIL_KEY) is { } known and not NotProvided ? known : "";

    /// <summary>For a yes that holds, once.</summary>
    public IReadOnlyList<GameReward> GetRewards() =>
        _hasAcceptedConsent
            ? []
            : [.. GameRewardManager.ParseRewards(
                JXProtoDatabase.GetSetting(REWARD_ID), SourceType.Marketing, new TaxonomyWrapper("game_grant", "email_subscription_reward")).Take(1)];

    public void ShowMarketingOptinDialog() => Dialogs.OpenOnce(new MarketingOptInDialog(this));

    /// <summary>Sends the first letter there, with the number.</summary>
    /// <returns>What is wrong; null when it is on its way.</returns>
    public async Task<SaveEmailContactError?> SaveEmail(string email)
    {
        if (Packages.Messaging?.Service is not { } service) return SaveEmailContactError.PreconditionFailure;
        var saved = await service.SaveEmailContact(email, QLocManager.Instance.OrNull()?.Locale ?? QLocManager.DefaultLocale);
        if (!saved.IsSuccessful) return saved.ErrorValue;
        (WrittenTo, _shouldShowConsentPopup) = (email, false);
        return null;
    }

    /// <param name="number">For a yes: from the first letter.</param>
    /// <returns>What is wrong, if something is; and what the player has got for his yes.</returns>
    public async Task<(OptInStatusError? Fault, IReadOnlyList<GameReward> Rewards)> SetOptinStatus(bool isWanted, string number = "")
    {
        if (Packages.Messaging?.Service is not MessagingServiceV2 service) return (OptInStatusError.PreconditionFailure, []);
        var set = await service.SetOptInStatusV2(isWanted, number);
        if (!set.IsSuccessful)
        {
            Log(set.ErrorInfo!.Message, nameof(service.SetOptInStatusV2));
            return (set.ErrorValue, []);
        }

        if (isWanted) return (null, SetChooseYes());
        SetChooseNo();
        return (null, []);
    }

    public static void StatsViewDialog() => Count("view");

    public static void StatsClickSubscribe() => Count("click_opt_in");

    public static void StatsClickNoThanks() => Count("click_opt_out");

    public BlobSaveDictionary GetBlobDataToSave() => new() { { HAS_CHOOSEN_NO, _hasChoosenNo }, { HAS_CHOOSEN_YES, _hasAcceptedConsent } };

    public void RestoreFromBlobData(JsonMap data) =>
        (_hasChoosenNo, _hasAcceptedConsent) = (OrvaneUtil.GetOrDefault(data, HAS_CHOOSEN_NO, false), OrvaneUtil.GetOrDefault(data, HAS_CHOOSEN_YES, false));

    protected override void OnCreated()
    {
        base.OnCreated();
        JXEngineNotifications.OnEmailObtained += CheckForEmail;
        JXEngineNotifications.GameDidLoad += OnGameDidLoad;
        GameNotifications.OnRoomReady += EnterRoom;
        if (Packages.Net is { } net) net.NetStatus.StatusChanged += OnConnectionChanged;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.OnEmailObtained -= CheckForEmail;
        JXEngineNotifications.GameDidLoad -= OnGameDidLoad;
        GameNotifications.OnRoomReady -= EnterRoom;
        if (Packages.Net is { } net) net.NetStatus.StatusChanged -= OnConnectionChanged;
    }

    private static void Count(string phylum) => StatManager.TrackCount("dialog", Counted, phylum, 0);

    /// <summary>No address stands in it.</summary>
    private static void Log(string? message, string call) => JXDebugLog.SplunkLog(message ?? "", JXDebugLog.ErrorType.Marketing, call);

    private void OnGameDidLoad() => CheckForEmail("");

    /// <summary>The game may have begun without one, and nobody has answered then.</summary>
    private void OnConnectionChanged(object? sender, EventArgs args)
    {
        if (Packages.IsOnline && !IsEmailAvailable && JXStartupManager.Finished) CheckForEmail("");
    }

    private void EnterRoom()
    {
        if (ShouldAsk) ByItself.Invite(ENABLED, ShowMarketingOptinDialog, () => ShouldAsk);
    }

    /// <summary>Nothing is sent to an address because the system knows it: the player is asked first.</summary>
    private void CheckForEmail(string email) => RefreshMessagingOptinStatus(GetEmail());

    private async void RefreshMessagingOptinStatus(string email)
    {
        if (Packages.Messaging?.Service is not MessagingServiceV2 service) return;
        var consent = await service.ShouldShowConsentPrompt(email == "" ? NotProvided : email);
        _shouldShowConsentPopup = consent.IsSuccessful && consent.SuccessValue!.ShowConsent;
        if (_shouldShowConsentPopup) WrittenTo = ""; // nobody here knows of that number: another server has written it, or it is too old
        if (!consent.IsSuccessful) Log(consent.ErrorInfo!.Message, nameof(service.ShouldShowConsentPrompt));
        var status = await service.GetOptInStatusV2();
        (IsEmailAvailable, _currentOptedInStatus) = (status.IsSuccessful, status.IsSuccessful && status.SuccessValue!.OptIn);
        if (!_currentOptedInStatus || _hasAcceptedConsent) return;
        var rewards = SetChooseYes(); // the game ended before he heard that his number was right
        if (rewards.Count > 0)
            InterstitialManager.Instance.OrNull()?.QueueRewardInterstitial(
                new List<GameReward>(rewards), new Taxonomy("email_subscription_reward", "view", null, null, null));
    }

    /// <summary>His yes and what he gets for it stand in one save.</summary>
    private IReadOnlyList<GameReward> SetChooseYes()
    {
        var rewards = GetRewards();
        (_currentOptedInStatus, _hasAcceptedConsent, _shouldShowConsentPopup, WrittenTo) = (true, true, false, "");
        GameRewardManager.Give(rewards);
        return rewards;
    }

    private void SetChooseNo()
    {
        (_hasChoosenNo, _shouldShowConsentPopup, WrittenTo) = (true, false, "");
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
