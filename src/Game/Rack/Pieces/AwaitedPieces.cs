// Kinds of pieces, and what pieces carry, that aren't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public abstract class RackPieceFruit : RackPiece;

public abstract class RackPieceFrog : RackPieceFruit;

public abstract class RackPieceHorseshoe : RackPieceFruit;

public abstract class RackPiecePaintFruit : RackPieceFruit;

public abstract class RackPiecePrizedFruit : RackPieceFruit
{
    public bool VisualsAreEnabled { get; set; }
}

public abstract class RackPieceBomb : RackPiecePrizedFruit;

public abstract class RackPieceSeeker : RackPieceFruit;

public abstract class RackPieceGeneric : RackPiece;

public abstract class RackPieceBarrel : RackPiece;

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

public abstract class RackPieceGrowCrop : RackPiece;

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

public abstract class RackPieceModifier(RackPiece? parent)
{
    public RackPiece? RackPieceParent { get; set; } = parent;
}

public class SplitterModifier(RackPiece? parent, SplitterModifier.DirectionEnum direction) : RackPieceModifier(parent)
{
    public enum DirectionEnum
    {
        Vertical = 0,
        Horizontal = 1,
        Cross = 2,
        DiagonalDownRight = 3,
        DiagonalUpRight = 4,
        EightWay = 5,
        DiagonalCorners = 6,
        None = 7,
    }

    public DirectionEnum Direction { get; set; } = direction;
    public int Width { get; set; } = 1;

    public static DirectionEnum GetRandomDirection() => GameSession.Rack!.RandomInt(2) == 0 ? DirectionEnum.Vertical : DirectionEnum.Horizontal;
}

public class PlumperModifier(RackPiece? parent) : RackPieceModifier(parent)
{
    public int Multiplier = 1;
    public bool AllowDecrementing;
    public bool DisplayDirty;
    public bool IsMaxed => Multiplier >= 9;
    public void IncrementMultiplier(int increment, bool isDragger) => Multiplier = Math.Min(9, Multiplier + increment);
}

public class CountdownModifier(RackPiece? parent) : RackPieceModifier(parent)
{
    public enum CountdownType
    {
        Tornado = 0,
        TornadoCollapse = 1,
        Dragger = 2,
        Wizard = 3,
    }

    public int Value { get; set; }
}

public class RackPieceCounter : RackBehaviour;

public class RackPieceFactory;

public class RackPieceManager : RackBehaviour
{
    public RackArray<RackPiece> PieceArray { get; } = new();
    public RackPieceFactory RackPieceFactory { get; } = new();

    /// <summary>One entry for each cell; the empty ones are null.</summary>
    public RackPiece?[] RackPiecesList => PieceArray.List;

    public RackPiece? MakeRackPiece(Vector2 coord, RackTarget? target, string className, int pieceLevel, bool add, RackPiece.SpecialType specialType, int foodIndex, int sugarChance) => throw new NotImplementedException();
    public RackPiece? MakeRandomRackPiece(Vector2 coord, RackTarget? target, bool add) => throw new NotImplementedException();
    public void AddRackPiece(Vector2 coord, RackPiece piece) => throw new NotImplementedException();
    public bool ClaimPiece(RackPiece? owner, Vector2 coord) => throw new NotImplementedException();

    public RackPiece? MovePiece(Vector2 from, Vector2 to)
    {
        var piece = PieceArray.Move(from, to);
        if (piece != null) piece.Position = to;
        return piece;
    }

    public void SwapPieces(Vector2 a, Vector2 b)
    {
        if (GetPiece(a) is not { } first || GetPiece(b) is not { } second || first == second || !PieceArray.Swap(a, b)) return;
        first.Position = b;
        second.Position = a;
    }

    public bool RemovePiece(RackPiece? piece, string info) => throw new NotImplementedException();
    public bool RemoveAndDestroyPiece(RackPiece? piece, string info) => throw new NotImplementedException();
    public bool RemovePieceAt(Vector2 coord, string info) => throw new NotImplementedException();
    public bool RemoveAndDestroyPieceAt(Vector2 coord, string info) => throw new NotImplementedException();
    public void RemoveAndDestroyAll() => throw new NotImplementedException();
    public RackPiece? GetPiece(Vector2 coord) => PieceArray.Get(coord);
    public RackPiece? GetPiece(int positionIndex) => PieceArray.Get(positionIndex);
    public bool HasValidPiece(Vector2 coord) => PieceArray.HasValidObject(coord);
    public List<T> GetPiecesOfType<T>(bool bSkipFrozen) where T : RackPiece => throw new NotImplementedException();
    public int RackPieceCount => PieceArray.ObjectCount();
    public int FullRackPieceCount { get; set; }
    public bool IsRackFull() => throw new NotImplementedException();
    public int CountPieces(string className) => throw new NotImplementedException();
    public bool IsPieceInRackArray(RackPiece piece) => throw new NotImplementedException();
    public bool AllPiecesSettled() => throw new NotImplementedException();
    public List<int>? GetNeighbors8(int positionIndex, int foodIndex) => throw new NotImplementedException();
    public int GetIndexFromPosition(Vector2 coord) => PieceArray.GetIndexFromCoord(coord) is var index && PieceArray.IsValidArrayIndex(index) ? index : -1;
    public int GetIndexFromPosition(float x, float y) => throw new NotImplementedException();
    public int GetIndexFromPosition(int x, int y) => throw new NotImplementedException();
    public Vector2 GetPositionFromPositionIndex(int positionIndex) => throw new NotImplementedException();
    public void ClearTriggeredFlags() => throw new NotImplementedException();
    public List<Vector2> ShufflePiecesIntoRack(List<RackPiece> pieces) => throw new NotImplementedException();
    public void RegisterAdjacentPiece(RackPiece piece) => throw new NotImplementedException();
    public void UnregisterAdjacentPiece(RackPiece piece) => throw new NotImplementedException();
    public int PopAdjacentNeighborsCount(List<Vector2> coords) => throw new NotImplementedException();
    public void Serialize(Dictionary<string, object?> dict) => throw new NotImplementedException();
    public void Deserialize(Dictionary<string, object?> dict) => throw new NotImplementedException();
}

public class SplitterSystem(Rack rack)
{
    public Rack Rack => rack;
}

public class PieceExplosionSystem;
