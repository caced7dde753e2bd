public static class ProtoLootDropExtensions
{
    /// <summary>Its icon; "" when it gives neither a currency nor a power-up.</summary>
    public static string GetSprite(this ProtoLootDrop drop)
    {
        if (string.IsNullOrEmpty(drop.currencyItem)) return JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(drop.powerup)?.iconName ?? "";
        if (drop.currencyItem == MarzelBarManager.MARZEL_BAR_ITEM_NAME) return MarzelBarManager.MARZEL_BAR_ICON_NAME;
        if (GoldenTicketManager.Instance.OrNull() is { } fair
            && drop.currencyItem == fair.RushHelper.MilestoneItemId
            && FairPuzzle.FindNextPiece(fair) is { } piece)
            return piece;
        return JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryItem>(drop.currencyItem)?.icon ?? "";
    }
}
