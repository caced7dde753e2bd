using static Stage.Ui;

/// <summary>
/// Says once that the policy about the player's data has changed, and where to read it: at the publisher's address, or else on the game's own page.
/// </summary>
public class PrivacyPolicyMigrationDialog : ModalDialog, IHidesHud, IHasLayout
{
    private readonly string velkronPrivacyPolicyUrl = JXQRuntime.GetOrDefault("VK_Privacy_Policy_Url", QLocManager.PrivacyPolicyURL);

    public Element Layout() => Dialog("rose", Say("PrivacyPolicy_Title"), Column(
        16, Space(440, 10), Text(Say("PrivacyPolicy_Body"), TextStyle.Body).Padded(20, 0),
        Button("green", Say("PrivacyPolicy_Read"), 260, 72).Named("Read").OnClick(OnClickPrivacyPolicyButton),
        Button("white", Say("OK"), 180).Named("Close").OnEnter().OnClick(OnClickClose)), 600);

    public void OnClickPrivacyPolicyButton()
    {
        if (Page.IsName(velkronPrivacyPolicyUrl) || Uri.IsWellFormedUriString(velkronPrivacyPolicyUrl, UriKind.Absolute))
            WebViewDialog.Open(velkronPrivacyPolicyUrl, "privacy_policy");
        else
            JXDebugLog.SplunkLog(
                "PrivacyPolicyMigrationDialog has an invalid velkronPrivacyPolicyUrl: " + velkronPrivacyPolicyUrl, "Dialog", "", JXDebugLog.LogLevel.ERROR);
    }

    public void OnClickClose() => Dialogs.Close(this, immediately: true);
}
