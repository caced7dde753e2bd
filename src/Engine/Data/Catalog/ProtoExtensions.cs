using Orvane.Qkit.QLocalization;

/// <summary>Records carry no texts: these find a record's texts under keys made of its id.</summary>
public static class ProtoExtensions
{
    private const string ItemBundle = "Item";
    private const string QuestBundle = "Quest";

    /// <summary>The item's name set into the language's pattern for names of items.</summary>
    public static string GetItemName(this ProtoData record)
    {
        var key = record.id + "_name";
        if (!QLoc.Exists(ItemBundle, key)) return $"[{key}]";
        return QLoc.T2(ItemBundle, "ItemNameToFriendlyItemName", "itemName", QLoc.TK(ItemBundle, key, "", QLoc.NO_COUNT));
    }

    /// <summary>Empty for an item that has none.</summary>
    public static string GetItemDescription(this ProtoData record) => QLoc.Exists(ItemBundle, record.id + "_description") ? QLoc.T(ItemBundle, record.id + "_description") : "";

    public static string GetQuestName(this ProtoQuest quest) => QLoc.T(QuestBundle, quest.id + "_name");

    public static string GetQuestIntroDescription(this ProtoQuest quest) => QLoc.T(QuestBundle, quest.id + "_introdescription");

    /// <summary>What is said once all is done.</summary>
    public static string GetQuestOutroDescription(this ProtoQuest quest) => QLoc.T(QuestBundle, quest.id + "_done");

    public static string GetQuestTaskDescription(this ProtoQuest quest, int index) => QLoc.T(QuestBundle, $"{quest.id}_task{index}");

    /// <summary>How one gets there.</summary>
    public static string GetQuestTaskHint(this ProtoQuest quest, int index) => QLoc.T(QuestBundle, $"{quest.id}_task{index}_hint");

    public static ILocalizerToken GetItemNameToken(this ProtoData record, int count) => QLoc.TK(ItemBundle, record.id + "_name", "", count);
}
