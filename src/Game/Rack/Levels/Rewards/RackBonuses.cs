/*
 * Names the boosts and rewards of a level in three ways: by string id, by power-up and by where
 * they come from. Bonus and LevelLoadBoost are plain records that carry the details of one reward.
 * The ids are constants shared by the whole program, while MultipliersAwardedThisTurn belongs to
 * one instance and changes during play.
 */
namespace CoreRack;

/// <summary>Rewards that appear during a level without coming from a match: chain bonuses, boosts, multipliers.</summary>
public sealed partial class RackBonuses
{
    /// <summary>
    /// Ends in an underscore and uses capitals, unlike the ids below, so a case-sensitive search
    /// for it doesn't find "powerup_1move".
    /// </summary>
    public const string BOOST_MOVES = "Boost_Moves_";
    /// <summary>
    /// Meant for a test of how an id starts: "powerup_barrel_streak" begins with it but isn't equal
    /// to it.
    /// </summary>
    public const string BOOST_CRYSTALBALL_PREFIX = "powerup_barrel";
    public const string BOOST_SPLITTER_PREFIX = "powerup_splitter";
    public const string BOOST_BUBBLE_PREFIX = "powerup_bubble";
    public const string BOOST_ROCKET_PREFIX = "powerup_rocket";
    /// <summary>
    /// The prefix above plus "_streak", written out in full. A change to the prefix must be
    /// repeated here, or a test by prefix stops finding this id.
    /// </summary>
    public const string BOOST_CRYSTALBALL = "powerup_barrel_streak";
    public const string BOOST_SPLITTER = "powerup_splitter_streak";
    public const string BOOST_BUBBLE = "powerup_bubble_streak";
    public const string BOOST_ROCKET = "powerup_rocket_streak";
    /// <summary>
    /// The number comes before the word, so the four ids for moves share only "powerup_", which
    /// other boosts have too. A test by prefix can't pick them out.
    /// </summary>
    public const string BOOST_MOVES_1 = "powerup_1move";
    public const string BOOST_MOVES_2 = "powerup_2move";
    public const string BOOST_MOVES_3 = "powerup_3move";
    public const string BOOST_MOVES_4 = "powerup_4move";
    public const string BOOST_MARZELSURPRISE = "powerup_surprisebox";
    public const string BOOST_TAFFYSHOWER = "powerup_taffyshower";
    public const string BOOST_CROSSBEAM = "powerup_crossbeam";
    /// <summary>
    /// The "_0" is part of the id, so a comparison without it fails.
    /// </summary>
    public const string BOOST_SLINGSHOT = "powerup_slingshot_0";
    public const string BOOST_ROCKBUSTER = "powerup_rockbuster_0";
    /// <summary>
    /// Lacks "powerup_", so it equals none of the ids above. Putting that in front gives
    /// "powerup_barrel", the prefix for the same boost.
    /// </summary>
    public const string FBBOOST_CRYSTALBALL = "barrel";
    public const string FBBOOST_SPLITTER = "splitter";
    /// <summary>
    /// Uses a different word from "powerup_bubble", so adding "powerup_" doesn't lead to the
    /// bubble's id; this one needs a mapping of its own.
    /// </summary>
    public const string FBBOOST_BUBBLE = "prized";

    /// <summary>A reward for reaching a place in a drag chain.</summary>
    public sealed class Bonus
    {
        /// <summary>
        /// 0 until set, and the id beside it is empty, so whoever creates a Bonus must fill in
        /// both.
        /// </summary>
        public int ChainCount;
        public string RewardPieceID = "";
    }

    /// <summary>A boost that was chosen before the level and is carried into it.</summary>
    public sealed class LevelLoadBoost
    {
        /// <summary>
        /// Zero until set, which can't be told apart from a position of 0, 0.
        /// </summary>
        public Vector2 Position;
        public string ProtoId = "";
        public int FoodIndex;
        public int AddMoves;
        public bool isNeighborBoost;
        public string TemplateName = "";
        public bool isPrelevelPowerup;
        /// <summary>
        /// Untyped and possibly null, so test the type before using it.
        /// </summary>
        public object? Extra;
    }

    /// <summary>Where a boost at the beginning of a level comes from.</summary>
    public enum BoostType
    {
        /// <summary>
        /// Also the default of the enum: a source that was never set reads as MovesBoost, since
        /// there is no None.
        /// </summary>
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
        /// Not a source but their number: the values run from 0 to 10, so an array of this length
        /// has a slot for each. Put a new source before it and raise it by one.
        /// </summary>
        Count = 11,
    }

    public enum ELevelBoostPowerup
    {
        EBOOST_CRYSTALBALL = 0,
        EBOOST_SPLITTER = 1,
        EBOOST_BUBBLE = 2,
        EBOOST_ROCKET = 3,
        /// <summary>
        /// The four boosts for moves run from 4 to 7, so the number in the name is the value less
        /// 3: EBOOST_MOVES_3 is 6, and 6 - 3 = 3. Inserting a member between them breaks that.
        /// </summary>
        EBOOST_MOVES_1 = 4,
        EBOOST_MOVES_2 = 5,
        EBOOST_MOVES_3 = 6,
        EBOOST_MOVES_4 = 7,
        EBOOST_MARZELSURPRISE = 8,
        EBOOST_TAFFYSHOWER = 9,
        /// <summary>
        /// Comes after the real power-ups, so they are the values below it. The default of the enum
        /// is EBOOST_CRYSTALBALL, so "no boost" must be set explicitly.
        /// </summary>
        INVALID = 10,
    }

    /// <summary>
    /// The list doesn't empty itself when a turn ends; entries stay until something clears them. It
    /// also accepts the same modifier twice.
    /// </summary>
    public readonly List<PlumperModifier> MultipliersAwardedThisTurn = [];

    public static string GetBoostPowerupId(ELevelBoostPowerup boost) => throw new NotImplementedException();

    public void AddBonus(Bonus bonus) => throw new NotImplementedException();
    public RackAction? AwardFromChainPosition(Vector2 position, int chainIndex, float preDelay) => throw new NotImplementedException();
    public void AwardFromSelection(RackSelection selection) => throw new NotImplementedException();
    public string? GetAwardAtChainIndex(int chainIndex) => throw new NotImplementedException();
    public RackAction? AwardPieceAtPosition(Vector2 position, string pieceName) => throw new NotImplementedException();

    public bool GetRandomFruitPosition(out Vector2 position, HashSet<Vector2>? ignore) => throw new NotImplementedException();

    public void AwardSplitterFromPowerUp(int count, RackActionGeneratePowerup.SuperType superType) => throw new NotImplementedException();
    public void AwardPrizedSuperFromPowerUp(int count) => throw new NotImplementedException();
    public void AwardPaintFromPowerUp(int count) => throw new NotImplementedException();
    public void AwardBarrelFromPowerUp(int count) => throw new NotImplementedException();
    public void AwardSeekerFromPowerUp(int count) => throw new NotImplementedException();
    public void AwardDraggerFromPowerUp(int count) => throw new NotImplementedException();
    public void AwardNeighborBoostFromPowerUp(string boostId) => throw new NotImplementedException();

    public bool AwardMultiplier(RackPiece? piece, int increment, bool spray, bool isDragger, bool allowDecrementing) => throw new NotImplementedException();
    public bool isValidPlumpTarget(RackPiece? piece) => throw new NotImplementedException();
    public List<RackPiece> GetPlumpTargets(int count, int goalFruitPercent) => throw new NotImplementedException();
    public int AwardMultipliers(int count, int increment, int goalFruitPercent) => throw new NotImplementedException();
    public void AwardMultiplierToAllValidFruits(int increment) => throw new NotImplementedException();
    public bool wasMultiplierAwardedThisTurn(PlumperModifier modifier) => throw new NotImplementedException();
    public void clearMultipliersAwardThisTurn() => throw new NotImplementedException();

    public void AwardOrderBoardMachineGoalReward(string powerupId, bool isFirstTime, Vector2 tutorialCell) => throw new NotImplementedException();
    public void AwardOrderBoardMachineGoalReward(string powerupId, int batch, bool isFirstTime, Vector2 tutorialCell) => throw new NotImplementedException();
    public void TriggerOrderBoardPowerup(string powerupId) => throw new NotImplementedException();
}
