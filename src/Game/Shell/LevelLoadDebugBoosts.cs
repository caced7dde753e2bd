/// <summary>Boosts that a developer has ordered for the next start of a level.</summary>
public sealed class LevelLoadDebugBoosts : Component
{
    /// <summary>What can be ordered. A bomb needs a place that the level's script has for it.</summary>
    public static readonly string[] Known =
    [
        "Boost_Moves_2", "Boost_Moves_3", "Boost_Moves_5", "smBomb", RackBonuses.BOOST_CRYSTALBALL, RackBonuses.BOOST_SPLITTER, RackBonuses.BOOST_BUBBLE,
        RackBonuses.BOOST_ROCKET,
    ];

    /// <summary>What a friend can lend.</summary>
    public static readonly string[] KnownOfFriends = [RackBonuses.FBBOOST_CRYSTALBALL, RackBonuses.FBBOOST_SPLITTER, RackBonuses.FBBOOST_BUBBLE];

    private static List<string> _debugBoosts = [];
    private static string neighborBoost = "";

    public static bool HaveAnyDebugBoosts => _debugBoosts.Count > 0 || neighborBoost != "";

    public static void AwardDebugBoosts(string id, int count)
    {
        for (var i = 0; i < count; i++) _debugBoosts.Add(id);
    }

    public static void SetDebugNeighborBoost(string id) => neighborBoost = id;

    public static void SetLevelLoadParams(RackDef rackDef, LevelLoadParameters parameters)
    {
        var bombCells = new List<Vector2>(rackDef.GetFeature<RackFeatureBombs>()?.GetSMBombs() ?? []);
        var moves = new List<RackBonuses.LevelLoadBoost>();
        var bombs = new List<RackBonuses.LevelLoadBoost>();
        var powerups = new List<RackBonuses.LevelLoadBoost>();
        foreach (var id in _debugBoosts)
        {
            var boost = LevelLoadParameters.MakeBoost(id);
            if (id.Contains(RackBonuses.BOOST_MOVES))
            {
                boost.AddMoves = id switch { "Boost_Moves_2" => 2, "Boost_Moves_3" => 3, "Boost_Moves_5" => 5, _ => 0 };
                moves.Add(boost);
            }
            else if (id == "smBomb")
            {
                if (bombCells.Count > 0)
                {
                    boost.Position = bombCells[0];
                    bombCells.RemoveAt(0);
                }

                bombs.Add(boost);
            }
            else if (id.Contains(RackBonuses.BOOST_SPLITTER_PREFIX)
                || id.Contains(RackBonuses.BOOST_BUBBLE_PREFIX)
                || id.Contains(RackBonuses.BOOST_ROCKET_PREFIX)
                || id.Contains(RackBonuses.BOOST_CRYSTALBALL_PREFIX))
            {
                powerups.Add(boost);
            }
        }

        if (moves.Count > 0) parameters.SetLevelLoadBoosts(RackBonuses.BoostType.MovesBoost, moves);
        if (bombs.Count > 0) parameters.SetLevelLoadBoosts(RackBonuses.BoostType.SugarMachineBoost, bombs);
        if (powerups.Count > 0) parameters.SetLevelLoadBoosts(RackBonuses.BoostType.WinStreakBoost, powerups);
        if (neighborBoost != "" && NeighborBoostManager.Instance.Exists())
        {
            var boost = LevelLoadParameters.MakeBoost(NeighborBoostManager.Instance.DebugAwardNeighborBoost(neighborBoost));
            boost.isNeighborBoost = true;
            parameters.SetLevelLoadBoosts(RackBonuses.BoostType.FriendBoost, [boost]);
            neighborBoost = "";
        }

        ClearArray();
    }

    public static void ClearArray() => _debugBoosts.Clear();
}
