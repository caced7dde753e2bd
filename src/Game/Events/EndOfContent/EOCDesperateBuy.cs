/// <summary>For the recipes, and for the race of the boats.</summary>
public class EOCDesperateBuy() : ModeDesperateBuy("eoc", "EOC_DesperateBuy_Price", "desp_buy_eoc_postgame");
