/// <summary>The player wants a power-up that he doesn't have: asks whether he buys it, and arms it.</summary>
public partial class PurchasePowerupState : JXGameState
{
    public string powerupID = "";
    public bool _isPreLevel;
    public string Genus = "";
    public string Level = "";

    /// <summary>Called with the power-up's id when it was bought.</summary>
    public Action<string>? callback;

    public bool shouldInvokeCallback;
}
