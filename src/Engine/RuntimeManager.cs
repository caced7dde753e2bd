/// <summary>Of the values that the publisher changes while the game runs, only a few are taken over at once: nobody expects the others to change.</summary>
public sealed class RuntimeManager : Component
{
    protected override void OnCreated() => JXQRuntime.QRuntimeUpdateProcessor = QRuntimeUpdateProcessor;

    protected override void OnDestroyed()
    {
        if (JXQRuntime.QRuntimeUpdateProcessor == QRuntimeUpdateProcessor) JXQRuntime.QRuntimeUpdateProcessor = null;
    }

    private static bool QRuntimeUpdateProcessor(JsonMap? news, JsonMap? current)
    {
        if (news == null || current == null) return false;
        var version = JXPlugin.GetBundleVersion();
        var hasChanged = Update("SystemMessageEnabled", false, OrvaneUtil.GetOrDefault);
        hasChanged |= Update("ForceUpgradeMinAppVersion", 0, OrvaneUtil.GetOrDefault);
        hasChanged |= UpdateText("SystemMessageText", "Default System Message");
        hasChanged |= UpdateText("SystemMessageType", "FORCE_UPGRADE");
        hasChanged |= UpdateText("LevelTuning_" + version, "");
        hasChanged |= UpdateText("LevelTuning_Alt_" + version, "");
        return hasChanged;

        bool UpdateText(string key, string defaultValue) => Update(key, defaultValue, static (map, name, other) => OrvaneUtil.GetOrDefault(map, name, other)!);

        bool Update<T>(string key, T defaultValue, Func<JsonMap, string, T, T> get) where T : notnull
        {
            var value = get(news, key, defaultValue);
            if (value.Equals(get(current, key, defaultValue))) return false;
            current[key] = value;
            return true;
        }
    }
}
