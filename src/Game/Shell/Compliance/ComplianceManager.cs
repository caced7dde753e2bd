using System.Collections;
using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

/// <summary>
/// The way to the publisher's pages on which a player sees what is stored of him, forbids that it is sold, or has it deleted. A number that holds for
/// a short time opens them. Who plays alone has all of it in his own folder, and needs none of them.
/// </summary>
public sealed class ComplianceManager : Manager<ComplianceManager>
{
    public const string PORTAL_URL_KEY = "CompliancePortalURL";
    public const string CCPA_PORTAL_URL_KEY = "ccpa_portal_url";
    public const string PORTAL_DELETE_ACCOUNT_URL_KEY = "CompliancePortalDeleteAccountURL";
    public const string GdprEnabledSetting = "gdpr_master_enabled";
    public const string AccountDeletionEnabledSetting = "account_deletion_master_enabled";

    private const string Group = "COMPLIANCE";

    private string? gdprPin;
    private Routine? _running;
    private JXGenericMultifunctionDialog? dialog;

    public enum Portal
    {
        GDPR = 0,
        CCPA = 1,
    }

    public enum Gdpr_State
    {
        clear = 0,
        suspend = 1,
        pending_delete = 2,
        delete = 3,
        deleteNow = 4,
    }

    public static bool isComplianceEnabled => IsOn(GdprEnabledSetting);
    public static bool IsAccountDeletionEnabled => IsOn(AccountDeletionEnabledSetting);

    /// <summary>The publisher says that the account is gone: the player hears of it, and nothing of it stays here.</summary>
    public static void SetUserAsDeleted()
    {
        JXOrvaneAuthInitializer.AuthCheckDisabled = true;
        if (JXSystemMessageManager.IsComplianceState(Gdpr_State.delete)) return;
        JXSystemMessageManager.UpdateComplianceState(Gdpr_State.delete, "Delete InSession");
        ForceShowSystemMessages();
    }

    public static bool ForceShowSystemMessages()
    {
        JXOrvaneAuthInitializer.AuthCheckDisabled = true;
        if (!JXGameManager.Instance.Exists()) return false;
        JXSystemMessageManager.ForceShowSystemMessage();
        return true;
    }

    public void OpenPortalUrl(Portal portal, Action? callback = null)
    {
        if (!isComplianceEnabled || _running is { IsDone: false }) return;
        if (!Packages.IsOnline)
        {
            ShowErrorDialag();
            return;
        }

        CloseDialog();
        JXUIManager.Instance.OrNull()?.HideAllDialogs(true);
        GameHardwareManager.Instance.OrNull()?.DisableBackButton();
        _running = StartRoutine(FetchGDPRPinAndOpenPortal(portal, callback));
    }

    public void OpenDeleteConfirmationPage() => OpenDeleteConfirmationPage(null);

    /// <param name="closeCallback">When the player has decided, whichever way.</param>
    public void OpenDeleteConfirmationPage(Action? closeCallback)
    {
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        if (ModalDialog.DoModal<DeleteAccountConfirmDialog>(closeCallback)?.Get<JXDialog>() is { } confirm) confirm.CloseDelegate += OnDeleteConfirmClosed;
    }

    /// <param name="closeCallback">Runs once, when the page has been opened.</param>
    public void OpenDeleteAccountPage(Action? closeCallback) => StartRoutine(FetchCompliancePinAndOpenDeleteAccountPage(closeCallback));

    /// <summary>The number that has opened a page isn't known here any more.</summary>
    public void ClearCachedPin() => gdprPin = null;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Packages.ServicesCommon?.Client is { } client) client.AccountDeleted += OnAccountDeleted;
    }

    protected override void OnDestroyed()
    {
        if (Packages.ServicesCommon?.Client is { } client) client.AccountDeleted -= OnAccountDeleted;
    }

    private static bool IsOn(string setting) => OrvaneServicesUrls.Server != null || (int)JXProtoDatabase.GetSetting(setting) > 0;

    private static void OnAccountDeleted(object? sender, EventArgs args) => SetUserAsDeleted();

    private static void OnDeleteConfirmClosed() => StatManager.TrackCount("dialog", "settings", "delete_account_confirm", "click_close", 1);

    private IEnumerator FetchGDPRPinAndOpenPortal(Portal portal, Action? callback)
    {
        yield return null;
        yield return FetchPin();
        if (FindPage(portal == Portal.CCPA ? CCPA_PORTAL_URL_KEY : PORTAL_URL_KEY, "data") is not { } page)
        {
            TellWhyNot();
            yield break;
        }

        CloseDialog();
        ShowAgain();
        JXPlugin.OpenWebView(page);
        callback?.Invoke();
    }

    private IEnumerator FetchCompliancePinAndOpenDeleteAccountPage(Action? closeCallback)
    {
        yield return FetchPin();
        if (FindPage(PORTAL_DELETE_ACCOUNT_URL_KEY, "delete") is not { } page)
        {
            TellWhyNot();
            yield break;
        }

        CloseDialog();
        JXPlugin.OpenWebView(page);
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        closeCallback?.Invoke();
    }

    private IEnumerator FetchPin()
    {
        dialog = JXGenericMultifunctionDialog.Open(QLoc.T("Dialogs", "Compliance_Requesting_Header"), QLoc.T("Dialogs", "Compliance_Requesting_Body"), null);
        if (dialog.Exists())
            (dialog.HardwareBackButtonIndex, dialog.ShowCloseButton, dialog.DismissOnAnyButton, dialog.DismissOnFocusOutside, dialog.DoHudDisperse) =
                (-1, false, false, false, false);
        gdprPin = null;
        return GetUserPin();
    }

    private IEnumerator GetUserPin()
    {
        if (Packages.ServicesCommon?.Client?.Session is not { HasToken: true } session) yield break;
        var url = string.Create(CultureInfo.InvariantCulture, $"{OrvaneConstants.ComplianceUrl}/{OrvaneConstants.AppId}/players/{JXGameManager.PlayerID}/pin");
        using var request = Packages.Net!.WebClient.CreateRequest(WebMethod.Post, url, null);
        if (request == null) yield break;
        request.Text = "{}";
        request.Headers["app-id"] = OrvaneConstants.AppId;
        request.Headers["authorization"] = "token " + session.Token;
        request.Headers["auth-type"] = "user";
        request.Headers["Content-Type"] = "application/json";
        var call = request.Send();
        while (!call.IsCompleted) yield return null;
        if (!call.IsCompletedSuccessfully || call.Result.Response is not { } response) yield break;
        if (response.Status == (int)WebError.Deleted) JXSystemMessageManager.UpdateComplianceState(Gdpr_State.deleteNow, "GetPin DeleteNow InSession");
        else if (call.Result.IsSuccessful) gdprPin = DecodePinFromResonse(response.Text);
    }

    /// <summary>Null for an answer that isn't about this game and this player.</summary>
    private static string? DecodePinFromResonse(string? text)
    {
        if (text == null
            || Json.Deserialize(text) is not JsonMap answer
            || answer.GetValueOrDefault("error_data") is JsonMap
            || answer.GetValueOrDefault("data") is not JsonMap data)
            return null;
        var isOurs =
            OrvaneUtil.GetOrDefault(data, "app_id", "0") == OrvaneConstants.AppId && OrvaneUtil.GetOrDefault(data, "player_id", 0L) == JXGameManager.PlayerID;
        return isOurs && OrvaneUtil.GetOrDefault(data, "pin", "") is { Length: > 0 } pin ? pin : null;
    }

    /// <summary>The page that the publisher names; a server of ours has its own. Null without a number for it, or where there is none that opens.</summary>
    private string? FindPage(string key, string page)
    {
        if (gdprPin == null) return null;
        var named = HostPage.Of(key, JXProtoDatabase.GetSetting(key), OrvaneConstants.AppId, JXGameManager.PlayerID, gdprPin, QLocManager.DefaultLocale);
        if (named != "") return named;
        return OrvaneServicesUrls.Server is { } server
            ? string.Create(
                CultureInfo.InvariantCulture, $"{server}compliance/{page}/{JXGameManager.PlayerID}/{gdprPin}?locale={QLocManager.DefaultLocale}")
            : null;
    }

    private void TellWhyNot()
    {
        if (JXSystemMessageManager.IsComplianceState(Gdpr_State.deleteNow))
        {
            JXDebugLog.SplunkLog("IsComplianceState[GDPR] == Gdpr_State.deleteNow", Group);
            if (ForceShowSystemMessages()) return;
        }

        ShowErrorDialag();
    }

    private void ShowErrorDialag()
    {
        CloseDialog();
        JXGenericDialog.OpenLocalized("Compliance_Error_Header", "Compliance_Error_Body", "Compliance_Error_Button", closeCallback: () =>
            StartRoutine(WaitForAllDialogsClosed()));
    }

    /// <summary>Those that were hidden wait for it themselves.</summary>
    private static IEnumerator WaitForAllDialogsClosed()
    {
        while (JXUIManager.Instance.OrNull()?.OpenDialogs.Any(static dialog => dialog.Exists() && !dialog.IsHidden) == true) yield return null;
        ShowAgain();
    }

    private static void ShowAgain()
    {
        GameHardwareManager.Instance.OrNull()?.RevertBackButtonToItsPrevState();
        JXUIManager.Instance.OrNull()?.HideAllDialogs(false);
    }

    private void CloseDialog()
    {
        if (dialog.Exists()) Dialogs.Close(dialog, immediately: true);
        dialog = null;
    }
}
