/// <summary>The way to whoever helps a player. There is no help desk on a desktop: the questions and answers stand on a page of ours.</summary>
public partial class JXGameManager
{
    private const string PlayerSupportURL = "PlayerSupportURL";

    public static bool IsHelpshiftEnabled => false;

    /// <summary>False: no help desk has shown them, but a page.</summary>
    public static bool showFAQ(string[]? tags = null, string tagOperator = "")
    {
        var page = JXQRuntime.GetOrDefault(PlayerSupportURL, "");
        if (page != "") JXPlugin.OpenWebView(page);
        else ModalDialog.DoModalOnce<HelpDialog>();
        return false;
    }

    public static bool showFAQSection(string publishID, string[]? tags = null, string tagOperator = "") => false;

    public static bool showSingleFAQ(string publishID, string[]? tags = null, string tagOperator = "") => false;

    public static bool showConversation() => false;
}
