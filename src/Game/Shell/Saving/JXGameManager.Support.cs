using System.Globalization;
using MarzelMatch.DLC;

/// <summary>The way to whoever helps a player, and what is told him of the player. No token and no secret is among it.</summary>
public partial class JXGameManager
{
    public const float CS_MID_PAYER_THRESHOLD = 200;
    public const float CS_HIGH_PAYER_THRESHOLD = 500;
    public const float CS_PREMIUM_PAYER_THRESHOLD = 2000;

    private const string PlayerSupportURL = "PlayerSupportURL";
    private const string Unknown = "unknown";

    private static HelpDesk? help;

    public static bool IsHelpshiftEnabled => (int)JXProtoDatabase.GetSetting("enable_helpshift") == 1;

    public static HelpDesk GetHelpshiftInstance() => help ??= new HelpDesk();

    /// <summary>False: no help desk has shown them, but a page. There are so few questions that tags leave none out.</summary>
    public static bool showFAQ(string[]? tags = null, string tagOperator = "")
    {
        if (IsHelpshiftEnabled)
        {
            GetHelpshiftInstance().ShowFAQ();
            return true;
        }

        var page = JXQRuntime.GetOrDefault(PlayerSupportURL, "");
        if (page == "")
        {
            page = OrvaneConstants.HelpshiftSupportURL;
            World.Get<JXQRuntime>().OrNull()?.ForceFetchValues();
        }

        WebViewDialog.Open(page, "support");
        return false;
    }

    /// <summary>A page of the help holds one question: the same as <see cref="showSingleFAQ"/>.</summary>
    public static bool showFAQSection(string publishID) => showSingleFAQ(publishID);

    /// <summary>One question with its answer; false when there is no help desk, and nothing is shown.</summary>
    /// <param name="publishID">The name of a page, as <c>content/pages</c> has them.</param>
    public static bool showSingleFAQ(string publishID)
    {
        if (IsHelpshiftEnabled) GetHelpshiftInstance().ShowFAQ(publishID);
        return IsHelpshiftEnabled;
    }

    public static bool showConversation()
    {
        if (!IsHelpshiftEnabled) return false;
        var config = getFAQConfig(null, "", true);
        config["showSearchOnNewConversation"] = "yes";
        GetHelpshiftInstance().ShowConversation(config);
        return true;
    }

    public static JsonMap getFAQConfig(string[]? tags, string tagOperator, bool isFeedback)
    {
        var config = new JsonMap();
        if (tags is { Length: > 0 }) config["withTagsMatching"] = new JsonMap { ["operator"] = tagOperator, ["tags"] = new JsonList(tags) };
        var purchases = PlayerPurchaseTracker.Instance;
        var spent = purchases.OrNull()?.getTotalSpent() ?? 0;
        config["hs-custom-metadata"] = new JsonMap
        {
            ["hs-tags"] = new JsonList { OrvaneConstants.HelpshiftGameTag, PayerTag(spent), "android" },
            ["UID"] = Text(PlayerID),
            ["Date of Last Purchase"] = purchases.Exists() ? Text(purchases.getLastTransactionTimestamp()) : Unknown,
            ["Lifetime Purchase Amount"] = Unknown,
            ["Premium Purchase Amount"] = Text(spent),
            ["Install Date"] = Text(_InstalledDate),
            ["Premium Currency Total"] = InventoryHelper.GetHardCurrencyOwned(),
            ["Game Level"] = GameProgressManager.Instance.OrNull() is { } progress ? Text(progress.GetMaxLevelPassed()) : Unknown,
            ["Last Played Date"] = JXTime.CurrentUnix(),
            ["Origin"] = isFeedback ? "feedback" : "ticket",
            ["DLC Hash"] = DLCCoordinatorBase.Instance.OrNull()?.GetManifestHash() ?? Unknown,
        };
        config["showConversationResolutionQuestion"] = "yes";
        return config;
    }

    private static string PayerTag(float spent) => spent switch
    {
        >= CS_PREMIUM_PAYER_THRESHOLD => "premium-payer",
        >= CS_HIGH_PAYER_THRESHOLD => "high-payer",
        >= CS_MID_PAYER_THRESHOLD => "mid-payer",
        > 0 => "low-payer",
        _ => "non-payer",
    };

    private static string Text(IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);
}
