using System.Collections;

/// <summary>
/// What the publisher tries out with this player. Each experiment begins with the variant that the game's data names; what was assigned before goes
/// before that, then what is assigned now, and first of all what somebody has set on this machine.
/// </summary>
public partial class VarioManager : Manager<VarioManager>, IUserBlobCallbacks2
{
    private const string kExperimentsPrefKey = "VarioExperimentsv3";
    private const string kExperimentsOverridePrefKey = "VarioExperimentsOverridev3";
    private const string kPullRateKey = "ExperimentsPullRateMinutesVariov3";
    private const string kExperimentOverridesKey = "overrides";
    private const string kExperimentVariantKey = "__variant__";
    private const float kSecondsToWaitOnExperiments = 3;

    private readonly Dictionary<string, string> _attributes = [];
    private SODictionary<VarioExperiment> _experiments = new();
    private Dictionary<string, JsonMap> _experimentOverrides = [];
    private float pollTimer;

    /// <summary>By the clock on the wall, as the answers are.</summary>
    private long _lastPull;

    /// <summary>The answers are about to be asked for: whoever knows something about this player and his machine says it now.</summary>
    public static event Action<VarioManager>? OnUpdateAttributes;

    public static event Action? VarioInitialized;

    /// <summary>The game's data holds the values of the experiments.</summary>
    public static event Action? OnNewExperimentOverrides;

    /// <summary>All were asked for: whether there was an answer.</summary>
    public static event Action<bool>? ExperimentsUpdated;

    /// <summary>One is another one now.</summary>
    public static event Action<string>? ExperimentUpdated;

    /// <summary>Since the game was loaded there has been an answer, or somebody has set one aside.</summary>
    public static bool VarioExperimentsPulled { get; private set; }

    public bool ExperimentsLoaded { get; private set; }

    public void AddAttribute(string name, string value) => _attributes[name] = value;

    public string GetExperimentVariant(string? experiment)
    {
        if (string.IsNullOrEmpty(experiment)) return "";
        if (_experimentOverrides.GetValueOrDefault(experiment)?.GetValueOrDefault(kExperimentVariantKey) is string variant) return variant;
        return _experiments.TryGetValue(experiment, out var found) ? found.Variant ?? "" : "";
    }

    /// <summary>All experiments, and which variant of each this player has.</summary>
    public Dictionary<string, string> GetVariantsByExperiment() => _experiments.Keys.ToDictionary(static name => name, GetExperimentVariant);

    /// <summary>What was assigned before: the next start begins with the game's own values until there is an answer.</summary>
    public static void ClearExperimentPrefs() => Preferences.Set(kExperimentsPrefKey, "{}");

    /// <summary>Null when the variant doesn't set it; empty when there is only the default.</summary>
    public string? GetExperimentVariable(string? experiment, string variable)
    {
        if (string.IsNullOrEmpty(experiment)) return "";
        if (_experimentOverrides.GetValueOrDefault(experiment)?.GetValueOrDefault(variable) is string { Length: > 0 } value) return value;
        return GetExperimentVariables(experiment) is { } variables ? variables.GetValueOrDefault(variable) : "";
    }

    public Dictionary<string, string>? GetExperimentVariables(string? experiment) =>
        !string.IsNullOrEmpty(experiment) && _experiments.TryGetValue(experiment, out var found) ? found.Variables : null;

    /// <summary>What the game's data says.</summary>
    public void SetDefaultValue(string experiment)
    {
        ExperimentUpdated.Tell(experiment);
        var found = new VarioExperiment(experiment, JXProtoDatabase.GetDataByTypeAndId<ProtoVarioExperiment>(experiment)?.defaultValue, null, null);
        _experiments[experiment] = found;
        SaveExperimentToPrefs(found);
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary();
        if (_experimentOverrides.Count > 0) section.AddObject(kExperimentOverridesKey, _experimentOverrides, true);
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        var saved = data.GetValueOrDefault(kExperimentOverridesKey) as JsonMap ?? [];
        var isSame = saved.Count == _experimentOverrides.Count
            && saved.All(entry => entry.Value is JsonMap values && _experimentOverrides.TryGetValue(entry.Key, out var held)
                && values.Count == held.Count
                && values.All(value => value.Value is string text && held.GetValueOrDefault(value.Key) is string known && known == text));
        _experimentOverrides = ReadOverrides(saved);
        Preferences.Set(kExperimentsOverridePrefKey, Json.Serialize(_experimentOverrides)!);
        if (!isSame) OverrideData();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        VarioExperimentsPulled = false; // the game may have been loaded anew, and its data with it
        JXStartupManager.AddInitializer(PopulateExperiments, typeof(JXOrvaneAuthInitializer));
        ResetPollTimer();
    }

    protected override void OnFrame()
    {
        if (ExperimentsLoaded && ((pollTimer -= StageClock.Delta) <= 0 || IsClockSet) && PullExperiments()) ResetPollTimer();
    }

    protected override void OnDestroyed()
    {
        if (JXGameManager.GetPrimarySession() is { } session) session.PidChanged -= OnPidChanged;
    }

    private IEnumerator PopulateExperiments()
    {
        while (!JXProtoDatabase.instance.Exists()) yield return null;
        foreach (var (id, record) in Records) _experiments[id] = new VarioExperiment(id, record.defaultValue, null, null);
        if (Json.Deserialize(Preferences.GetString(kExperimentsOverridePrefKey)) is JsonMap overrides) _experimentOverrides = ReadOverrides(overrides);
        if (Json.Deserialize(Preferences.GetString(kExperimentsPrefKey)) is JsonMap stored)
            foreach (var (name, data) in stored)
                if (data is JsonMap members) _experiments[name] = new VarioExperiment(members);
        if (PullExperiments())
        {
            var hasWaited = false;
            WaitForPull(kSecondsToWaitOnExperiments, _ => hasWaited = true);
            while (!hasWaited) yield return null;
        }

        ExperimentsLoaded = true;
        if (!VarioExperimentsPulled) OverrideData();
        VarioInitialized.Tell();
        if (JXGameManager.GetPrimarySession() is { } session) session.PidChanged += OnPidChanged;
    }

    private static Dictionary<string, ProtoVarioExperiment> Records => JXProtoDatabase.GetDataByType<ProtoVarioExperiment>(false) ?? [];

    private void OnPidChanged(object? sender, EventArgs args) => pollTimer = 0;

    /// <summary>Once a minute at most: all players ask the same publisher.</summary>
    private void ResetPollTimer() =>
        (pollTimer, _lastPull) = (60f * Math.Max(1, JXQRuntime.GetOrDefault(kPullRateKey, 30)), JXTime.CurrentLocalTimeWithoutOffset);

    /// <summary>By more than the calendar of events looks back.</summary>
    private bool IsClockSet => Math.Abs(JXTime.CurrentLocalTimeWithoutOffset - _lastPull) > JXTime.SECONDS_IN_A_WEEK;

    private static Dictionary<string, JsonMap> ReadOverrides(JsonMap overrides) =>
        overrides.Where(static entry => entry.Value is JsonMap).ToDictionary(static entry => entry.Key, static entry => (JsonMap)entry.Value);
}
