using Orvane.Qkit.QLocalization;

/// <summary>Records carry no texts: these find a record's texts under keys made of its id.</summary>
public static class ProtoExtensions
{
    private const string ItemBundle = "Item";
    private const string QuestBundle = "Quest";
    private const string MarketingBundle = "Marketing";

    /// <summary>The item's name set into the language's pattern for names of items.</summary>
    public static string GetItemName(this ProtoData record)
    {
        var key = record.id + "_name";
        if (!QLoc.Exists(ItemBundle, key)) return $"[{key}]";
        return QLoc.T2(ItemBundle, "ItemNameToFriendlyItemName", "itemName", QLoc.TK(ItemBundle, key, "", QLoc.NO_COUNT));
    }

    /// <summary>Empty for an item that has none.</summary>
    public static string GetItemDescription(this ProtoData record) =>
        QLoc.Exists(ItemBundle, record.id + "_description") ? QLoc.T(ItemBundle, record.id + "_description") : "";

    /// <summary>What is said of it at one place, such as "shop"; the usual description where nobody wrote that.</summary>
    public static string GetItemTooltip(this ProtoData record, string context) =>
        context != "" && $"{record.id}_description_{context}" is var key && QLoc.Exists(ItemBundle, key)
            ? QLoc.T(ItemBundle, key)
            : record.GetItemDescription();

    public static string GetHintText(this ProtoData record) => QLoc.T("Hint", record.id + "_hint");

    public static string GetMarketingTitle(this ProtoMarketingPopup popup) => QLoc.T(MarketingBundle, popup.id + "_title");

    public static string GetMarketingBody(this ProtoMarketingPopup popup) => QLoc.T(MarketingBundle, popup.id + "_body");

    public static string GetMarketingActionText(this ProtoMarketingPopup popup) => QLoc.T(MarketingBundle, popup.id + "_actiontext");

    public static string GetQuestName(this ProtoQuest quest) => QLoc.T(QuestBundle, quest.id + "_name");

    /// <summary>What stands above it before it is done; its name where nobody wrote that.</summary>
    public static string GetQuestIntroName(this ProtoQuest quest) => Written(quest, "_introname") ?? quest.GetQuestName();

    /// <summary>Empty where nobody wrote one.</summary>
    public static string GetQuestDescription(this ProtoQuest quest) => Written(quest, "_description") ?? "";

    /// <summary>Of the quests that follow each other; empty where nobody wrote one.</summary>
    public static string GetQuestLineName(this ProtoQuest quest) =>
        quest.questLine is { Length: > 0 } line && QLoc.Exists(QuestBundle, line + "_questLineName") ? QLoc.T(QuestBundle, line + "_questLineName") : "";

    public static string GetQuestIntroDescription(this ProtoQuest quest) => QLoc.T(QuestBundle, quest.id + "_introdescription");

    /// <summary>What is said once all is done.</summary>
    public static string GetQuestOutroDescription(this ProtoQuest quest) => QLoc.T(QuestBundle, quest.id + "_done");

    public static string GetQuestTaskDescription(this ProtoQuest quest, int index) => QLoc.T(QuestBundle, $"{quest.id}_task{index}");

    /// <summary>How one gets there.</summary>
    public static string GetQuestTaskHint(this ProtoQuest quest, int index) => QLoc.T(QuestBundle, $"{quest.id}_task{index}_hint");

    public static ILocalizerToken GetItemNameToken(this ProtoData record, int count) => QLoc.TK(ItemBundle, record.id + "_name", "", count);

    private static string? Written(ProtoQuest quest, string end) => QLoc.Exists(QuestBundle, quest.id + end) ? QLoc.T(QuestBundle, quest.id + end) : null;
}
