using System.Collections;
using System.Globalization;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;

/// <summary>
/// Asks for the player's age where the publisher wants that, and holds up who is too young until he may say it anew. Which range he named stays on
/// this machine; the publisher hears of it with the next questions about experiments.
/// </summary>
public sealed class AgeGateManager : Manager<AgeGateManager>
{
    public const string SHOULD_SHOW_AGE_GATE_SETTING = "regional_age_gate_show";
    public const string MIN_AGE_SETTING = "regional_age_gate_min_age";
    public const string COOLDOWN_SETTING = "regional_age_gate_cooldown";
    public const string AGE_GATE_RANGES_SETTING = "regional_age_gate_ranges";
    public const string REGIONAL_AGE_GATE_VARIO_EXPERIMENT = "regional_age_gate";

    private const string MIN_DOB_PREF_KEY = "MarzelMatch_Compliance_MinDob";
    private const string MAX_DOB_PREF_KEY = "MarzelMatch_Compliance_MaxDob";
    private const string LAST_COLLECTED_PREF_KEY = "MarzelMatch_Compliance_LastCollectedTimestamp";
    private const string HAS_SEEN_AGE_GATE_PREF_KEY = "MarzelMatch_Compliance_HasSeenAgeGateFlow";
    private const string HAS_PASSED_AGE_GATE_PREF_KEY = "MarzelMatch_Compliance_HasPassedAgeGate";
    private const string SHOULD_TRIGGER_TRACKER_VALUES_PREF_KEY = "MarzelMatch_Compliance_ShouldTriggerTracker";
    private const int CACHE_TTL = 5 * 86400;
    private const int Ranges = 4;
    private const string DateFormat = "yyyy-MM-dd";

    private bool ageGateFlowInProgress;
    private Action? callbackAction;

    public static bool ShouldShowAgeGate => JXProtoDatabase.GetSetting(SHOULD_SHOW_AGE_GATE_SETTING);
    public static long CooldownPeriod => JXProtoDatabase.GetSetting(COOLDOWN_SETTING);
    public static long LastCollectedTimestamp => Preferences.GetLong(LAST_COLLECTED_PREF_KEY);

    private static bool hasPassedAgeGate => Preferences.GetInt(HAS_PASSED_AGE_GATE_PREF_KEY) == 1;
    private static bool HasSeenAgeGateFlow => Preferences.GetInt(HAS_SEEN_AGE_GATE_PREF_KEY) == 1;

    /// <summary>By what he has said, also today and by today's limit.</summary>
    private static bool IsOldEnough => hasPassedAgeGate
        && DateTime.TryParseExact(Preferences.GetString(MAX_DOB_PREF_KEY), DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var birth)
        && birth <= OrvaneUtil.CurrentTime.AddYears(-(int)JXProtoDatabase.GetSetting(MIN_AGE_SETTING));

    private static string Variant => VarioManager.Instance.OrNull()?.GetExperimentVariant(REGIONAL_AGE_GATE_VARIO_EXPERIMENT) ?? "";

    /// <summary>Steps for this manager to run. The callback comes when the player may go on.</summary>
    public IEnumerator ShowAgeGateFlow(Action? callBack)
    {
        if (VarioManager.Instance.OrNull()?.GetExperimentVariables(REGIONAL_AGE_GATE_VARIO_EXPERIMENT) != null) CheckAndShowAgeGateFlow(callBack, false);
        else JXDebugLog.SplunkLog("dlcUI null in Age Gate flow!"); // nobody has said whether to ask, so nobody is asked
        yield break;
    }

    public void CheckAndShowAgeGateFlow(Action? callBack, bool passedAgeGate)
    {
        if (ageGateFlowInProgress)
        {
            if (passedAgeGate) End();
            else ShowAgeGateDialog(callBack);
        }
        else if (Packages.IsOnline || hasPassedAgeGate)
        {
            if (Packages.IsOnline && ShouldShowAgeGate && !IsOldEnough) ShowAgeGateDialog(callBack);
            else callBack?.Invoke();
        }
        else if (ShouldShowAgeGate)
        {
            ShowAgeGateDialog(callBack);
        }
    }

    /// <summary>The four ranges, each with its lowest and its highest age; only the last may be open. Null when the data has them in another way.</summary>
    public static List<JsonList>? GetAgeGateRanges()
    {
        var ranges = ((JsonList?)JXProtoDatabase.GetSetting(AGE_GATE_RANGES_SETTING))?.OfType<JsonList>().ToList();
        return ranges is { Count: Ranges } && ranges.TrueForAll(static range => range is [{ }, _]) && ranges.SkipLast(1).All(static range => range[1] != null)
            ? ranges
            : null;
    }

    /// <summary>The player has said to which range he belongs, counted from 1.</summary>
    public void UpdateCollectedDataAndRecheckAgeGate(int selectedRange)
    {
        if (GetAgeGateRanges() is not { } ranges || selectedRange < 1 || selectedRange > ranges.Count)
        {
            CheckAndShowAgeGateFlow(null, false); // the question has changed while he was reading it
            return;
        }

        var (low, high) = (Age(ranges[selectedRange - 1][0]), Age(ranges[selectedRange - 1][1]));
        Remember(MAX_DOB_PREF_KEY, low);
        Remember(MIN_DOB_PREF_KEY, high);
        Preferences.Set(LAST_COLLECTED_PREF_KEY, JXTime.CurrentServerTimeWithOffsetAndFallback);
        var passed = low >= JXProtoDatabase.GetSetting(MIN_AGE_SETTING);
        StatManager.TrackEvent(new QTrackComplianceAgeGateSubmit
        {
            GateType = QTrackComplianceAgeGateSubmit.EGateType.Hard, InputType = QTrackComplianceAgeGateSubmit.EInputType.Range, VarioVariant = Variant,
            ComplianceSuccess = passed
                ? QTrackComplianceAgeGateSubmit.EComplianceSuccess.ComplianceSuccess_1
                : QTrackComplianceAgeGateSubmit.EComplianceSuccess.ComplianceSuccess_0,
        });
        CountProfile(passed);
        if (passed) Preferences.Set(HAS_PASSED_AGE_GATE_PREF_KEY, 1);
        PlayerPrefsUtils.Save(nameof(AgeGateManager));
        CheckAndShowAgeGateFlow(null, passed);
    }

    public static void CountView() => StatManager.TrackEvent(new QTrackComplianceAgeGateView
    {
        GateType = QTrackComplianceAgeGateView.EGateType.Hard, InputType = QTrackComplianceAgeGateView.EInputType.Range, VarioVariant = Variant,
    });

    public IEnumerator ShowAgeGateSelectionDialog() => Ask(static () =>
    {
        Preferences.Set(HAS_SEEN_AGE_GATE_PREF_KEY, 1);
        return ModalDialog.DoModal<AgeGateSelectionDialog>(GetAgeGateRanges());
    });

    protected override void OnCreated()
    {
        base.OnCreated();
        VarioManager.OnUpdateAttributes += AddVarioAttributes;
        JXEngineNotifications.BlobConflictResolved += OnBlobConflictResolved;
        JXEngineNotifications.Authenticate += OnAuthenticated;
        JXEngineNotifications.GameDidLoad += CountProfileIfDue;
    }

    protected override void OnDestroyed()
    {
        VarioManager.OnUpdateAttributes -= AddVarioAttributes;
        JXEngineNotifications.BlobConflictResolved -= OnBlobConflictResolved;
        JXEngineNotifications.Authenticate -= OnAuthenticated;
        JXEngineNotifications.GameDidLoad -= CountProfileIfDue;
        if (Packages.ServicesCommon?.Client?.Session is { } session) session.PidChanged -= OnPlayerIDChanged;
    }

    private static int Age(object? value) => value == null ? -1 : Convert.ToInt32(value, CultureInfo.InvariantCulture);

    /// <summary>Who is that many years old today was born then.</summary>
    private static void Remember(string key, int age)
    {
        if (age < 0) Preferences.DeleteKey(key);
        else Preferences.Set(key, OrvaneUtil.CurrentTime.AddYears(-age).ToString(DateFormat, CultureInfo.InvariantCulture));
    }

    private static void CountProfile(bool passed) => StatManager.TrackEvent(new QTrackComplianceAgeGateProfile
    {
        MinDob = Preferences.GetString(MIN_DOB_PREF_KEY), MaxDob = Preferences.GetString(MAX_DOB_PREF_KEY),
        ComplianceSuccess = passed
            ? QTrackComplianceAgeGateProfile.EComplianceSuccess.ComplianceSuccess_1
            : QTrackComplianceAgeGateProfile.EComplianceSuccess.ComplianceSuccess_0,
    });

    private void End()
    {
        UpdateGameHuds(false);
        ageGateFlowInProgress = false;
        var callBack = callbackAction;
        callbackAction = null;
        callBack?.Invoke();
    }

    private void ShowAgeGateDialog(Action? callBack)
    {
        if (ShouldShowAgeGate && GetAgeGateRanges() == null)
        {
            // A question without answers would lock the game for good.
            StageLog.Warning($"{AGE_GATE_RANGES_SETTING} doesn't hold {Ranges} ranges of ages, so nobody is asked for his age.");
            callbackAction ??= callBack;
            End();
            return;
        }

        if (!ShouldShowAgeGate)
        {
            if (ageGateFlowInProgress) End();
            else callBack?.Invoke();
            return;
        }

        if (!ageGateFlowInProgress) UpdateGameHuds(true);
        ageGateFlowInProgress = true;
        callbackAction ??= callBack;
        // Who left without an answer isn't too young.
        StartRoutine(HasSeenAgeGateFlow && LastCollectedTimestamp != 0 ? ShowAgeGateHardGateDialog() : ShowAgeGateSelectionDialog());
    }

    private IEnumerator ShowAgeGateHardGateDialog() => Ask(static () => ModalDialog.DoModal<AgeGateHardGateDialog>());

    /// <summary>What the publisher has to say comes first. If somebody else closes the question, it comes again: the game waits for an answer.</summary>
    private IEnumerator Ask(Func<ModalDialog?> open)
    {
        while (JXSystemMessageManager.checkingSystemMessages) yield return null;
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        var dialog = open();
        if (!dialog.Exists()) yield break;
        while (dialog.Exists() || JXUIManager.Instance.OrNull()?.AnyOpenJXDialogs() == true) yield return null;
        if (ageGateFlowInProgress) ShowAgeGateDialog(null);
    }

    private static void UpdateGameHuds(bool block)
    {
        if (block) HUDTween.RaiseTween(HUDTweenType.disperse);
        else HUDTween.RaiseReset(HUDTweenType.disperse);
        GameHardwareManager.Instance.OrNull()?.SetBackButtonToggled(!block);
    }

    private static void AddVarioAttributes(VarioManager experiments)
    {
        var isFresh = HasSeenAgeGateFlow && LastCollectedTimestamp + CACHE_TTL >= JXTime.CurrentServerTimeWithOffsetAndFallback;
        experiments.AddAttribute("request.custom.min_DOB", isFresh ? Preferences.GetString(MIN_DOB_PREF_KEY) : "");
        experiments.AddAttribute("request.custom.max_DOB", isFresh ? Preferences.GetString(MAX_DOB_PREF_KEY) : "");
        experiments.AddAttribute("request.custom.collected_ts", isFresh ? LastCollectedTimestamp.ToString(CultureInfo.InvariantCulture) : "");
    }

    private static void CountProfileIfDue()
    {
        if (Preferences.GetInt(SHOULD_TRIGGER_TRACKER_VALUES_PREF_KEY) == 1) CountProfileNow();
    }

    private static void CountProfileNow()
    {
        Preferences.Set(SHOULD_TRIGGER_TRACKER_VALUES_PREF_KEY, 0);
        CountProfile(hasPassedAgeGate);
    }

    private static void OnBlobConflictResolved(bool isLocal)
    {
        if (isLocal) CountProfileNow();
    }

    private static void OnAuthenticated(ServiceSession session)
    {
        session.PidChanged -= OnPlayerIDChanged;
        session.PidChanged += OnPlayerIDChanged;
    }

    private static void OnPlayerIDChanged(object? sender, EventArgs args)
    {
        if (sender is ServiceSession session && session.PlayerId.Value != session.Qid.Value) Preferences.Set(SHOULD_TRIGGER_TRACKER_VALUES_PREF_KEY, 1);
    }
}
