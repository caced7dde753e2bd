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

    public static ILocalizerToken GetItemNameToken(this ProtoData record, int count) => QLoc.TK(ItemBundle, record.id + "_name", "", count);

    public static string GetItemDescription(this ProtoData record, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(ItemBundle, record.id + "_description", replacements);

    /// <summary>The description for a place in the game, or the general one.</summary>
    public static string GetItemTooltip(this ProtoData record, string? context, Dictionary<string, object?>? replacements = null)
    {
        if (context != null && QLoc.T(ItemBundle, $"{record.id}_description_{context}", replacements) is { } text && !text.StartsWith('[')) return text;
        return record.GetItemDescription(replacements);
    }

    public static string GetHintText(this ProtoData record, Dictionary<string, object?>? replacements = null) =>
        QLoc.T("Hint", record.id + "_hint", replacements);

    public static string GetQuestName(this ProtoData record, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(QuestBundle, record.id + "_name", replacements);

    public static string GetQuestIntroName(this ProtoData record, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(QuestBundle, record.id + "_introname", replacements);

    public static string GetQuestDescription(this ProtoData record, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(QuestBundle, record.id + "_description", replacements);

    public static string GetQuestIntroDescription(this ProtoData record, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(QuestBundle, record.id + "_introdescription", replacements);

    public static string GetQuestOutroDescription(this ProtoData record, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(QuestBundle, record.id + "_completionText", replacements);

    public static string GetQuestTaskDescription(this ProtoQuestTask task, int index, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(QuestBundle, $"{task.quest}_task{index}", replacements);

    public static string GetQuestTaskHint(this ProtoQuestTask task, int index, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(QuestBundle, $"{task.quest}_task{index}_hint", replacements);

    public static string GetQuestLineName(this ProtoQuest quest, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(QuestBundle, quest.questLine + "_questLineName", replacements);

    public static string GetMarketingTitle(this ProtoMarketingPopup popup, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(MarketingBundle, popup.id + "_title", replacements);

    public static string GetMarketingBody(this ProtoMarketingPopup popup, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(MarketingBundle, popup.id + "_body", replacements);

    public static string GetMarketingActionText(this ProtoMarketingPopup popup, Dictionary<string, object?>? replacements = null) =>
        QLoc.T(MarketingBundle, popup.id + "_actiontext", replacements);
}
