using Orvane.Core.Util;

/// <summary>
/// The one road to whatever has a path: first what was loaded before, then the loaded bundles, then what the program brings along. What it
/// finds stays in memory as long as the asker's policy says. All of that belongs to the class; the component only ties it to the game's events.
/// </summary>
public partial class JXAssetManager : Component
{
    public const string bundleAssetPath = "Assets/";
    public const string kPrefabExt = ".prefab";
    public const string kAssetExt = ".asset";
    public const string kSpriteAtlasExt = ".spriteatlas";
    public const string kAudioExt = ".wav";
    public const string kFontExt = ".otf";

    private const int CacheLevels = 3;

    private static SODictionary<object?>[] _assetCache = [[], [], []];
    private static HashSet<string>[] _assetEvictMe = [[], [], []];
    private static Dictionary<string, SODictionary<object?>> _featureAssetCache = [];

    /// <summary>A cache level or the features' things were dropped: which, and whether memory had run low.</summary>
    public static event Action<CachePolicy, bool>? onAssetCacheDestroyed;

    /// <summary>By the paths of their files, in the order of their loading.</summary>
    public static OrderedDictionary<string, LoadedBundle> LoadedBundles { get; private set; } = [];

    /// <summary>Whatever extension the thing may have.</summary>
    public static T? Load<T>(
        string path, CachePolicy policy = CachePolicy.EvictOnLevelEntryAndExit, bool usePrefix = true, string? featureName = null) where T : class
    {
        if (Cached<T>(path, featureName) is { } known) return known;
        RefuseScenes<T>();
        var asset = TryLocateAssetInLoadedBundles(path, out var bundle, out var resolvedPath, usePrefix)
            ? bundle.LoadAsset<T>(resolvedPath, usePrefix)
            : LoadBuiltIn<T>(path);
        if (asset == null && bundle == null) return null;
        AddAssetToCache(path, asset, policy, featureName);
        return asset;
    }

    /// <summary>Asks each bundle for one name only.</summary>
    public static T? LoadWithExtension<T>(
        string path, string extension, CachePolicy policy = CachePolicy.EvictOnLevelEntryAndExit, bool usePrefix = true,
        string? featureName = null) where T : class
    {
        if (Cached<T>(path, featureName) is { } known) return known;
        var pathWithExtension = path.EndsWith(extension, StringComparison.Ordinal) ? path : path + extension;
        return OptimizedLoad<T>(path, pathWithExtension, policy, usePrefix, featureName);
    }

    public static Template? LoadPrefab(
        string path, CachePolicy policy = CachePolicy.EvictOnLevelEntryAndExit, bool usePrefix = true, string? featureName = null) =>
        LoadPrefab<Template>(path, policy, usePrefix, featureName);

    public static T? LoadPrefab<T>(
        string path, CachePolicy policy = CachePolicy.EvictOnLevelEntryAndExit, bool usePrefix = true, string? featureName = null) where T : class =>
        LoadWithExtension<T>(path, kPrefabExt, policy, usePrefix, featureName);

    public static T? LoadScriptableObject<T>(string path, CachePolicy policy = CachePolicy.EvictOnLevelEntryAndExit, bool usePrefix = true) where T : class =>
        LoadWithExtension<T>(path, kAssetExt, policy, usePrefix);

    public static T? LoadSpriteAtlas<T>(
        string path, CachePolicy policy = CachePolicy.EvictOnLevelEntryAndExit, bool usePrefix = true, string? featureName = null) where T : class =>
        LoadWithExtension<T>(path, kSpriteAtlasExt, policy, usePrefix, featureName);

    public static SoundClip? LoadAudioClip(string path, CachePolicy policy = CachePolicy.EvictOnLevelEntryAndExit, bool usePrefix = true) =>
        LoadWithExtension<SoundClip>(path, kAudioExt, policy, usePrefix);

    public static T? OptimizedLoad<T>(
        string path, string pathWithExtension, CachePolicy policy, bool usePrefix = true, string? featureName = null) where T : class
    {
        var asset = TryLocateAssetInLoadedBundlesOptimized(pathWithExtension, out var bundle, usePrefix)
            ? bundle.LoadAsset<T>(pathWithExtension, usePrefix)
            : LoadBuiltIn<T>(path);
        if (asset == null && bundle == null) return null;
        AddAssetToCache(path, asset, policy, featureName);
        return asset;
    }

    /// <summary>The callback gets the thing, or null.</summary>
    public static void LoadAsyncWithCallback<T>(
        string path, Action<T?>? callback, CachePolicy policy = CachePolicy.EvictOnLevelEntryAndExit, string? featureName = null) where T : class
    {
        if (Cached<T>(path, featureName) is { } known)
        {
            CallbackUtil.SafeCallback(callback, known);
            return;
        }

        RefuseScenes<T>();
        if (TryLocateAssetInLoadedBundles(path, out var bundle, out var resolvedPath))
        {
            bundle.LoadAssetAsyncWithCallback<T>(resolvedPath, asset =>
            {
                AddAssetToCache(path, asset, policy, featureName);
                CallbackUtil.SafeCallback(callback, asset);
            });
            return;
        }

        var builtIn = LoadBuiltIn<T>(path);
        if (builtIn != null) AddAssetToCache(path, builtIn, policy, featureName);
        CallbackUtil.SafeCallback(callback, builtIn);
    }

    protected override void OnCreated() => JXEngineNotifications.UnloadInactiveEOCBundles += UnloadEOCBundles;

    protected override void OnDestroyed()
    {
        JXEngineNotifications.UnloadInactiveEOCBundles -= UnloadEOCBundles;
        foreach (var bundle in LoadedBundles.Values) bundle.Clean();
        LoadedBundles.Clear();
        foreach (var batch in dlcBatches) batch.Dispose();
        dlcBatches.Clear();
    }

    private static T? Cached<T>(string path, string? featureName) where T : class =>
        string.IsNullOrEmpty(featureName) ? CachedAsset<T>(path) : CachedAsset<T>(path, featureName);

    private static T? LoadBuiltIn<T>(string path) where T : class => typeof(Component).IsAssignableFrom(typeof(T))
        ? BuiltInAssets.All.Load<Template>(path)?.Sample.Get<T>()
        : BuiltInAssets.All.Load<T>(path);

    private static void RefuseScenes<T>()
    {
        if (typeof(T) == typeof(SceneLoad)) throw new ArgumentException("Cannot load scenes");
    }
}
