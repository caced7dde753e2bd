using static Stage.Ui;

/// <summary>What several screens of the fair show.</summary>
internal static class FairPieces
{
    private const int MostGifts = 4;
    private const float InTip = 48;

    /// <summary>What was in a gift, beside each other.</summary>
    public static Element Gifts(IEnumerable<ProtoLootDrop> drops, float height = 78) =>
        Row(height / 3, [.. drops.Take(MostGifts).Select(drop => Gift(drop, height))]);

    /// <summary>A click on it tells what he would get.</summary>
    public static Element Promise(Element gift, Func<IEnumerable<ProtoLootDrop>> drops) => GiftTip.Layout(gift, () => Gifts(drops(), InTip));

    /// <summary>The gift of a stall that he hasn't won yet, from 1.</summary>
    public static Element Parcel(int stall, float height) =>
        Promise(Icon(ParcelOf(stall), height), () => LootTableManager.Instance.OrNull()?.PeekDoobers(GoldenTicketRewardHelper.TableOf(stall)) ?? []);

    /// <summary>The last one is the largest.</summary>
    public static string ParcelOf(int stall) => stall == GoldenTicketManager.NumberOfLevelsInStage ? "fair-gift-3" : "fair-gift-1";

    private static Element Gift(ProtoLootDrop drop, float height) =>
        Column(4, Icon(PictureOf(drop), height), Text(QLoc.T2("Dialogs", "XAmount", "n", drop.amount), TextStyle.Figure.Sized(height * .35f)));

    private static string PictureOf(ProtoLootDrop drop) =>
        drop.infiniteLife ? "heart-endless"
            : JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(drop.socketItem) is { itemTemplateName: { } thing } ? thing
            : drop.GetSprite();
}
