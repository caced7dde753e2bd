using MarzelMatch.Data;

/// <summary>How an event looks whose counter leads to gifts.</summary>
[ProtoDerivedFromData(844, typeof(BaseEvent_UIData))]
public class GatherEvent_UIData : BaseEvent_UIData
{
    /// <summary>The gifts' pictures without their number: "honey-gift" for honey-gift-1, and honey-gift-1-open.</summary>
    [Field(50)] public string giftPictures { get; set; } = "";

    /// <param name="index">Its place among the gifts, from 0.</param>
    public string PictureOf(EventRewardTier gift, int index, bool isOpen) =>
        gift.useGiftbox ? $"{giftPictures}-{Math.Min(index + 1, 4)}{(isOpen ? "-open" : "")}" : gift.TierIconName;

    /// <summary>What lies on the fruit.</summary>
    [Field(51)] public string BadgeTemplate { get; set; } = "";

    /// <summary>What flies from the board when something was gathered.</summary>
    [Field(52), IconReferenceValidator] public string flyingPicture { get; set; } = "";

    /// <summary>That it has arrived.</summary>
    [Field(53), ProtoIdReferenceValidator(typeof(ProtoSound))] public string sound { get; set; } = "";

    /// <summary>The music while its sheet is open.</summary>
    [Field(54)] public string MusicZoneID { get; set; } = "";
}
