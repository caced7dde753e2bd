using System.Globalization;
using MarzelMatch.DLC.GameDLCSystems;

/// <summary>
/// A short note of what the game did last: states, dialogs, pauses of the screens. It is on the disk after every entry, so the next start can
/// write into its log what came before a crash.
/// </summary>
public class StateTrackerManager : Component
{
    private const string stateTrackerKey = "stateTrackerKey";
    private const string MostEventsSetting = "maxStateEvents";
    private const string Between = " | ";

    private readonly Queue<string> events = [];
    private int maxEvents = 16;
    private bool isRecording;

    protected override void OnCreated() =>
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXOrvaneAuthInitializer), typeof(JXQKITInitializer), typeof(JXQRuntime));

    protected override void OnFirstRun()
    {
        JXEngineNotifications.EnteredState += OnEnteredState;
        JXEngineNotifications.ExitedState += OnExitedState;
        JXEngineNotifications.UIOpenDialog += OnOpenedDialog;
        JXEngineNotifications.UICloseDialog += OnClosedDialog;
        JXEngineNotifications.UIFrozen += OnFrozen;
        JXEngineNotifications.OnDLCRequiredRestart += OnContentNeedsRestart;
        JXEngineNotifications.OnNeitherManifestSufficient += OnNoManifestSuffices;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.EnteredState -= OnEnteredState;
        JXEngineNotifications.ExitedState -= OnExitedState;
        JXEngineNotifications.UIOpenDialog -= OnOpenedDialog;
        JXEngineNotifications.UICloseDialog -= OnClosedDialog;
        JXEngineNotifications.UIFrozen -= OnFrozen;
        JXEngineNotifications.OnDLCRequiredRestart -= OnContentNeedsRestart;
        JXEngineNotifications.OnNeitherManifestSufficient -= OnNoManifestSuffices;
    }

    private System.Collections.IEnumerator StartupInitializer()
    {
        maxEvents = JXQRuntime.GetOrDefault(MostEventsSetting, maxEvents);
        if (Preferences.GetString(stateTrackerKey) is { Length: > 0 } before)
        {
            JXDebugLog.SplunkLog(before, JXDebugLog.ErrorType.StateTracker, "", JXDebugLog.LogLevel.DEBUG);
            Preferences.DeleteKey(stateTrackerKey);
        }

        isRecording = true;
        yield break;
    }

    private void OnEnteredState(JXGameState state) => Record($"{state} Entered at {Now}");

    private void OnExitedState(JXGameState state) => Record($"{state} Exited at {Now}");

    private void OnOpenedDialog(JXDialog dialog) => Record($"{dialog} Opened at {Now}");

    private void OnClosedDialog(JXDialog dialog) => Record($"{dialog} Closed at {Now}");

    private void OnFrozen(bool isFrozen) => Record(isFrozen ? $"Freeze {Now}" : $"UnFreeze {Now}");

    private void OnContentNeedsRestart(BatchContext context) => Record($"{context} requested restart");

    private void OnNoManifestSuffices(string system, string reason, string newReason) =>
        Record($"NeitherManifestSufficient {system} {reason} {newReason}");

    private static string Now => JXTime.CurrentPST().ToString(CultureInfo.InvariantCulture);

    private void Record(string entry)
    {
        if (!isRecording) return;
        events.Enqueue(entry);
        if (events.Count > maxEvents) events.Dequeue();
        Preferences.Set(stateTrackerKey, string.Join(Between, events));
        PlayerPrefsUtils.Save(nameof(StateTrackerManager));
    }
}
