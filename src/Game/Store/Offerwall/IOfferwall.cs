/// <summary>An offer wall of somebody else: players do something there and are paid here. Whoever brings one registers a template that carries it.</summary>
public interface IOfferwall
{
    /// <summary>Hears what happens there; all on the main thread.</summary>
    IOfferwallListener? Listener { get; set; }

    bool IsConnected { get; }

    void Connect(string key);

    /// <summary>Whatever was earned since the last time is told to the listener.</summary>
    void GetCurrencyBalance();

    /// <param name="usPrivacy">Version, notice, opt-out of sale and agreement, a letter each.</param>
    void SetPrivacy(string userConsent, bool isBelowConsentAge, string usPrivacy);

    IOfferwallPlacement CreatePlacement(string name);
}
