using MarzelMatch.Data;

/// <summary>
/// How an event looks. A kind that needs more derives from it, with fields from 50 on. Widgets are paths of templates; an empty one isn't shown.
/// </summary>
[ProtoDerivedFromData(802)]
public class BaseEvent_UIData : ProtoData
{
    /// <summary>With which its texts begin: "GatherEvent001" for GatherEvent001_Title.</summary>
    [Field(1)] public string texts { get; set; } = "";

    /// <summary>The picture on its buttons.</summary>
    [Field(2), IconReferenceValidator] public string icon { get; set; } = "";

    /// <summary>The place that its sheets show, 640 x 360.</summary>
    [Field(3), IconReferenceValidator] public string place { get; set; } = "";

    [Field(5)] public string PostLevelWinWidget { get; set; } = "";
    [Field(6)] public string DesperateBuyWidget { get; set; } = "";
    [Field(7)] public string PreLevelDialogBadge { get; set; } = "";

    /// <summary>Beside a level that rests. Without one it is that beside the offer of more moves.</summary>
    [Field(8)] public string PauseDialogWidget { get; set; } = "";

    /// <summary>Whether there is one at all.</summary>
    [Field(12)] public bool hasPauseLevelWidget { get; set; } = true;

    /// <summary>Seconds.</summary>
    [Field(9)] public float PostLevelWinWidgetTime { get; set; } = 5;

    /// <summary>What the boosts are that it adds to a level, for the board.</summary>
    [Field(10)] public string MoveZeroBoost { get; set; } = "";

    /// <summary>Above the offer of more moves.</summary>
    [Field(11), StringReferenceValidator("Dialogs")] public string desperateBuyText { get; set; } = "";

    /// <summary>The colours of its ribbon and of its bars.</summary>
    [Field(13), IconReferenceValidator("ribbon-")] public string ribbon { get; set; } = "gold";
    [Field(14), IconReferenceValidator("fill-")] public string bar { get; set; } = "gold";

    /// <summary>Beside the three things to know about it.</summary>
    [Field(15), IconReferenceValidator] public string[]? infoIcons { get; set; }
}
