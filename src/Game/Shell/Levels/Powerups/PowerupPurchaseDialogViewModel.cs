/*
 * Turns an id and the moment of the offer, before a level or in it, into what the purchase window
 * shows. Initialize copies names, picture and quantity once, while price, sale, cooldown and
 * present are worked out from the managers at each reading. A present overrides the rest: it sets
 * the quantity, replaces the price by a word and rules out a sale.
 */
using System.Globalization;
using Game.DiscountEvent;

/// <summary>A pack of one tool: what it does, how many there are in it, and what it costs.</summary>
public class PowerupPurchaseDialogViewModel : ViewModelBase
{
    private string _powerUpId = "";
    private ProtoPowerup? _powerUpItem;
    private bool _isPreLevel;

    public string PowerUpName { get; private set; } = "";
    public string PowerUpDescription { get; private set; } = "";
    public string PowerUpIcon { get; private set; } = "";
    public bool IsGoldenTicketLevel { get; private set; }
    public int PurchaseQuantity { get; private set; }

    public bool HasQuantity => PurchaseQuantity > 0;

    /// <summary>How many, as a text.</summary>
    public string Pack => HasQuantity ? QLoc.T2("Dialogs", "XAmount", "n", PurchaseQuantity) : "";

    public bool CoinIconStatus => !_isPreLevel;

    /// <summary>One comes back by itself after a while.</summary>
    public bool HasCooldown => _powerUpItem is { autoRefill: true } && GamePowerupManager.Instance.Exists() && !GamePowerupManager.IsNoPowerupRegen(_powerUpId);

    /// <summary>
    /// HasCooldown has already asked for the manager, which is why it is used here without another
    /// check.
    /// </summary>
    public string CooldownString =>
        HasCooldown ? LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(GamePowerupManager.Instance!.GetRefillTimeRemaining(_powerUpId)) : "";

    public bool IsLumaraLegendsPowerup => _powerUpId == GamePowerupManager.Lumara;

    /// <summary>
    /// The usual price, from the definition and without any sale; an unknown tool gives "0".
    /// </summary>
    public string OrignalPrice => Text(_isPreLevel ? _powerUpItem?.PreLevelCost ?? 0 : _powerUpItem?.inLevelCost ?? 0);

    /// <summary>It costs less than usual, for a while.</summary>
    public bool IsSaleActive => !IsPresent && DiscountEventManager.GetSalePrice(_powerUpId) != null;

    public string Saving => IsSaleActive ? QLoc.T2("Dialogs", "Powerup_InsteadOf", "price", OrignalPrice) : "";

    /// <summary>The first one before a level is a present.</summary>
    public string Cost => _powerUpItem == null || !GamePowerupManager.Instance.Exists() ? "0"
        : IsPresent ? QLoc.T("Dialogs", "WatchToEarnPowerup_Free")
        : Text(
            _isPreLevel ? PrelevelPowerupManager.GetCorrectPrelevelPowerupCost(_powerUpId) : GamePowerupManager.Instance.getCorrectInLevelCost(_powerUpItem));

    /// <summary>
    /// Only a manager that exists and has not yet seen the first purchase makes a present, so
    /// without one the normal price holds.
    /// </summary>
    public bool IsPresent => _isPreLevel && PrelevelPowerupManager.Instance.OrNull() is { HasSeenPurchaseFtue: false };

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        // All four types must match in this order, or the model keeps its old values and nobody is
        // notified.
        if (models is not [string id, bool isPreLevel, string, bool isGoldenTicketLevel, ..]) return;
        base.Initialize(parent, models);
        (_powerUpId, _isPreLevel, IsGoldenTicketLevel) = (id, isPreLevel, isGoldenTicketLevel);
        // Without a wallet the texts stay as they were and there is no definition, so Cost reads
        // "0".
        if (GamePowerupManager.Instance.OrNull() is { } wallet)
        {
            (PowerUpName, PowerUpDescription) = (wallet.GetPowerUpLocName(id, isPreLevel), wallet.GetPowerUpLocDescription(id, isPreLevel));
            _powerUpItem = wallet.GetPowerupDef(id);
            PowerUpIcon = _powerUpItem?.iconName ?? "";
        }

        // Has to come after the mode and the definition are set, since IsPresent reads the one and
        // both pack sizes come from the other.
        PurchaseQuantity = !isPreLevel ? _powerUpItem?.inLevelQuantity ?? 0
            : IsPresent ? PrelevelPowerupManager.Instance!.PrelevelPowerUpFtueCount
            : _powerUpItem?.preLevelQuantity ?? 0;
        NotifyAllPropertiesChanged();
    }

    /// <summary>
    /// Without group separators, whatever the player's language: 1200 becomes "1200".
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
