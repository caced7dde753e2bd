/// <summary>Which template shows which dialog: by the game's data, and for all others by the dialogs' own classes.</summary>
public partial class JXUIManager
{
    private const string ListInfo = "JXUIManagerListInfo";
    private const string DoNotCache = "DoNotCache";

    private readonly Dictionary<string, string> prefabNameFromComponentType = [];
    private readonly Dictionary<string, string> featureNameFromPrefabName = [];

    /// <summary>The paths of all dialogs.</summary>
    public List<string> CustomDialogPrefabs { get; } = [];

    /// <summary>Reads the lists again; what is open or queued stays.</summary>
    public void UpdatePrefabComponentList()
    {
        CustomDialogPrefabs.Clear();
        foreach (var (type, path) in DialogTemplates.PathFromTypeName) Register(type, path);
        foreach (var list in JXProtoDatabase.GetTopLevelMultiscopeEntries<ProtoUIManagerData>(ListInfo))
        {
            foreach (var path in list.dialogTemplates ?? []) AddPath(path);
            foreach (var (type, path) in list.templateNameFromComponentType ?? []) prefabNameFromComponentType[type] = path;
            foreach (var (path, feature) in list.featureNameFromTemplateName ?? []) featureNameFromPrefabName[path] = feature;
        }
    }

    public Template? GetCustomDialogPrefab<T>() => GetCustomDialogPrefab(typeof(T));

    public Template? GetCustomDialogPrefab(Type type) =>
        prefabNameFromComponentType.TryGetValue(type.Name, out var path) && LoadDialog(path) is { } template ? template : Miss(type);

    /// <summary>By its name, or the end of its path.</summary>
    public Template? GetCustomDialogPrefab(string? prefabName) =>
        !string.IsNullOrEmpty(prefabName) && CustomDialogPrefabs.Find(path => EndsWithName(path, prefabName)) is { } path
            ? JXAssetManager.LoadPrefab(path)
            : null;

    public Template? GetCustomDialogPrefabByPath(string dialogPath) => prefabNameFromComponentType.ContainsValue(dialogPath) ? LoadDialog(dialogPath) : null;

    private static Template? Miss(Type type)
    {
        StageLog.WarnOnce($"There is no dialog {type.Name}: whoever asked for it goes on as if it had been closed");
        return null;
    }

    private void Register(string type, string path)
    {
        AddPath(path);
        prefabNameFromComponentType[type] = path;
    }

    private void AddPath(string path)
    {
        if (!CustomDialogPrefabs.Contains(path)) CustomDialogPrefabs.Add(path);
    }

    private Template? LoadDialog(string path)
    {
        if (!featureNameFromPrefabName.TryGetValue(path, out var feature)) return JXAssetManager.LoadPrefab(path);
        var policy = string.Equals(feature, DoNotCache, StringComparison.OrdinalIgnoreCase)
            ? JXAssetManager.CachePolicy.DoNotCache
            : JXAssetManager.CachePolicy.EvictManuallyByFeature;
        return JXAssetManager.LoadPrefab(path, policy, true, feature);
    }

    /// <summary>"ConfirmDialog" is no name for "QuitConfirmDialog".</summary>
    private static bool EndsWithName(string path, string name) =>
        path.EndsWith(name, StringComparison.Ordinal) && (path.Length == name.Length || name[0] == '/' || path[path.Length - name.Length - 1] == '/');
}
