/// <summary>What speaks for going home now.</summary>
public class CrossroadsDialogViewmodel : ViewModelBase
{
    public enum Promo
    {
        ManyStars = 0,
        StarSpot = 1,
        LostNote = 2,
        Default = 3,
    }

    private const int Many = 20;

    public Promo PromoType => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) > Many ? Promo.ManyStars
        : SocketManager.Instance.OrNull()?.CanAffordNextSocket() == true ? Promo.StarSpot
        : MarzelTasksManager.Instance.OrNull()?.HasAffordableDiscoverable == true ? Promo.LostNote
        : Promo.Default;

    /// <summary>For the counts.</summary>
    public string Billboard => PromoType switch
    {
        Promo.ManyStars => "billboard_sugarMachine",
        Promo.StarSpot => "billboard_starSpot",
        Promo.LostNote => "billboard_lostNote",
        _ => "billboard_default",
    };
}
