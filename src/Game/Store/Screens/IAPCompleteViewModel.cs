/*
 * Shows what was bought and counts the purse up by the hard currency in it. Layout captures the
 * purse widget, which Initialize needs for its name and for the counting. Initialize then stores
 * the package, and its last call makes the bound properties be read again from it.
 */
using static Stage.Ui;

/// <summary>Thanks for a purchase, and shows what the player has now.</summary>
[Dialog]
public class IAPCompleteViewModel : ViewModelBase, IHidesHud, IHasLayout
{
    private IAPPackageModel? _packageModel;
    private CurrencyWidget _purse = null!;

    public int NumItems => _packageModel?.NumItems ?? 0;
    public List<string> Sprites => _packageModel?.Sprites ?? [];
    public IReadOnlyList<string> ItemLabels => _packageModel?.ItemLabels ?? [];
    /// <summary>
    /// A single item gets no row, since its label is the title already. Sprites and labels are
    /// paired by position, and the longer list loses its surplus.
    /// </summary>
    public List<KeyValuePair<string, string>> Items => NumItems > 1 ? [.. Sprites.Zip(ItemLabels, KeyValuePair.Create)] : [];
    public string Picture => IAPPackageViewModel.PictureFor(_packageModel);
    /// <summary>
    /// With NumItems at 1 there must be a label at index 0.
    /// </summary>
    public string Title => NumItems == 1 ? ItemLabels[0] : _packageModel?.PackageNameLocalized ?? "";
    public string Where => QLoc.T2(IAPPackageModel.LOCALE_FILE, NumItems == 1 ? "Store_GoldIsYours" : "Store_AllIsYours");

    /// <summary>
    /// Without any hard currency package the model is null, and the dialog opens with its fixed
    /// texts only.
    /// </summary>
    public static void OpenExample() =>
        JXUIManager.Instance.OrNull()?.OpenCustomDialog<IAPCompleteViewModel>()?.Initialize(
            null, [IAPPackageHelper.GetUserHardCurrencyPackages().FirstOrDefault()]);

    public Element Layout() => Notice(
            "gold", QLoc.T2(IAPPackageModel.LOCALE_FILE, "Store_ThankYou"),
            Icon("", 150).ShowsPicture(nameof(Picture)),
            Text("", TextStyle.Figure.Sized(48)).Shows(nameof(Title)),
            Row(14).ShowsList<PackageItemViewModel>(nameof(Items), static () => PackageCards.Item(46)),
            Text("").Shows(nameof(Where)),
            Text(QLoc.T2(IAPPackageModel.LOCALE_FILE, "TestShop_Note"), TextStyle.Note),
            Button("green", QLoc.T2(IAPPackageModel.LOCALE_FILE, "Store_CarryOn"), 240, 72).Named("CarryOn").OnEnter().Closes())
        .Corner(Close().Closes()).WithPurse(
            CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin").With<CurrencyWidget>(purse => _purse = purse));

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        // Without a package nothing is counted, and the properties keep their empty values.
        if (models is not [IAPPackageModel package, ..]) return;
        _packageModel = package;
        StatManager.TrackCount("dialog", "purchase_congrats", "", "", package.ItemCode, "", 1);
        // Only the purse's own currency is counted up; other currencies in the package are
        // skipped. The loop variable is captured afresh on each turn, so the delayed call sees its
        // own count.
        foreach (var (currency, count) in package.ProtoPackage.currencyAmounts ?? [])
            if (currency == _purse.name2) CallLater(0, () => _purse.CountUp(count));
        NotifyAllPropertiesChanged();
    }
}
