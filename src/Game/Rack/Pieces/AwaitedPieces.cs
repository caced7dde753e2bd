// Kinds of pieces, and what pieces carry, that aren't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public abstract class RackPieceFrog : RackPieceFruit;

public abstract class RackPieceHorseshoe : RackPieceFruit;

public abstract class RackPieceWildcard : RackPiece;

public abstract class RackPieceDragger : RackPieceWildcard
{
    public bool IsSuperCrate { get; set; }
}

public abstract class RackPieceDraggerCrate : RackPieceDragger;

public abstract class RackPieceMovableDragger : RackPieceDragger;

public abstract class RackPieceRainbow : RackPieceWildcard;

public abstract class RackPieceSlingShot : RackPiece;

public abstract class RackPieceRockBuster : RackPiece;

public abstract class RackPieceSMBomb : RackPiece;

public abstract class RackPieceSMGiantBomb : RackPiece;

public abstract class RackPieceSMSplitter : RackPiece;

public abstract class RackPieceSMPlasmaCandy : RackPiece;

public abstract class RackPieceMarzelSurprise : RackPiece;

public abstract class RackPieceDrop : RackPiece;

public abstract class RackPieceDropFlowBased : RackPieceDrop;

public abstract class RackPieceDropLegend : RackPieceDrop;

public abstract class RackPieceDropMedallion : RackPieceDrop;

public abstract class RackPieceHay : RackPiece;

public abstract class RackPieceAsh : RackPieceHay;

public abstract class RackPieceEnergy : RackPieceHay;

public abstract class RackPieceMail : RackPieceHay;

public abstract class RackPieceRock : RackPiece;

public abstract class RackPieceAdjacentRock : RackPieceRock;

public abstract class RackPieceMineRock : RackPieceRock;

public abstract class RackPieceMineReward : RackPieceRock;

public abstract class RackPieceRover : RackPiece;

public abstract class RackPieceDynamicColor : RackPiece;

public abstract class RackPieceColorize : RackPieceDynamicColor
{
    public bool WasColorized { get; set; }
    public bool ClaimedByMatch { get; set; }
}

public abstract class RackPieceTwister : RackPieceDynamicColor;

public abstract class RackPieceWhirlpool : RackPiece;

public abstract class RackPieceGrowCrop : RackPiece
{
    public bool TriggeredThisCollapse { get; set; }
}

public abstract class RackPieceBlocker : RackPiece;

public abstract class RackPieceSludge : RackPiece
{
    public static List<Vector2> IgnoreList { get; } = [];

    public static void OnEndOfTurn() { }
}

public abstract class RackPiecePot : RackPiece;

public abstract class RackPieceBoulder : RackPiece
{
    public bool IsCleared { get; set; }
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

public abstract class RackPieceBigMover : RackPiece;

public abstract class RackPieceElectricPost : RackPiece;

public abstract class RackPieceMaker : RackPiece;

public abstract class RackPieceRainbowSwirl : RackPiece;

public class PieceExplosionSystem;
