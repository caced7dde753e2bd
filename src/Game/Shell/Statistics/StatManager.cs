using System.Globalization;

/// <summary>
/// Everybody reports here what the player does. Nothing leaves this machine: the counts go into the game's log, and to
/// whoever listens.
/// </summary>
public partial class StatManager : Component
{
    public static void TrackCount(string counter, string? kingdom, int val) => WriteTrackCount(counter, kingdom, null, null, null, null, null, val);

    public static void TrackCount(string counter, string? kingdom, string? phylum, int val) => WriteTrackCount(counter, kingdom, phylum, null, null, null, null, val);

    public static void TrackCount(string counter, string? kingdom, string? phylum, string? classValue, int val) =>
        WriteTrackCount(counter, kingdom, phylum, classValue, null, null, null, val);

    public static void TrackCount(string counter, string? kingdom, string? phylum, string? classValue, string? family, int val) =>
        WriteTrackCount(counter, kingdom, phylum, classValue, family, null, null, val);

    public static void TrackCount(string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, int val) =>
        WriteTrackCount(counter, kingdom, phylum, classValue, family, genus, null, val);

    public static void TrackCount(string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, string? milestone, int val) =>
        WriteTrackCount(counter, kingdom, phylum, classValue, family, genus, milestone, val);

    public static void TrackCount(string counter, Taxonomy taxonomy, int val) =>
        WriteTrackCount(counter, taxonomy.Kingdom, taxonomy.Phylum, taxonomy.Class, taxonomy.Family, taxonomy.Genus, null, val);

    public static void TrackCount(string counter, StatParameters parameters, int val) =>
        WriteTrackCount(counter, parameters._kingdom, parameters._phylum, parameters._classValue, parameters._family, parameters._genus, null, val);

    public static void TrackEconomy(int amount, string currency1, string? kingdom, string? phylum, string? classValue, string? family, string? genus, int? totalAmount,
        string currencyFlow)
    {
        if (!TesselSimulator.IsSimulating) Write("Economy", currency1, kingdom, phylum, classValue, family, genus, currencyFlow, amount);
    }

    /// <summary>How long it took until there was something to be seen.</summary>
    public static void TrackLoadingTime(string kingdom, string phylum, float seconds) =>
        TrackCount("performance", kingdom, phylum, JXPlugin.GetModel(), Machine.SystemName, JXPlugin.GetBundleVersion(), (int)(seconds * 1000));

    public static void TrackMilestone(string milestone, string value) => StageLog.Info($"Milestone {milestone}={value}");

    /// <summary>The reason that travels with a change of the player's goods; what is missing stands in it as a blank.</summary>
    public static string econReasonField(string? kingdom, string? phylum, string? classvalue, string? family, string? genus, string? currency2 = null,
        string? currency3 = null, string? currency4 = null, string? amount4 = null) =>
        string.Join('/', new[] { kingdom, phylum, classvalue, family, genus, currency2, currency3, currency4, amount4 }.Select(part => part ?? " "));

    public static string econReasonField(Taxonomy taxonomy, string? currency2 = null, string? currency3 = null, string? currency4 = null, string? amount4 = null) =>
        econReasonField(taxonomy.Kingdom, taxonomy.Phylum, taxonomy.Class, taxonomy.Family, taxonomy.Genus, currency2, currency3, currency4, amount4);

    /// <summary>The number of the level whose turn it is.</summary>
    public static int GetMaxLevelReached(int defaultValue = 0) => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? defaultValue;

    /// <summary>Sends what was gathered. Nothing is: each count is written at once.</summary>
    public static void Flush() { }

    private static void WriteTrackCount(string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, string? milestone, int val)
    {
        if (TesselSimulator.IsSimulating || string.IsNullOrEmpty(counter)) return;
        Write("Count", counter, kingdom, phylum, classValue, family, genus, milestone, val);
        GameNotifications.RaiseOnStatTracking(Lower(counter)!, Lower(kingdom)!, Lower(phylum)!, Lower(classValue)!, Lower(family)!, Lower(genus)!, Lower(milestone)!, val);
    }

    private static void Write(string kind, string counter, string? kingdom, string? phylum, string? classValue, string? family, string? genus, string? milestone, int val) =>
        StageLog.Info(string.Create(CultureInfo.InvariantCulture, $"{kind} {counter}/{kingdom}/{phylum}/{classValue}/{family}/{genus}/{milestone}={val}"));

    private static string? Lower(string? text) => text?.ToLowerInvariant();
}
