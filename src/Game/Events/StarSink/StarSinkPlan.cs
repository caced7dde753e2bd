/// <summary>What saved stars would do today, in the order in which they do it. What is shown to the player is what happens then.</summary>
public sealed record StarSinkPlan(int Stars, IReadOnlyList<ProtoSocket> Spots, IReadOnlyList<ProtoOrderBoardOrder> Orders)
{
    public static StarSinkPlan Nothing { get; } = new(0, [], []);

    /// <summary>Where the last drawing is: the player goes on there.</summary>
    public ProtoSocketZone? Zone => Spots.LastOrDefault()?.ProtoSocketZone;

    /// <summary>The room in which most is coloured in.</summary>
    public ProtoSocketZone? MostChangedZone => Spots.GroupBy(static spot => spot.ProtoSocketZone).MaxBy(static zone => zone.Count())?.Key;

    /// <summary>Nothing for one that is paid, and only waits for the choice of its design.</summary>
    public static int CostOf(ProtoSocket spot) => spot.IsOwned ? 0 : spot.costAmount;

    /// <summary>The drawings of the house, one after the other. What the board orders is no part of it.</summary>
    public static StarSinkPlan ForRooms(int stars)
    {
        var (spent, spots) = (0, new List<ProtoSocket>());
        foreach (var spot in StarSinkManager.SpotsOfHouse())
        {
            if (spent + CostOf(spot) > stars) break; // a cheaper one behind it waits, too
            spent += CostOf(spot);
            spots.Add(spot);
        }

        return new(spent, spots, []);
    }

    /// <summary>The open orders, then those of the groups that follow, as far as the stars and the workshop's level allow.</summary>
    /// <param name="mostExperience">Beyond that another offer begins.</param>
    public static StarSinkPlan ForOrders(OrderBoardProgressManager board, int stars, int mostExperience)
    {
        var (spent, spots, orders) = (0, new List<ProtoSocket>(), new List<ProtoOrderBoardOrder>());
        board.UpdateCurrentGroup();
        foreach (var group in Open(board))
            foreach (var order in group)
            {
                ProtoSocket[] missing = order.IsOrdinaryTask ? [] : [.. order.Spots.Where(static spot => !spot.IsOwned)];
                var cost = order.IsOrdinaryTask ? order.Cost : missing.Sum(static spot => spot.costAmount);
                if (spent + cost > stars || (long)(spent + cost) * OrderBoardProgressManager.StarCXPRatio > mostExperience) return Plan();
                spent += cost;
                spots.AddRange(missing);
                orders.Add(order.ProtoOrder);
            }

        return Plan();

        StarSinkPlan Plan() => new(spent, spots, orders);
    }

    /// <summary>What hangs there, and then group for group; what can be paid with stars alone comes first.</summary>
    private static IEnumerable<IEnumerable<OrderInfo>> Open(OrderBoardProgressManager board)
    {
        yield return board.OrderInfos.Where(static order => !order.IsOrderComplete).OrderByDescending(static order => order.IsOrdinaryTask);
        for (var group =
            board.CurrentGroupNumber + 1; board.OrderGroupsList.GetValueOrDefault(OrderBoardProgressManager.IdOfGroup(group))?.orders is { } next; group++)
            yield return next.Select(static order => new OrderInfo(order)).OrderByDescending(static order => order.IsOrdinaryTask);
    }
}
