using MarzelMatch.Data;

/// <summary>What counts, and how much more after several wins in a row.</summary>
[ProtoDerivedFromData(843)]
public class MiniEvent_ScoreData : BaseEvent_ScoreData
{
    [Field(1)] public MiniEventType eventType { get; set; }

    /// <summary>Under which it is counted.</summary>
    [Field(2)] public string statId { get; set; } = "";

    /// <summary>The fruit that counts, by the letter of its colour.</summary>
    [Field(3)] public string pieceColor { get; set; } = "";

    /// <summary>The share of a lost level's fruit that the player keeps.</summary>
    [Field(4)] public float levelLossCollectionPercent { get; set; }

    /// <summary>With each level won in a row a piece counts once more, up to so many times more. 0: it always counts once.</summary>
    [Field(5)] public int maxLevelStreak { get; set; }

    /// <summary>The setting that may say another number.</summary>
    [Field(6), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string overrideMaxStreakSettingId { get; set; } = "";

    public int MaxLevelStreak =>
        overrideMaxStreakSettingId != "" && (int)JXProtoDatabase.GetSetting(overrideMaxStreakSettingId) is >= 1 and var other ? other : maxLevelStreak;
}
