using Orvane.Core.Util;

/// <summary>
/// What stays in memory. When a level is entered or left, its things are only marked; whatever the next level asks for again loses its mark,
/// and the rest goes once its board stands.
/// </summary>
public partial class JXAssetManager
{
    private static bool _debugLogCacheClears = true;

    /// <summary>Counts as used again, and so stays.</summary>
    public static T? CachedAsset<T>(string key) where T : class
    {
        for (var level = 0; level < CacheLevels; level++)
        {
            if (!_assetCache[level].TryGetValue(key, out var asset)) continue;
            _assetEvictMe[level].Remove(key);
            return asset as T;
        }

        return null;
    }

    public static T? CachedAsset<T>(string key, string featureName) where T : class =>
        _featureAssetCache.TryGetValue(featureName, out var bag) && bag.TryGetValue(key, out var asset) ? asset as T : null;

    public static void AddAssetToCache(string key, object? asset, CachePolicy policy, string? featureName = null)
    {
        if (policy == CachePolicy.DoNotCache || JXPerformanceManager.Instance.OrNull() is { isAssetCachingDisabled: true }) return;
        if (policy != CachePolicy.EvictManuallyByFeature)
        {
            _assetCache[(int)policy][key] = asset;
            return;
        }

        if (string.IsNullOrEmpty(featureName)) return;
        if (!_featureAssetCache.TryGetValue(featureName, out var bag)) _featureAssetCache[featureName] = bag = [];
        bag[key] = asset;
    }

    public static bool CacheContains(string key) => _assetCache.Any(level => level.ContainsKey(key));

    /// <summary>That level and those below it; the first one is only marked.</summary>
    public static void ClearAssetCache(CachePolicy policy)
    {
        if (policy is CachePolicy.EvictAll or CachePolicy.EvictManuallyByFeature) _featureAssetCache = [];
        if (policy == CachePolicy.EvictOnLevelEntryAndExit)
        {
            _assetEvictMe[0] = [.. _assetCache[0].Keys];
            return;
        }

        if (policy != CachePolicy.EvictManuallyByFeature)
            for (var level = 0; level <= Math.Min((int)policy, CacheLevels - 1); level++)
            {
                if (_debugLogCacheClears) DebugLogAssetCache(level, "Clear " + policy);
                DropLevel(level);
            }

        onAssetCacheDestroyed.Tell(policy, false);
    }

    /// <summary>Drops that level alone, marked or not.</summary>
    public static void NukeAssetCache(CachePolicy policy, bool low_memory_handling = false)
    {
        if (policy == CachePolicy.DoNotCache) return;
        if (policy is CachePolicy.EvictAll or CachePolicy.EvictManuallyByFeature) _featureAssetCache = [];
        if (policy == CachePolicy.EvictManuallyByFeature)
        {
            onAssetCacheDestroyed.Tell(policy, low_memory_handling);
            return;
        }

        var (first, last) = policy == CachePolicy.EvictAll ? (0, CacheLevels - 1) : ((int)policy, (int)policy);
        for (var level = first; level <= last; level++)
        {
            DropLevel(level);
            onAssetCacheDestroyed.Tell((CachePolicy)level, low_memory_handling);
        }
    }

    /// <summary>Drops what is marked.</summary>
    public static void StartEvictingAsset(int cacheLevel, bool unloadUnusedAssets)
    {
        foreach (var key in _assetEvictMe[cacheLevel]) _assetCache[cacheLevel].Remove(key);
        _assetEvictMe[cacheLevel] = [];
        if (unloadUnusedAssets) ReleaseUnused();
    }

    public static void OnRackLoaded() => StartEvictingAsset(0, true);

    public static void ClearFeatureAssetCache(string featureName) => _featureAssetCache.Remove(featureName);

    public static void ClearAssetFromCache(string assetPath, bool logNotFound = false, string? featureName = null)
    {
        if (!string.IsNullOrEmpty(featureName) && _featureAssetCache.TryGetValue(featureName, out var bag)) bag.Remove(assetPath);
        foreach (var level in _assetCache) level.Remove(assetPath);
    }

    /// <summary>Whether it is logged from now on what a clearing drops.</summary>
    public static bool ToggleDebugCachClearLogging() => _debugLogCacheClears = !_debugLogCacheClears;

    public static void DebugLogAssetCache(int cacheLevel, string header)
    {
        if (_assetCache[cacheLevel].Count > 0) StageLog.Info($"{header}: {string.Join(", ", _assetCache[cacheLevel].Keys)}");
    }

    /// <summary>A line for each level, each feature and each bundle, with what lies there.</summary>
    public static IEnumerable<string> DebugListAllCurrentCachedAsset() =>
    [
        .. _assetCache.Select(static (level, index) => $"CacheLevel {index}: {string.Join(", ", level.Keys)}"),
        .. _featureAssetCache.Select(static feature => $"{feature.Key}: {string.Join(", ", feature.Value.Keys)}"),
        .. LoadedBundles.Values.Select(static bundle => $"Bundle {bundle.Filename}: {bundle.Size / 1024} kB"),
    ];

    private static void DropLevel(int level)
    {
        _assetCache[level] = [];
        _assetEvictMe[level] = [];
    }
}
