using Orvane.Qkit.QLocalization;

/// <summary>Records carry no texts: these find a record's texts under keys made of its id.</summary>
public static class ProtoExtensions
{
    private const string ItemBundle = "Item";

    /// <summary>The item's name set into the language's pattern for names of items.</summary>
    public static string GetItemName(this ProtoData record)
    {
        var key = record.id + "_name";
        if (!QLoc.Exists(ItemBundle, key)) return $"[{key}]";
        return QLoc.T2(ItemBundle, "ItemNameToFriendlyItemName", "itemName", QLoc.TK(ItemBundle, key, "", QLoc.NO_COUNT));
    }

    public static ILocalizerToken GetItemNameToken(this ProtoData record, int count) => QLoc.TK(ItemBundle, record.id + "_name", "", count);
}
