/// <summary>Moves for who still throws: the large catapult is loaded, too, and from the second time on everything counts twice.</summary>
public class RorevUverDesperateBuy() : ModeDesperateBuy("rorevuver", "gummy_rush_db_prices", "desp_buy_gr_postgame")
{
    private static readonly string[] _gifts = ["powerup_gr_supercannon", "powerup_gr_2x_damage"];

    protected override void GetPowerupsBasedOnExperiment(int offers, DesperateBuyPackage package)
    {
        base.GetPowerupsBasedOnExperiment(offers, package);
        if (package.powerups.Count == 0 || GamePowerupManager.Instance.OrNull() is not { } powerups) return;
        package.powerups.AddRange(_gifts.Take(offers + 1).Select(powerups.GetPowerupDef).OfType<ProtoPowerup>());
    }
}
