using System.Globalization;

/// <summary>
/// Offers more moves to whoever has none left: the first kind of offer in a list that wants to. What was offered in a try of the level makes the next
/// offer dearer; a new try begins anew.
/// </summary>
public class DesperateBuyManager : Manager<DesperateBuyManager>, IUserBlobCallbacks2
{
    private const string PriorityList = "desperateBuy_postGame_dialog_priority_list";
    private const string dbSuperblastFTUEshown = "dbsbfs";

    private readonly Dictionary<string, IDesperateBuy> desperateBuys = [];
    private DesperateBuyContextInternal context = new();

    /// <summary>The lesson about the blast was given.</summary>
    public bool DBSuperBlast_FTUE_shown { get; set; }

    /// <summary>The kind of the last offer since the level began.</summary>
    public string DB_type_shown { get; private set; } = "";

    public bool DB_Shown_Once { get; set; }

    public static event Action<string>? DesperateBuyTypeToBeSurfaced;
    public static event Action? DB_BlastToolTipClicked;

    public static void RaiseDesperateBuyTypeToBeSurfaced(string type) => DesperateBuyTypeToBeSurfaced.Tell(type);
    public static void RaiseDB_BlastToolTipClicked() => DB_BlastToolTipClicked.Tell();

    public void RegisterDesperateBuy(IDesperateBuy desperateBuy) => desperateBuys[desperateBuy.Name] = desperateBuy;

    public DesperateBuyContext GetCurrentContext() => context;

    /// <param name="packageToExclude">One that didn't work out, such as a clip that was closed.</param>
    /// <returns>None when nobody has anything to offer.</returns>
    public DesperateBuyPackage? GetDesperateBuyPackageToDisplay(DesperateBuyPackage? packageToExclude = null)
    {
        context.Rack = GameSession.Rack;
        // He would pay, and have lost again at once.
        if (context.Rack.OrNull() is { } rack && (rack.IsOutOfTime || rack.IsStuck && !IsDBSuperBlastEnabled())) return null;
        context.SurfaceCountForCurrentLevelAttempt++;
        var names = OffersFor(context.Rack.OrNull()?.RackDef.Kind ?? LevelKind.Journey);
        if (packageToExclude != null && names.Count > 1) names.Remove(packageToExclude.type);
        foreach (var name in names)
        {
            if (!desperateBuys.TryGetValue(name, out var kind) || !kind.ShouldShow(context, out var package)) continue;
            context.TypesShownSoFarThisAttempt.Add(package.type);
            RaiseDesperateBuyTypeToBeSurfaced(package.type);
            DB_type_shown = package.type;
            return package;
        }

        return null;
    }

    /// <summary>The first kind is the second one, or made from it.</summary>
    public bool IsSubClassOrSame(string desperateBuyName, string desperateBuyName2) =>
        desperateBuys.TryGetValue(desperateBuyName, out var kind)
            && desperateBuys.TryGetValue(desperateBuyName2, out var other)
            && other.GetType().IsInstanceOfType(kind);

    /// <summary>The best first. Some modes have offers of their own.</summary>
    private List<string> OffersFor(LevelKind kind)
    {
        if (TilesDesperateBuy.IsNeeded) return [TilesDesperateBuy.Kind];
        if (kind.MoveOffers.Any(desperateBuys.ContainsKey)) return [.. kind.MoveOffers];
        return [.. JXQRuntime.GetList<string>(PriorityList) ?? ["w2e", "best_deal", "good_deal", "starter_pack"], BaseDesperateBuy.NAME];
    }

    public BlobSaveDictionary GetBlobDataToSave() => new() { { dbSuperblastFTUEshown, DBSuperBlast_FTUE_shown } };
    public void RestoreFromBlobData(JsonMap data) => DBSuperBlast_FTUE_shown = OrvaneUtil.GetOrDefault(data, dbSuperblastFTUEshown, false);

    // With the moves all specials on the board go off

    public static bool IsDBSuperBlastEnabled()
    {
        if (!string.Equals(JXProtoDatabase.GetSetting("db_super_blast_enabled"), "ON", StringComparison.OrdinalIgnoreCase)) return false;
        if ((GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0) < JXProtoDatabase.GetSetting("db_super_blast_level_lock")) return false;
        return IsWithinTimeDBSuperTimeFrame() && SupersPresentOnBoard();
    }

    public static bool IsWithinTimeDBSuperTimeFrame() =>
        IsDBFeaturePermanent() || (GetStartTime() < JXTime.CurrentServerTimeWithOffset && GetStartTime() + GetDuration() >= JXTime.CurrentServerTimeWithOffset);

    public static bool IsDBFeaturePermanent() => JXProtoDatabase.GetSetting("db_super_blast_permanent");

    /// <summary>Seconds since 1970; 0 for none.</summary>
    public static long GetStartTime()
    {
        string start = JXProtoDatabase.GetSetting("db_super_blast_startTime");
        return DateTime.TryParse(start, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date)
            ? OrvaneUtil.ToUnixTime(date)
            : 0;
    }

    public static long GetDuration() => (int)JXProtoDatabase.GetSetting("db_super_blast_duration");
    public static bool SupersPresentOnBoard() =>
        GameSession.Rack.OrNull()?.PieceManager.RackPiecesList.Any(static piece => piece is { isPieceSuper: true }) == true;

    protected override void OnCreated()
    {
        base.OnCreated();
        RackNotifications.Shown.StartLevel += OnStartLevel;
        RackNotifications.Shown.LevelAttemptEnded += ResetDesperateBuy;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.StartLevel -= OnStartLevel;
        RackNotifications.Shown.LevelAttemptEnded -= ResetDesperateBuy;
    }

    private void OnStartLevel() => (DB_Shown_Once, DB_type_shown) = (false, "");

    private void ResetDesperateBuy(LevelEnd end) => context = new DesperateBuyContextInternal();

    private sealed class DesperateBuyContextInternal : DesperateBuyContext
    {
        public Rack? Rack { get; set; }
        public int SurfaceCountForCurrentLevelAttempt { get; set; }
        public List<string> TypesShownSoFarThisAttempt { get; } = [];
    }
}
