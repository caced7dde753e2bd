using Orvane.Qkit.Services.Storage;

public partial class JXCloudSyncV2
{
    /// <summary>What is known about a save when two of them meet. It stands in the save itself.</summary>
    public class CloudSyncInfo
    {
        /// <summary>Grows when somebody changes the save for the player.</summary>
        public long AdminModificationCounter { get; set; }

        /// <summary>An older game can't read it.</summary>
        public long RequiredAppVersion { get; set; }

        /// <summary>A game with older data can't read it.</summary>
        public long RequiredDlcVersion { get; set; }

        public bool COPPAFlag { get; set; }
        public int GDPRFlag { get; set; }
        public long RollbackCasMismatchTime { get; set; }
        public int RollbackCasMismatchNum { get; set; }

        /// <summary>Level, purse, and when it was played.</summary>
        public JsonMap? Details { get; private set; }

        /// <summary>The version of the copy from which it was read: once it is decided about, that one may be written over.</summary>
        public Cas? Seen { get; set; }

        /// <summary>For whoever shows it.</summary>
        public virtual JsonMap GetSummaryDictionary() => [];

        public virtual string GetLevelString() => "";

        public virtual bool LoadFromBlobJson(JsonMap? blob) => blob?.GetValueOrDefault("MetaData") is JsonMap metaData && LoadFromBlobMetadata(metaData);

        public virtual bool LoadFromBlobMetadata(JsonMap metaData)
        {
            Details = metaData.GetValueOrDefault(nameof(Details)) as JsonMap;
            if (metaData.GetValueOrDefault(nameof(CloudSyncInfo)) is not JsonMap info) return true;
            AdminModificationCounter = OrvaneUtil.GetOrDefault(info, nameof(AdminModificationCounter), 0L);
            RequiredAppVersion = OrvaneUtil.GetOrDefault(info, nameof(RequiredAppVersion), 0L);
            RequiredDlcVersion = OrvaneUtil.GetOrDefault(info, nameof(RequiredDlcVersion), 0L);
            RollbackCasMismatchTime = OrvaneUtil.GetOrDefault(info, nameof(RollbackCasMismatchTime), 0L);
            RollbackCasMismatchNum = OrvaneUtil.GetOrDefault(info, nameof(RollbackCasMismatchNum), 0);
            COPPAFlag = OrvaneUtil.GetOrDefault(info, nameof(COPPAFlag), false);
            GDPRFlag = OrvaneUtil.GetOrDefault(info, nameof(GDPRFlag), 0);
            return true;
        }

        public virtual JsonMap SaveToDictionary() => new()
        {
            [nameof(AdminModificationCounter)] = AdminModificationCounter,
            [nameof(RequiredAppVersion)] = RequiredAppVersion,
            [nameof(RequiredDlcVersion)] = RequiredDlcVersion,
            [nameof(RollbackCasMismatchTime)] = RollbackCasMismatchTime,
            [nameof(RollbackCasMismatchNum)] = RollbackCasMismatchNum,
            [nameof(COPPAFlag)] = COPPAFlag,
            [nameof(GDPRFlag)] = GDPRFlag,
        };

        public bool LoadFromBlobString(string? text) => LoadFromBlobJson(Json.Deserialize(text) as JsonMap);
    }
}
