using System.Globalization;
using MarzelMatch.Data;

/// <summary>A set of collection cards.</summary>
[ProtoDerivedFromData(472)]
[NoEffect]
public class ProtoCollectionSet : ProtoData
{
    [Field(10)] public string? levelLock { get; set; }
    [Field(20)] public CompletionBonusType completionBonus { get; set; }
    [Field(30)] public string? completionBonusData { get; set; }
    [Field(40)] public int homeRegion { get; set; }
    [Field(100)] public string[]? cardsID { get; set; }

    private static ProtoCollectionSet[]? _sets;

    /// <summary>The ids of its cards as the records spell them, without leading zeros or blanks.</summary>
    [ProtoIdArrayReferenceValidator(typeof(ProtoCollectionCard))]
    public string[] cardsProtoID => [.. (cardsID ?? []).Select(card => StringUtil.ParseInt(card, 0).ToString(CultureInfo.InvariantCulture))];

    public static ProtoCollectionSet[]? getCardsSets() => _sets ??= JXProtoDatabase.GetDataByType<ProtoCollectionSet>(true)?.Values.ToArray();
}
