/// <summary>
/// How groups of content are named that belong to one room, one region or one occurrence of an event: a prefix and three digits, such as
/// "Region017" or "R001S002". The prefixes of a scope are alternatives, each of one or more parts.
/// </summary>
public static class DLCConsts
{
    public const int kScopeNumDigits = 3;

    /// <summary>Follows the scope in names of files.</summary>
    public const string kScopeSeparator = "_QLX_";

    public static List<List<string>> RoomScopePrefix => [["R", "S"], ["R", "LE"]];
    public static List<List<string>> RegionScopePrefix => [["Region"]];
    public static List<List<string>> StreakEventScopePrefix => [["StreakEvent"]];
    public static List<List<string>> GatherEventScopePrefix => [["GatherEvent"]];
    public static List<List<string>> CommunityEventScopePrefix => [["CommunityEvent"]];
    public static List<List<string>> BattlePassScopePrefix => [["BattlePass"]];
    public static List<List<string>> PowerUpDiscountScopePrefix => [["PowerUpDiscount"]];
    public static List<List<string>> DiscountEventScopePrefix => [["DiscountEvent"]];
    public static List<List<string>> MiniEventScopePrefix => [["MiniEvent"]];
    public static List<List<string>> CandyShopScopePrefix => [["CandyShop"]];
    public static List<List<string>> SpinTheWheelScopePrefix => [["SpinTheWheel"]];
    public static List<List<string>> FudgeFrenzyScopePrefix => [["FudgeFrenzy"]];
    public static List<List<string>> LeaguesScopePrefix => [["Leagues"]];
    public static List<List<string>> TestYourLuckScopePrefix => [["TestYourLuck"]];
    public static List<List<string>> TrackingEventScopePrefix => [["TrackingEvent"]];
    public static List<List<string>> RorevUverScopePrefix => [["RorevUver"]];

    public static bool StartWithRoomScopePrefix(string name) => StartWithScope(name, RoomScopePrefix);
    public static bool StartWithRegionScopePrefix(string name) => StartWithScope(name, RegionScopePrefix);
    public static bool StartWithStreakEventScopePrefix(string name) => StartWithScope(name, StreakEventScopePrefix);
    public static bool StartWithGatherEventScopePrefix(string name) => StartWithScope(name, GatherEventScopePrefix);
    public static bool StartWithCommunityEventScopePrefix(string name) => StartWithScope(name, CommunityEventScopePrefix);
    public static bool StartWithBattlePassScopePrefix(string name) => StartWithScope(name, BattlePassScopePrefix);
    public static bool StartWithPowerUpDiscountScopePrefix(string name) => StartWithScope(name, PowerUpDiscountScopePrefix);
    public static bool StartWithDiscountEventScopePrefix(string name) => StartWithScope(name, DiscountEventScopePrefix);
    public static bool StartWithMiniEventScopePrefix(string name) => StartWithScope(name, MiniEventScopePrefix);
    public static bool StartWithCandyShopScopePrefix(string name) => StartWithScope(name, CandyShopScopePrefix);
    public static bool StartWithSpinTheWheelScopePrefix(string name) => StartWithScope(name, SpinTheWheelScopePrefix);
    public static bool StartWithFudgeFrenzyScopePrefix(string name) => StartWithScope(name, FudgeFrenzyScopePrefix);
    public static bool StartWithLeaguesScopePrefix(string name) => StartWithScope(name, LeaguesScopePrefix);
    public static bool StartWithTestYourLuckScopePrefix(string name) => StartWithScope(name, TestYourLuckScopePrefix);
    public static bool StartWithTrackingEventScopePrefix(string name) => StartWithScope(name, TrackingEventScopePrefix);
    public static bool StartWithRorevUverScopePrefix(string name) => StartWithScope(name, RorevUverScopePrefix);

    /// <summary>Whatever follows the last number doesn't matter.</summary>
    public static bool StartWithScope(string testString, List<List<string>> scopePrefix) => scopePrefix.Exists(parts =>
    {
        var rest = testString.AsSpan();
        foreach (var part in parts)
        {
            if (!rest.StartsWith(part, StringComparison.Ordinal) || rest.Length < part.Length + kScopeNumDigits) return false;
            if (!int.TryParse(rest.Slice(part.Length, kScopeNumDigits), out _)) return false;
            rest = rest[(part.Length + kScopeNumDigits)..];
        }

        return true;
    });
}
