using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>Moves for gold in the levels of a mode. Its setting lists the prices, from the first offer on; where it ends, the usual ones hold.</summary>
/// <param name="name">As the kind of level names it.</param>
/// <param name="priceSetting">Numbers with commas between them.</param>
/// <param name="kingdom">What it is counted as.</param>
public abstract class ModeDesperateBuy(string name, string priceSetting, string kingdom) : BaseDesperateBuy
{
    public override string Name => name;

    public override bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package)
    {
        if (!base.ShouldShow(context, out package)) return false;
        package.statData = StatisticsOf(kingdom, context);
        return true;
    }

    internal static StatParameters? StatisticsOf(string kingdom, DesperateBuyContext context) =>
        context.Rack.OrNull()?.RackDef.LevelName is not { } level ? null
            : new StatParameters(kingdom, "", level, context.SurfaceCountForCurrentLevelAttempt.ToString(CultureInfo.InvariantCulture), "", "");

    protected override int GetPriceBasedOnExperiment(int offers)
    {
        string prices = JXProtoDatabase.GetSetting(priceSetting);
        return int.TryParse(prices.Split(',').ElementAtOrDefault(Tier(offers)), NumberStyles.Integer, CultureInfo.InvariantCulture, out var price) && price > 0
            ? price : base.GetPriceBasedOnExperiment(offers);
    }
}
