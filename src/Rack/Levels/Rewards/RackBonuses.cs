/*
 * Keeps the chain bonuses of a level and the ids of its boosts, and turns a reached place in a
 * drag chain into a queued award. Bonuses are registered with AddBonus; when a drag reaches an
 * index, AwardFromChainPosition looks up the reward name and either queues a splitter or hands the
 * name on to AwardPieceAtPosition. Both return the queued action, or null when nothing was queued.
 * Chain awards land on the position they are given and leave _usedCoordinates alone, which serves
 * the rewards that search for a cell. The static helpers translate between boost ids, enum values
 * and numbers of moves.
 */
namespace CoreRack;

/// <summary>Rewards that appear during a level without coming from a match: chain bonuses, boosts, multipliers.</summary>
public sealed partial class RackBonuses(Rack rack)
{
    public const string BOOST_MOVES = "Boost_Moves_";
    public const string BOOST_CRYSTALBALL_PREFIX = "powerup_barrel";
    public const string BOOST_SPLITTER_PREFIX = "powerup_splitter";
    public const string BOOST_BUBBLE_PREFIX = "powerup_bubble";
    public const string BOOST_ROCKET_PREFIX = "powerup_rocket";
    /// <summary>
    /// This id and the three after it are their prefix plus "_streak", so a test on the prefix
    /// accepts them as well, while the switches of this class need the whole id.
    /// </summary>
    public const string BOOST_CRYSTALBALL = "powerup_barrel_streak";
    public const string BOOST_SPLITTER = "powerup_splitter_streak";
    public const string BOOST_BUBBLE = "powerup_bubble_streak";
    public const string BOOST_ROCKET = "powerup_rocket_streak";
    public const string BOOST_MOVES_1 = "powerup_1move";
    public const string BOOST_MOVES_2 = "powerup_2move";
    public const string BOOST_MOVES_3 = "powerup_3move";
    public const string BOOST_MOVES_4 = "powerup_4move";
    public const string BOOST_MARZELSURPRISE = "powerup_surprisebox";
    public const string BOOST_TAFFYSHOWER = "powerup_taffyshower";
    public const string BOOST_CROSSBEAM = "powerup_crossbeam";
    public const string BOOST_PRELEVEL_PLUS3 = "powerup_prelevel_plus3";
    public const string BOOST_SLINGSHOT = "powerup_slingshot_0";
    public const string BOOST_ROCKBUSTER = "powerup_rockbuster_0";
    /// <summary>
    /// "barrel" and "prized" are also names that AwardFromChainPosition accepts; a splitter goes by
    /// "deleter" there, so the two sets of names can't be exchanged.
    /// </summary>
    public const string FBBOOST_CRYSTALBALL = "barrel";
    public const string FBBOOST_SPLITTER = "splitter";
    public const string FBBOOST_BUBBLE = "prized";

    /// <summary>A reward for reaching a place in a drag chain.</summary>
    public sealed class Bonus
    {
        /// <summary>
        /// Compared for equality with the index in the chain: a bonus at 5 is earned at 5 and not
        /// again at 6.
        /// </summary>
        public int ChainCount;
        /// <summary>
        /// One of the names in AwardFromChainPosition; a name it doesn't list earns nothing there.
        /// </summary>
        public string RewardPieceID = "";
    }

    /// <summary>A boost that was chosen before the level and is carried into it.</summary>
    public sealed class LevelLoadBoost
    {
        public Vector2 Position;
        public string ProtoId = "";
        public int FoodIndex;
        public int AddMoves;
        public bool isNeighborBoost;
        public string TemplateName = "";
        public bool isPrelevelPowerup;
        public object? Extra;
    }

    /// <summary>Where a boost at the beginning of a level comes from.</summary>
    public enum BoostType
    {
        MovesBoost = 0,
        FriendBoost = 1,
        WinStreakBoost = 2,
        SugarMachineBoost = 3,
        MiscBoost = 4,
        WatchToEarnBoost = 5,
        EventsBoost = 6,
        MarzelSurpriseBoost = 7,
        TaffyShowerBoost = 8,
        CrossBeamBoost = 9,
        PrelevelBoost = 10,
        /// <summary>
        /// Number of the sources above, 0 to 10. A new source takes the value 11 and moves this one
        /// up.
        /// </summary>
        Count = 11,
    }

    /// <summary>
    /// The ten boosts have the values 0 to 9, and INVALID follows directly after them.
    /// </summary>
    public enum ELevelBoostPowerup
    {
        EBOOST_CRYSTALBALL = 0,
        EBOOST_SPLITTER = 1,
        EBOOST_BUBBLE = 2,
        EBOOST_ROCKET = 3,
        EBOOST_MOVES_1 = 4,
        EBOOST_MOVES_2 = 5,
        EBOOST_MOVES_3 = 6,
        EBOOST_MOVES_4 = 7,
        EBOOST_MARZELSURPRISE = 8,
        EBOOST_TAFFYSHOWER = 9,
        INVALID = 10,
    }

    /// <summary>
    /// Order matters: of two bonuses with the same ChainCount, the one added first is found and the
    /// later one isn't reached.
    /// </summary>
    private readonly List<Bonus> _bonuses = [];

    /// <summary>No two rewards of a level land on the same cell.</summary>
    private readonly HashSet<Vector2> _usedCoordinates = [];

    /// <summary>
    /// INVALID, like a number outside the enum, ends in the last arm instead of throwing.
    /// </summary>
    public static string GetBoostPowerupId(ELevelBoostPowerup boost) => boost switch
    {
        ELevelBoostPowerup.EBOOST_CRYSTALBALL => BOOST_CRYSTALBALL,
        ELevelBoostPowerup.EBOOST_SPLITTER => BOOST_SPLITTER,
        ELevelBoostPowerup.EBOOST_BUBBLE => BOOST_BUBBLE,
        ELevelBoostPowerup.EBOOST_ROCKET => BOOST_ROCKET,
        ELevelBoostPowerup.EBOOST_MOVES_1 => BOOST_MOVES_1,
        ELevelBoostPowerup.EBOOST_MOVES_2 => BOOST_MOVES_2,
        ELevelBoostPowerup.EBOOST_MOVES_3 => BOOST_MOVES_3,
        ELevelBoostPowerup.EBOOST_MOVES_4 => BOOST_MOVES_4,
        ELevelBoostPowerup.EBOOST_MARZELSURPRISE => BOOST_MARZELSURPRISE,
        ELevelBoostPowerup.EBOOST_TAFFYSHOWER => BOOST_TAFFYSHOWER,
        _ => "",
    };

    /// <summary>How many moves a power-up brings at the beginning of a level; 0 if it brings something else.</summary>
    public static int CountMoves(string id) => id switch
    {
        BOOST_MOVES_1 => 1,
        BOOST_MOVES_2 or "durable_powerup_2move" => 2,
        BOOST_MOVES_3 or "durable_powerup_3move" => 3,
        BOOST_MOVES_4 => 4,
        "durable_powerup_5move" => 5,
        "powerup_6move" => 6,
        "powerup_7move" => 7,
        "powerup_8move" => 8,
        "powerup_9move" => 9,
        "powerup_10move" => 10,
        _ => 0,
    };

    /// <summary>
    /// Accepts duplicates without a check; the lookup settles them by order.
    /// </summary>
    public void AddBonus(Bonus bonus) => _bonuses.Add(bonus);

    /// <summary>What reaching this place of a drag earns; of several the first in the script.</summary>
    public string? GetAwardAtChainIndex(int chainIndex) => _bonuses.Find(bonus => bonus.ChainCount == chainIndex)?.RewardPieceID;

    /// <summary>
    /// Null when the index has no bonus or its name isn't listed. The second lookup can't be null,
    /// because the first has just matched one of the four names, hence the "!". Only the splitter
    /// makes use of preDelay.
    /// </summary>
    public RackAction? AwardFromChainPosition(Vector2 position, int chainIndex, float preDelay) => GetAwardAtChainIndex(chainIndex) switch
    {
        "deleter" => GenerateSplitter(RackEnums.NewSplitterType.LightningSplitter, position, preDelay),
        "barrel" or "rainbow" or "prized" or "seeker" => AwardPieceAtPosition(position, GetAwardAtChainIndex(chainIndex)!),
        _ => null,
    };

    /// <summary>
    /// Queues the named piece as a pending award of the kind PieceClass, and returns null when it
    /// can't be given.
    /// </summary>
    public RackAction? AwardPieceAtPosition(Vector2 position, string pieceName)
    {
        // The order counts: the rack and its action manager have to exist before the position is
        // checked against the board.
        if (!rack.Exists() || !rack.ActionManager.Exists() || !rack.IsCoordPlayable(position)) return null;
        return RackActionAwards.QueueBlockingAction(
            rack, null,
            new RackMatchAwards.PendingAward { Type = RackMatchAwards.PendingAwardType.PieceClass, pieceNameID = pieceName, Position = position },
            false, false);
    }

    /// <summary>
    /// The direction is drawn now, when the action is queued, and not when it runs after preDelay.
    /// </summary>
    private RackAction? GenerateSplitter(RackEnums.NewSplitterType type, Vector2 coord, float preDelay) =>
        RackActionGenerateSplitter.QueueAction(rack, null, type, coord, SplitterModifier.GetRandomDirection(rack), null, 0, false, preDelay, false);
}
