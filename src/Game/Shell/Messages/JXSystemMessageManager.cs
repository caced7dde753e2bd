using System.Collections;
using static ComplianceManager;

/// <summary>
/// What the player must know before he plays on: that his account is held back, that the game is too old, or whatever the publisher has to say. Some
/// of it can't be answered away, and the game stays there.
/// </summary>
public static partial class JXSystemMessageManager
{
    private const string Compliance = "COMPLIANCE";
    private const string Package = "Dialogs";
    private const string View = "view";
    private const string Accept = "accept";
    private const string MessageEnabled = "SystemMessageEnabled";
    private const string MessageText = "SystemMessageText";
    private const string MessageType = "SystemMessageType";

    /// <param name="eventType">"view", "accept" or "suspend_portal".</param>
    public delegate void SystemMessageEvent(string eventType, SystemMessageType messageType, string reason, long myVersion, long requiredVersion);

    public static event SystemMessageEvent? OnSystemMessageEvent;

    public enum SystemMessageType
    {
        ForceUpgrade,
        SystemMessage,
        SystemMessageBlock,
        COPPAWarning,
        GDPRWarning,
    }

    /// <summary>Meanwhile nothing else opens.</summary>
    public static bool checkingSystemMessages
    {
        get => ModalDialog.AreHeldBack;
        set => ModalDialog.AreHeldBack = value;
    }

    /// <summary>Ends when the player may play on.</summary>
    public static IEnumerator CheckForSystemMessages()
    {
        if (checkingSystemMessages) yield break;
        checkingSystemMessages = true;
        try
        {
            yield return ShowMessages();
        }
        finally
        {
            checkingSystemMessages = false;
        }
    }

    private static IEnumerator ShowMessages()
    {
        yield return ShowGDPRWarning();
        yield return ShowCOPPAWarning();
        if (JXQRuntime.GetOrDefault(MessageEnabled, false))
        {
            var version = JXGameManager.AppVersion;
            int required = JXProtoDatabase.GetSetting("force_upgrade_version");
            if (version < required && !JXQRuntime.GetOrDefault("DisableForceUpgrade", false)) yield return ShowForceUpgrade(required, version, "vario", false);
            else
            {
                var text = JXQRuntime.GetOrDefault(MessageText, "Default System Message");
                var type = JXQRuntime.GetOrDefault(MessageType, "FORCE_UPGRADE").ToUpperInvariant();
                if (type is "SYSTEM_MESSAGE" or "SYSTEM_MESSAGE_BLOCK") yield return ShowSystemMessage(text, type == "SYSTEM_MESSAGE_BLOCK", version);
            }
        }
    }

    /// <summary>What the publisher says to all isn't what it was with those settings.</summary>
    public static bool IsNews(JsonMap before) =>
        Array.Exists([MessageEnabled, MessageText, MessageType], key => !Equals(JXQRuntime.Values.GetValueOrDefault(key), before.GetValueOrDefault(key)));

    /// <summary>Something has changed while the game runs.</summary>
    public static void ForceShowSystemMessage()
    {
        checkingSystemMessages = false;
        JXGameManager.CheckSystemMessagesEvent();
    }

    /// <summary>Doesn't end when the game is too old.</summary>
    public static IEnumerator ShowForceUpgrade(long requiredVersion, long myVersion, string reason, bool cloudSync)
    {
        if (!cloudSync && myVersion >= requiredVersion) yield break;
        JXHardware.Singleton.BackButtonExitCallback = null;
        while (!JXUIManager.HasLoaded) yield return null;
        JXUIManager.Instance!.ForceCloseAllDialogs();
        LogForceUpgradeStat(myVersion, View);
        Tell(View, SystemMessageType.ForceUpgrade, reason, myVersion, requiredVersion);
        yield return Stay(() =>
        {
            var dialog = Open(
                "SystemMessage_ForceUpgrade_Title", Say("SystemMessage_ForceUpgrade_Description"),
                Say(PlatformStoreURLUtility.HasPage ? "SystemMessage_ForceUpgrade_ButtonText" : "SystemMessage_Block_ButtonText"));
            if (!dialog.Exists()) return null;
            dialog.HardwareBackButtonMessage = static () => { };
            return dialog.SetButtonCallbacks(() =>
            {
                LogForceUpgradeStat(myVersion, "click");
                if (PlatformStoreURLUtility.HasPage) PlatformStoreURLUtility.OpenURL();
                else JXPlugin.ReturnToHomescreen();
                Tell(Accept, SystemMessageType.ForceUpgrade, reason, myVersion, requiredVersion);
            });
        });
    }

    /// <summary>Here the game ends. Whoever closes all dialogs for a question of his own doesn't close this one for good.</summary>
    private static IEnumerator Stay(Func<JXGenericMultifunctionDialog?> open)
    {
        while (true)
        {
            var dialog = open();
            try
            {
                do yield return null;
                while (dialog.Exists());
            }
            finally
            {
                JXUIManager.Instance.OrNull()?.CloseDialog(dialog.OrNull()?.Object);
            }
        }
    }

    private static IEnumerator ShowSystemMessage(string message, bool block, long appVersion)
    {
        const string reason = "system_message";
        var type = block ? SystemMessageType.SystemMessageBlock : SystemMessageType.SystemMessage;
        var isDone = false;
        Tell(View, type, reason, appVersion, 0);
        if (block) yield return Stay(Show);
        var shown = Show();
        try
        {
            while (shown.Exists() && !isDone) yield return null;
        }
        finally
        {
            JXUIManager.Instance.OrNull()?.CloseDialog(shown.OrNull()?.Object); // a newer message takes its place
        }

        JXGenericMultifunctionDialog? Show()
        {
            var dialog = JXGenericDialog.Open(
                Say(block ? "SystemMessage_Block_Title" : "SystemMessage_Title"),
                message,
                Say(block ? "SystemMessage_Block_ButtonText" : "SystemMessage_ButtonText"),
                HandleSystemMessageCallback, HandleSystemMessageCallback, null, false);
            if (block && dialog.Exists()) (dialog.HardwareBackButtonIndex, dialog.DismissOnFocusOutside, dialog.DismissOnAnyButton) = (0, false, false);
            return dialog;
        }

        void HandleSystemMessageCallback()
        {
            if (isDone) return;
            isDone = true;
            Tell(Accept, type, reason, appVersion, 0);
            if (block) JXPlugin.ReturnToHomescreen();
        }
    }

    private static IEnumerator ShowCOPPAWarning()
    {
        if (!IsComplianceStateSet(ComplianceCategorieKeys.COPPA)) yield break;
        JXDebugLog.SplunkLog("ShowCOPPAWarning gdprState[True]", Compliance);
        Tell(View, SystemMessageType.COPPAWarning, "COPPA", 0, 0);
        yield return Stay(static () =>
        {
            var dialog = Open("SystemMessage_COPPAWarning_Title", Say("SystemMessage_COPPAWarning_Description"));
            if (!dialog.Exists()) return null;
            dialog.HardwareBackButtonIndex = 0;
            return dialog.SetButtonCallbacks(static () =>
            {
                JXPlugin.ReturnToHomescreen();
                Tell(Accept, SystemMessageType.COPPAWarning, "COPPA", 0, 0);
            });
        });
    }

    private static IEnumerator ShowGDPRWarning()
    {
        var state = (Gdpr_State)GetComplianceState(ComplianceCategorieKeys.GDPR);
        if (state < Gdpr_State.suspend) yield break;
        JXDebugLog.SplunkLog($"ShowGDPRWarning gdprState[{(int)state}]", Compliance);
        if (JXUIManager.HasLoaded)
        {
            JXUIManager.Instance!.ForceCloseAllDialogs();
            JXUIManager.Instance.showHUDScrim();
        }

        UIStateManager.Instance.OrNull()?.ResetStackToDefault();
        JXHardware.Singleton.BackButtonExitCallback = null;
        GameHardwareManager.Instance.OrNull()?.SetBackButtonEnabled(false);
        BouncyArrowPool.Instance.ReleaseAllArrows();
        OrvaneLocalNotifications.CancelAllLocalNotifications();
        JXGenericMultifunctionDialog? lastWord = null;
        if (state > Gdpr_State.pending_delete)
        {
            lastWord = ShowGDPRDialog("Reset"); // it still knows who he was
            JXEngineNotifications.GameDidLoad -= DeleteAllUserData;
            JXEngineNotifications.GameDidLoad += DeleteAllUserData;
            if (state == Gdpr_State.deleteNow || JXBootstrap.LoadComplete) DeleteAllUserData(); // what the message says is true by then
        }

        yield return Stay(state switch
        {
            Gdpr_State.suspend => static () => ShowGDPRDialog("Suspend"),
            Gdpr_State.pending_delete => ShowPendingDialog,
            _ => () => lastWord.OrNull() ?? ShowGDPRDialog("Reset"),
        });
    }

    /// <summary>On the publisher's pages the player may still change his mind, where there are such pages.</summary>
    private static JXGenericMultifunctionDialog? ShowPendingDialog()
    {
        string[] buttons = ComplianceManager.isComplianceEnabled ? [Say("SystemMessage_GDPRPending_Button")] : [];
        return ShowGDPRDialog("Pending", buttons).OrNull()?.SetButtonCallbacks(static () =>
        {
            ComplianceManager.Instance.OrNull()?.OpenPortalUrl(Portal.GDPR);
            Tell("suspend_portal", SystemMessageType.GDPRWarning, "GDPR", 0, 0);
        });
    }

    private static JXGenericMultifunctionDialog? ShowGDPRDialog(string what, params string[] buttons) => Open(
        $"SystemMessage_GDPR{what}_Title", QLoc.T2(Package, $"SystemMessage_GDPR{what}_Description", "PLAYERID", JXGameManager.PlayerID), buttons);

    /// <summary>
    /// Only its own buttons answer it. Where there is nothing to decide, one leads out of the game: a window that fills the display has no other.
    /// </summary>
    private static JXGenericMultifunctionDialog? Open(string title, string body, params string[] buttons)
    {
        var dialog = JXGenericMultifunctionDialog.Open(Say(title), body, null, buttons is [] ? [Say("SystemMessage_Block_ButtonText")] : buttons);
        if (!dialog.Exists()) return null;
        if (buttons is []) dialog.SetButtonCallbacks(JXPlugin.ReturnToHomescreen);
        (dialog.HardwareBackButtonIndex, dialog.ShowCloseButton, dialog.DismissOnFocusOutside) = (-1, false, false);
        (dialog.DismissOnAnyButton, dialog.DoHudDisperse) = (false, false);
        return dialog;
    }

    private static string Say(string key) => QLoc.T(Package, key);

    private static void Tell(string eventType, SystemMessageType type, string reason, long myVersion, long requiredVersion) =>
        OnSystemMessageEvent.TellEach(listener => listener(eventType, type, reason, myVersion, requiredVersion));

    private static void LogForceUpgradeStat(long myVersion, string phylum)
    {
        if (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel() is not { } level)
            JXDebugLog.SplunkLog("Last unlocked proto level is null for forceupdate stat");
        else StatManager.TrackCount("dialog", "forced_update", phylum, "", $"{myVersion}", $"{level.levelNum}", 1);
    }
}
