using Game.PowerUpDiscount;

/// <summary>What the tool in the player's hand does. A tap puts it back.</summary>
public class PowerupOverlayViewModel : ViewModelBase
{
    private string _powerupID = "";

    public string PowerupTitle => GamePowerupManager.Instance.OrNull()?.GetPowerUpLocName(_powerupID, false) ?? "";

    public string PowerupDescription => GamePowerupManager.Instance.OrNull()?.GetPowerUpLocDescription(_powerupID, false) ?? "";

    /// <summary>On tool days it brings points for the next chest.</summary>
    public bool CountsNow => PowerUpDiscountEventManager.Instance.OrNull() is { CountsNow: true } && PowerUpDiscountEventManager.PointsFor(_powerupID) > 0;

    public string WayToChest => CountsNow ? PowerUpDiscountEventManager.Instance!.Way : "";

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        if (models is not [string id, ..]) return;
        base.Initialize(parent, models);
        _powerupID = id;
        NotifyAllPropertiesChanged();
    }

    public void OnTap() => GamePowerupManager.Instance.OrNull()?.CancelUsePowerup();
}
