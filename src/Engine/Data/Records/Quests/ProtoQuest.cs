using MarzelMatch.Data;

/// <summary>A quest: when it may start, its tasks, dialogs, actions and rewards.</summary>
[ProtoDerivedFromData(115)]
[ProtoQuestValidator]
public class ProtoQuest : ProtoData
{
    [Field(2)] public bool visible { get; set; }
    [Field(3)] public ProtoExpression? requirements { get; set; }
    [Field(4), ProtoIdReferenceValidator(typeof(ProtoQuest))] public string? spawnsFrom { get; set; }
    [Field(5)] public string? questLine { get; set; }
    [Field(6)] public ProtoQuestStartState startState { get; set; }
    [Field(7)] public int startLevel { get; set; }
    [Field(8)] public string startZone { get; set; } = "";
    [Field(9)] public ProtoExpression? startAfter { get; set; }
    [Field(10)] public ProtoExpression? startBy { get; set; }
    [Field(11)] public ProtoExpression? finishBy { get; set; }
    [Field(12)] public ProtoQuestTask[] tasks { get; set; } = [];
    [Field(14)] public bool showIntroDialog { get; set; }
    [Field(15), DialogPathValidator] public string? introDialog { get; set; }
    [Field(16), DialogPathValidator] public string? progressDialog { get; set; }
    [Field(17), DialogPathValidator] public string? completeDialog { get; set; }
    [Field(18), DialogPathValidator] public string? expiringDialog { get; set; }
    [Field(19), DialogPathValidator] public string? expiredDialog { get; set; }
    [Field(23), IconReferenceValidator] public string? questIcon { get; set; }
    [Field(24), IconReferenceValidator, NoEffect("a conversation says who speaks, and how")] public string? giverIcon { get; set; }
    [Field(25), NoEffect("a conversation says who speaks, and how")] public string? giverName { get; set; }
    [Field(26)] public bool autoStart { get; set; }
    [Field(28)] public JXProtoAction[]? onStartActions { get; set; }
    [Field(29)] public JXProtoAction[]? onCompleteActions { get; set; }
    [Field(30)] public bool autoComplete { get; set; }
    [Field(31), NoEffect("a conversation says who speaks, and how")] public string? giverIntroAnimation { get; set; }
    [Field(32), NoEffect("a conversation says who speaks, and how")] public string? giverProgressAnimation { get; set; }
    [Field(33), NoEffect("a conversation says who speaks, and how")] public string? giverCompletionAnimation { get; set; }
    [Field(34), ProtoIdReferenceValidator(typeof(ProtoSound))] public string? completeSoundId { get; set; }
    [Field(35)] public ProtoQuestReward[] rewards { get; set; } = [];
    [Field(36)] public bool doNotSave { get; set; }

    public List<ProtoQuest>? spawns { get; set; }
    public int questLineIndex { get; set; }
    public int questLineCount { get; set; }
    public ProtoQuestState runtimeState { get; set; }
    public long runtimeStartTime { get; set; }
    public long visibleTime { get; set; }
    public ProtoQuestDialogRequested runtimeDialogRequested { get; set; }

    public bool IsIdle => runtimeState == ProtoQuestState.Idle;
    public bool IsActive => runtimeState == ProtoQuestState.Active;
    public bool IsComplete => runtimeState == ProtoQuestState.Complete;

    /// <summary>A tutorial: a quest that starts with scripted actions.</summary>
    public bool isFTUE => onStartActions is { Length: > 0 };

    public override string ToString() => $"{id} : {runtimeState} : {runtimeStartTime}";
}
