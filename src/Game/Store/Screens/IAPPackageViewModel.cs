/// <summary>A package on its card. A card buys once: a second tap finds the purchase under way.</summary>
public class IAPPackageViewModel : ViewModelBase
{
    private const string PictureOf = "store_picture_";

    private IAPPackageModel? _packageModel;
    private int _place;
    private bool _actionDebounce;
    private string _purchaseKingdom = "";

    public string PackageNameLocalized => _packageModel?.PackageNameLocalized ?? "";
    public string PackageDescriptionLocalized => _packageModel?.PackageDescriptionLocalized ?? "";
    public string PackagePriceLocalized => _packageModel?.PackagePriceLocalized ?? "";
    public int NumItems => _packageModel?.NumItems ?? 0;
    public List<string> Sprites => _packageModel?.Sprites ?? [];
    public IReadOnlyList<string> ItemLabels => _packageModel?.ItemLabels ?? [];

    /// <summary>Each picture with its label. Gold alone is the large picture already, and a plain coin below it.</summary>
    public List<KeyValuePair<string, string>> Items => [.. Sprites.Select(sprite => sprite == Picture ? "coin" : sprite).Zip(ItemLabels, KeyValuePair.Create)];

    public string FirstLabel => ItemLabels.FirstOrDefault("");

    /// <summary>The whole package in one picture; what is only gold is its own.</summary>
    public string Picture => PictureFor(_packageModel);

    /// <summary>As it was in the list that made this card: the same package may stand in another one, too.</summary>
    public bool BestValueBadge { get; private set; }

    public bool OriginalValueBadge => _packageModel?.OriginalValueBadge == true;
    public string OriginalValueAmount => _packageModel?.OriginalValue ?? "";
    public string OriginalBasePriceAmount => _packageModel?.OriginalBasePrice ?? "";

    /// <summary>What it costs otherwise, also where nobody has worked out by how much that is more.</summary>
    public string PriceBefore => SaleBadge ? OriginalValueAmount : IsAvailableToPurchased && OriginalValueBadge ? OriginalBasePriceAmount : "";

    public bool HasPriceBefore => PriceBefore != "";
    public bool ValueBadge => _packageModel?.ValueBadge == true;
    public string ValueAmount => _packageModel?.ValueAmount ?? "";
    public int PercentOffInt => _packageModel?.PercentOffInt ?? 0;
    public virtual bool PercentOffBadge => _packageModel?.PercentOffBadge == true;
    public bool SaleBadge => IsAvailableToPurchased && _packageModel?.PercentOffBadge == true;
    public bool HeaderEnabled => _packageModel?.CardHeaderEnabled == true;
    public bool IsAvailableToPurchased =>
        _packageModel == null || IAPSaleHelper.saleInstance.OrNull()?.IsSalesSpecialOffer_MaxPurchased(_packageModel.ItemCode) != true;

    /// <summary>One of several gifts can be had: the button of the first one alone is bright.</summary>
    public bool IsFirst => IsAvailableToPurchased && _place == 0;

    public bool IsOneOfOthers => IsAvailableToPurchased && _place > 0;

    /// <summary>It is offered for a while only.</summary>
    public bool Timed => _packageModel?.Timed == true;

    [Observe(ObserveFrequency.Second)]
    public string LocalizedTimer => LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(Math.Max(0, _packageModel?.ExpirationTimeLeftInSeconds ?? 0));

    public static string PictureFor(IAPPackageModel? package) =>
        package == null ? ""
            : package.ItemCode == BattlePassEventManager.PassPackage?.ItemCode
                && EventManager.GetEventManagerStatic<BattlePassEventManager>().OrNull() is { EventContext: var season } ? season.PassPicture
            : (string?)JXProtoDatabase.GetSetting(PictureOf + package.ItemCode) is { Length: > 0 } picture ? picture
            : package.ProtoPackage.icon ?? "";

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [IAPPackageModel package, ..]) return;
        (_packageModel, BestValueBadge, _place) = (package, package.BestValueBadge, models is [_, int place, ..] ? place : 0);
        _purchaseKingdom = parent is IAPSpecialSaleOfferViewModel ? "special_offer"
            : parent is IAPStoreViewModel ? package.IsSaleOffer ? "store_offer" : "store"
            : parent.OrNull()?.Object.Name ?? "";
        NotifyAllPropertiesChanged();
    }

    public void OnPurchaseTap()
    {
        if (_actionDebounce || _packageModel == null) return;
        _actionDebounce = true;
        StatManager.TrackCount("dialog", _purchaseKingdom, "click_buy", "", _packageModel.ItemCode, GameProgressManager.GetLastUnlockedLevelName(), 1);
        IAPPackageHelper.iapPackageInstance.OrNull()?.BuyIAPPackge(_packageModel);
    }
}
