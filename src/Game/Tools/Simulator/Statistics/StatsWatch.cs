/// <summary>Counts what a simulated game lets happen on its board, as long as it is held.</summary>
public sealed class StatsWatch : IDisposable
{
    /// <summary>
    /// What is counted here goes to the running game, GameStats, until CloseGame puts a new array
    /// in its place.
    /// </summary>
    private readonly TesselStats _stats;

    public StatsWatch(TesselStats stats)
    {
        _stats = stats;
        RackNotifications.Shown.SuperTriggered += OnSuperTriggered;
        RackNotifications.Shown.FruitConsumed += OnFruitConsumed;
        RackNotifications.Shown.RackShuffled += OnShuffled;
        RackNotifications.Shown.RackCollapse += OnCollapse;
        RackNotifications.Shown.HeroModeActive += OnHeroMode;
    }

    /// <summary>
    /// Takes back each subscription of the constructor, and the two lists have to match: a handler
    /// left behind would go on counting later games into these statistics.
    /// </summary>
    public void Dispose()
    {
        RackNotifications.Shown.SuperTriggered -= OnSuperTriggered;
        RackNotifications.Shown.FruitConsumed -= OnFruitConsumed;
        RackNotifications.Shown.RackShuffled -= OnShuffled;
        RackNotifications.Shown.RackCollapse -= OnCollapse;
        RackNotifications.Shown.HeroModeActive -= OnHeroMode;
    }

    /// <summary>A barrel that is swapped with another special.</summary>
    public void CountCombination(RackPiece? from, RackPiece? to)
    {
        // Puts the barrel into from, whichever way the pieces were moved. The next test then
        // leaves when neither is a barrel or the other place is empty.
        if (from is not { isPieceBarrel: true }) (from, to) = (to, from);
        if (from is not { isPieceBarrel: true } || to == null) return;
        // The first kind that fits is the only one counted.
        if (to.HasSplitter) _stats.IncCount(TesselStats.Stats.BarrelSplitters);
        else if (to.isPieceBomb) _stats.IncCount(TesselStats.Stats.BarrelBombs);
        else if (to.isPiecePrizedFruit) _stats.IncCount(TesselStats.Stats.BarrelPrizeds);
    }

    private void OnSuperTriggered(string id)
    {
        // An id that isn't listed gives null and is passed over without an error.
        TesselStats.Stats? stat = id switch
        {
            "splitter" => TesselStats.Stats.Splitters,
            "barrel" => TesselStats.Stats.Barrels,
            "prized" => TesselStats.Stats.PrizedFruits,
            "seeker" => TesselStats.Stats.Seekers,
            "paint" => TesselStats.Stats.Paints,
            _ => null,
        };
        if (stat is { } known) _stats.IncCount(known);
    }

    private void OnFruitConsumed(RackPiece piece)
    {
        // Colors that TesselStats doesn't know are counted as Other.
        if (piece.isPieceFruit) _stats.IncCountRandomColor(GameSession.Rack!.ColorSet.GetColorHintName(piece.FoodIndex));
        if (piece.HasSugar) _stats.AddValue(TesselStats.Stats.Sugar, 1);
    }

    private void OnShuffled() => _stats.IncCount(TesselStats.Stats.Shuffles);

    private void OnCollapse() => _stats.IncCount(TesselStats.Stats.Collapses);

    /// <summary>
    /// The end of the mode adds 0, so only its beginnings count.
    /// </summary>
    private void OnHeroMode(bool isActive) => _stats.IncCount(TesselStats.Stats.Hero, isActive ? 1 : 0);
}
