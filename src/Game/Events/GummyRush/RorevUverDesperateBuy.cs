using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>Moves for who still throws: the large catapult is loaded, too, and from the second time on everything counts twice.</summary>
public class RorevUverDesperateBuy() : ModeDesperateBuy("rorevuver", "gummy_rush_db_prices", Kingdom)
{
    private const string Kingdom = "desperate_buy_diviravora";

    /// <summary>From the third offer on they all cost the same.</summary>
    private const int LastTier = 2;

    private static readonly string[] _gifts = ["powerup_gr_supercannon", "powerup_gr_2x_damage"];

    public override bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package)
    {
        if (!base.ShouldShow(context, out package)) return false;
        if (package.statData is { } counted) (counted._family, counted._genus) = (package.FinalCost.ToString(CultureInfo.InvariantCulture), counted._family);
        return true;
    }

    protected override int GetPriceBasedOnExperiment(int offers) => base.GetPriceBasedOnExperiment(Math.Min(offers, LastTier));

    protected override void GetPowerupsBasedOnExperiment(int offers, DesperateBuyPackage package)
    {
        base.GetPowerupsBasedOnExperiment(offers, package);
        if (package.powerups.Count == 0 || GamePowerupManager.Instance.OrNull() is not { } powerups) return;
        package.powerups.AddRange(_gifts.Take(offers + 1).Select(powerups.GetPowerupDef).OfType<ProtoPowerup>());
    }
}
