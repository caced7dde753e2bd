/// <summary>A widget of a HUD that says how much there is of something. A flag of the player can keep it hidden.</summary>
public class HUDElement : Component
{
    public string gateFlagName = "";
    public HUDElementType hudType;
    public Label? quantityLabel;

    public bool IsVisible() => string.IsNullOrEmpty(gateFlagName) || InventoryHelper.GetFlag(gateFlagName) < 1;

    public void Pressed() => GameNotifications.RaiseHudElementPressed();
}
