public partial class ArcadeCloudSync
{
    public new class CloudSyncInfo : JXCloudSyncV2.CloudSyncInfo
    {
        /// <summary>The whole save.</summary>
        public JsonMap? BlobData { get; private set; }

        public override string GetLevelString() => Details == null ? "" : OrvaneUtil.GetOrDefault(Details, "level", "");

        /// <summary>With the time since it was played, which is never in the future.</summary>
        public override JsonMap GetSummaryDictionary()
        {
            var summary = new JsonMap(Details ?? []);
            if (OrvaneUtil.GetOrDefault(summary, "lastPlayed", 0L) is not (not 0 and var lastPlayed)) return summary;
            var now = JXTime.CurrentUnix();
            var delta = Math.Max(1, now - lastPlayed);
            (summary["lastPlayedDelta"], summary["lastPlayed"]) = (delta, now - delta);
            return summary;
        }

        public override bool LoadFromBlobJson(JsonMap? blob)
        {
            BlobData = blob;
            return base.LoadFromBlobJson(blob);
        }
    }
}
