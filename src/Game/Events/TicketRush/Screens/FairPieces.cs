using static Stage.Ui;

/// <summary>What several screens of the fair show.</summary>
internal static class FairPieces
{
    private const int MostGifts = 4;

    /// <summary>What was in a gift, beside each other.</summary>
    public static Element Gifts(IEnumerable<ProtoLootDrop> drops) => Row(26, [.. drops.Take(MostGifts).Select(Gift)]);

    private static Element Gift(ProtoLootDrop drop) =>
        Column(4, Icon(PictureOf(drop), 78), Text(QLoc.T2("Dialogs", "XAmount", "n", drop.amount), TextStyle.Figure.Sized(27)));

    private static string PictureOf(ProtoLootDrop drop) =>
        drop.infiniteLife ? "heart-endless"
            : JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(drop.socketItem) is { itemTemplateName: { } thing } ? thing
            : drop.GetSprite();
}
