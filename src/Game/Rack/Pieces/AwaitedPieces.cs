// Kinds of pieces, and what pieces carry, that aren't built yet. Whoever builds one deletes it here.

namespace CoreRack;

/// <summary>
/// Common base of draggers and rainbows, so one type test covers both.
/// </summary>
public abstract class RackPieceWildcard : RackPiece;

public abstract class RackPieceDragger : RackPieceWildcard
{
    public bool IsSuperCrate { get; set; }
    public static bool IsSuperCrateDrag() => false;
}

/// <summary>
/// A sibling of the movable dragger: a test for RackPieceDragger finds both, a test for this type
/// only crates.
/// </summary>
public abstract class RackPieceDraggerCrate : RackPieceDragger;

public abstract class RackPieceMovableDragger : RackPieceDragger;

public abstract class RackPieceRainbow : RackPieceWildcard;

public abstract class RackPieceRover : RackPiece;

public abstract class RackPieceDynamicColor : RackPiece
{
    public enum ColorChange
    {
        None = 0,
        Paint = 1,
        Splitter = 2,
        Prized = 3,
        NeighborMatch = 4,
        Seeker = 5,
    }

    /// <summary>
    /// Not virtual, so a derived kind can't override it for callers that hold the base type.
    /// </summary>
    public void HitBySplitter() { }
}

public abstract class RackPieceColorize : RackPieceDynamicColor
{
    public bool WasColorized { get; set; }
    public bool ClaimedByMatch { get; set; }
    public bool CanSeekerTargetPiece() => false;
}

public abstract class RackPieceTwister : RackPieceDynamicColor;

public abstract class RackPieceWhirlpool : RackPiece;

public abstract class RackPieceGrowCrop : RackPiece
{
    public bool TriggeredThisCollapse { get; set; }
}

public abstract class RackPieceSludge : RackPiece
{
    /// <summary>
    /// Static, so all sludge shares one list. Positions added for one rack are still there for the
    /// next unless they are removed.
    /// </summary>
    public static List<Vector2> IgnoreList { get; } = [];

    public static void OnEndOfTurn() { }
}

public abstract class RackPiecePot : RackPiece;

public abstract class RackPieceBoulder : RackPiece
{
    public bool IsCleared { get; set; }
    /// <summary>
    /// -1 means no colour was set, because 0 could be a real index.
    /// </summary>
    public int BoulderColorIndex { get; set; } = -1;
    public int BoulderId { get; set; }
    /// <summary>
    /// Reads this piece's own flag and looks at no other piece.
    /// </summary>
    public bool AreAllSlaveCleared() => IsCleared;
}

public abstract class RackPieceTorch : RackPiece
{
    public bool CanDestroy { get; set; }
}

public abstract class RackPiecePath : RackPiece;

public abstract class RackPieceStompel : RackPiece;

public abstract class RackPieceCurtain : RackPiece
{
    /// <summary>The piece behind the curtain.</summary>
    public sealed class UnderlyingPieceInfo
    {
        public Vector2 Position;
        public RackTarget? Target;
        public string ClassName = "";
        public int Level;
        public int FoodIndex;
        /// <summary>
        /// Set explicitly, so an untouched record has no direction whatever number None stands for.
        /// </summary>
        public SplitterModifier.DirectionEnum SplitterDirection = SplitterModifier.DirectionEnum.None;
        public int FrostCountToAdd;
        /// <summary>
        /// -1 keeps "not given" apart from a real 0.
        /// </summary>
        public int ExtraValue = -1;
        /// <summary>
        /// 1 leaves a product unchanged: 50 * 1 is still 50, where a default of 0 would wipe it
        /// out.
        /// </summary>
        public int MultiplierToApply = 1;
    }
}

/// <summary>A piece of several cells, each with a piece of its own that the master leads.</summary>
public abstract class RackPieceComposite : RackPiece
{
    /// <summary>
    /// False until set, so whoever assembles the piece must mark its leader.
    /// </summary>
    public bool IsMaster { get; set; }
    public void AddSlave(RackPiece slave) { }
}

public abstract class RackPieceTicket : RackPieceComposite;

public abstract class RackPieceFlag : RackPieceComposite
{
    public int FlagColor { get; set; }
    public static int GetFlagColor(int foodIndex) => -1;
    public static int ChooseFlagColor() => 0;
}

public abstract class RackPieceDoor : RackPieceComposite
{
    public int AmountToAdd { get; set; }
    public bool CanAddMail { get; set; }
}

public abstract class RackPieceBigMover : RackPiece
{
    public bool finishedMoving { get; set; }
    public bool didMove { get; set; }
    public bool canMove { get; set; }
    /// <summary>
    /// An empty list, not null, so callers can loop without a check.
    /// </summary>
    public List<Vector2> GetNextLocations() => [];
}

public abstract class RackPieceRainbowSwirl : RackPiece
{
    /// <summary>
    /// Separate from IsMaster of RackPieceComposite, which isn't a base of this kind; a test for
    /// composites misses it.
    /// </summary>
    public bool isMaster { get; set; }
    public bool CanSeekerTargetPiece() => false;
}
