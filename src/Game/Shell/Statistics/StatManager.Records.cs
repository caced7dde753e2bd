using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;

/// <summary>What has a record of its own among the statistics.</summary>
public partial class StatManager
{
    public static void TrackPurchase(string goods, int amount, string? currency, int price) =>
        Service?.LogGoodsPurchase(Lower(goods), GoodsType.Consumable, GoodsSubtype.Null, amount1: amount, currency1: currency, totalAmount: price);

    public static void TrackUse(string goods) => Service?.LogGoodsUse(Lower(goods), GoodsType.Consumable, GoodsSubtype.Null, amount1: 1);

    /// <param name="place">Where in the game it was measured.</param>
    public static void TrackPerformance(PerfMetric metric, float value, string place) =>
        Service?.LogPerf(metric, (int)MathF.Round(value), new Taxonomy(place, null, null, null, null));

    /// <summary>Players have come into the circle, or left it.</summary>
    public static void TrackFriends(AppFriendAction action, IReadOnlyCollection<Pid> players)
    {
        if (players.Count > 0) Service?.LogAppFriend(action, null, null, friendPlayerIds: players);
    }
}
