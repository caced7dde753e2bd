/*
 * Builds the cards on which the store shows its packages. Each public card method picks sizes and
 * content, Card or OnlyGold arranges them, Offer adds price, timer and button, and Marked lays the
 * badges on top. Nothing here holds package data: the elements are bound by name to
 * IAPPackageViewModel, and the small items to PackageItemViewModel, so a renamed property must
 * still match its binding.
 */
using static Stage.Ui;

/// <summary>Packages as cards: what it is, what is in it, and the button that takes it.</summary>
internal static class PackageCards
{
    /// <summary>
    /// The first three numbers are the card's width, the button's height and the picture's size.
    /// </summary>
    public static Element Bundle() => Card(236, 56, 104, Title(26), Contents(34));
    public static Element SmallBundle() => Card(216, 44, 66, Title(20), Contents(27));
    public static Element Gold() => Card(236, 56, 130, Amount(34));
    public static Element SmallGold() => Card(150, 46, 86, Amount(26));

    /// <summary>By itself it lies as broad as what else is offered below it.</summary>
    public static Element OnlyGold() => Marked(Frame("row", 26, 18, Row(
        24, Icon("", 150).ShowsPicture(nameof(IAPPackageViewModel.Picture)), Amount(52).Sized(120, 70), Column(10, Offer(220, 64)))), 200);

    /// <summary>
    /// The button takes 88 % of the card's width, about 208 of 236.
    /// </summary>
    private static Element Card(float size, float button, float picture, params ReadOnlySpan<Element> about) => Marked(Frame("row", 14, 14, Column(
        10, [Column(4, [Icon("", picture).ShowsPicture(nameof(IAPPackageViewModel.Picture)), .. about]).Sized(size), .. Offer(size * .88f, button)])), size);

    private static Element[] Offer(float width, float height)
    {
        // The three elements in the stack share one place, and their conditions exclude one
        // another. An available package has the coloured button at place 0 and the white one at
        // later places; one bought as often as allowed shows the text instead, as the last
        // argument turns its condition round.
        return
        [
            Before(Text("", TextStyle.Note).Shows(nameof(IAPPackageViewModel.PriceBefore))).ShownIf(nameof(IAPPackageViewModel.HasPriceBefore)),
            Timer("").Shows(nameof(IAPPackageViewModel.LocalizedTimer)).ShownIf(nameof(IAPPackageViewModel.Timed)),
            Stack(
                Buy(IAPPackageModel.ButtonColour, nameof(IAPPackageViewModel.IsFirst)),
                Buy("white", nameof(IAPPackageViewModel.IsOneOfOthers)),
                Text(QLoc.T2(IAPPackageModel.LOCALE_FILE, "Store_Bought"), TextStyle.Note)
                    .Sized(width, height)
                    .ShownIf(nameof(IAPPackageViewModel.IsAvailableToPurchased), true)),
        ];

        Element Buy(string colour, string when) =>
            Button(colour, IAPPackageModel.ButtonText, width, height).Named("Buy").Calls(nameof(IAPPackageViewModel.OnPurchaseTap)).ShownIf(when);
    }

    /// <summary>
    /// The rosette and its text grow with the size given: at 200 the rosette is 72 and its text 14.
    /// OnlyGold passes 200, though its card is broader.
    /// </summary>
    private static Element Marked(Element card, float size) => card
        .Over(0, 0,
            Stack(Icon("rosette-gold", size * .36f), Text(QLoc.T2(IAPPackageModel.LOCALE_FILE, "Store_Best"), TextStyle.Figure.Sized(size * .07f)))
                .Named("Best")
                .ShownIf(nameof(IAPPackageViewModel.BestValueBadge)),
            size * .17f, size * .15f)
        .Over(1, 0, Chip("red", "").Shows(nameof(IAPPackageViewModel.PercentOffInt), "-{0} %").ShownIf(nameof(IAPPackageViewModel.SaleBadge)), -26, 6);

    /// <summary>What it cost before.</summary>
    internal static Element Before(Element price) => Stack(price, Mark("rule", 4, Color.Hex("C8506A")).Shape(static box => box.FixedWidth = 64));

    private static Element Title(float size) => Text("", TextStyle.Figure.Sized(size)).Shows(nameof(IAPPackageViewModel.PackageNameLocalized));

    /// <summary>
    /// Shows only the package's first label, and nothing when it has none.
    /// </summary>
    private static Element Amount(float size) => Text("", TextStyle.Figure.Sized(size)).Shows(nameof(IAPPackageViewModel.FirstLabel));

    /// <summary>
    /// The lambda is needed to carry the size along, since the list makes an item for each entry.
    /// </summary>
    private static Element Contents(float size) => Row(7).ShowsList<PackageItemViewModel>(nameof(IAPPackageViewModel.Items), () => Item(size));

    /// <summary>
    /// The label is 44 % of the icon's size, so an icon of 46, as in the thank-you dialog, has text
    /// of about 20.
    /// </summary>
    public static Element Item(float size) => Column(
        1,
        Icon("", size).ShowsPicture(nameof(PackageItemViewModel.Icon)),
        Text("", TextStyle.Figure.Sized(size * .44f)).Shows(nameof(PackageItemViewModel.Label)));
}
