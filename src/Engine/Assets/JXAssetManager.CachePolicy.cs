public partial class JXAssetManager
{
    /// <summary>How long something stays in memory. The levels come first: their numbers are their places.</summary>
    public enum CachePolicy
    {
        DoNotCache = -1,
        EvictOnLevelEntryAndExit = 0,
        EvictOnRegionChange = 1,
        EvictManually = 2,

        /// <summary>Only clears caches; nothing is loaded with it.</summary>
        EvictAll = 3,
        EvictManuallyByFeature = 4,
    }
}
