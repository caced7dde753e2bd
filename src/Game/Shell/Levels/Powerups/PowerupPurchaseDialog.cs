/// <summary>Offers a power-up that the player has none left of.</summary>
public partial class PowerupPurchaseDialog : ModalDialog;
