// Kinds of pieces, and what pieces carry, that aren't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public abstract class RackPieceWildcard : RackPiece;

public abstract class RackPieceDragger : RackPieceWildcard
{
    public bool IsSuperCrate { get; set; }
}

public abstract class RackPieceDraggerCrate : RackPieceDragger;

public abstract class RackPieceMovableDragger : RackPieceDragger;

public abstract class RackPieceRainbow : RackPieceWildcard;

public abstract class RackPieceRover : RackPiece;

public abstract class RackPieceDynamicColor : RackPiece
{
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
    public static List<Vector2> IgnoreList { get; } = [];

    public static void OnEndOfTurn() { }
}

public abstract class RackPiecePot : RackPiece;

public abstract class RackPieceBoulder : RackPiece
{
    public bool IsCleared { get; set; }
    public int BoulderColorIndex { get; set; } = -1;
}

public abstract class RackPieceTorch : RackPiece
{
    public bool CanDestroy { get; set; }
}

public abstract class RackPiecePath : RackPiece;

public abstract class RackPieceStompel : RackPiece;

public abstract class RackPieceCurtain : RackPiece;

public abstract class RackPieceTicket : RackPiece;

public abstract class RackPieceFlag : RackPiece;

public abstract class RackPieceDoor : RackPiece
{
    public bool CanAddMail { get; set; }
}

public abstract class RackPieceBigMover : RackPiece
{
    public bool finishedMoving { get; set; }
    public bool didMove { get; set; }
    public bool canMove { get; set; }
    public List<Vector2> GetNextLocations() => [];
}

public abstract class RackPieceRainbowSwirl : RackPiece
{
    public bool isMaster { get; set; }
    public bool CanSeekerTargetPiece() => false;
}

public class PieceExplosionSystem
{
    public float PreExplosionDelayPF => 0;
    public float PostExplosionDelayPF => 0;
    public bool DetonatePrizedFruits(RackAction? parentAction) => false;
}
