/// <summary>
/// Holds no logic: it hands three fixed keys to ModeDesperateBuy.
/// </summary>
public class AdventureEventDesperateBuy() : ModeDesperateBuy("moves_5", "CYOA_DesperateBuy_Price", "desp_buy_cyoa_postgame");
