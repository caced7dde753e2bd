/// <summary>The tool in the player's hand, as a picture.</summary>
public class PowerupPopupViewModel : ViewModelBase
{
    private string _powerupID = "";

    public string PowerupSprite => GamePowerupManager.Instance.OrNull()?.GetPowerupDef(_powerupID)?.iconName ?? "";

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        // A first model that is not a string, or none at all, leaves the id as it was;
        // PowerupCellV2.Select passes the id alone in its list.
        if (models is not [string id, ..]) return;
        base.Initialize(parent, models);
        _powerupID = id;
        NotifyAllPropertiesChanged();
    }
}
