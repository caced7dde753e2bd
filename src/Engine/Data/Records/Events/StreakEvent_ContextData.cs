using MarzelMatch.Data;

/// <summary>How an event looks that counts wins in a row, and what they bring.</summary>
[ProtoDerivedFromData(860, typeof(BaseEvent_UIData))]
public class StreakEvent_ContextData : BaseEvent_UIData
{
    /// <summary>More wins in a row bring no more.</summary>
    [Field(50)] public int MaxStreak { get; set; } = 3;

    /// <summary>Its end is told; otherwise it leaves quietly.</summary>
    [Field(51)] public bool EndDialogEnabled { get; set; }

    [Field(52)] public StreakInfo[]? streakInfos { get; set; }

    /// <summary>The furthest that so many wins reach; before that, the first.</summary>
    public StreakInfo? GetStreakInfoForStreak(int streak) =>
        streakInfos?.Where(info => info.requiredStreak <= streak).OrderBy(static info => info.requiredStreak).LastOrDefault() ?? streakInfos?.FirstOrDefault();
}
