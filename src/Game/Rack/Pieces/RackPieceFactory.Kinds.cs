/*
 * Turns a class name or a special type into a new piece by calling the creation method of the
 * matching kind. MakeKind answers null for a name it doesn't list, and MakeSpecial throws for a
 * type it doesn't list. Both get their exception from NotBuilt, which only creates it; the switch
 * arms do the throwing.
 */
namespace CoreRack;

/// <summary>Which name makes which kind.</summary>
public sealed partial class RackPieceFactory
{
    /// <summary>Null for a fruit. Most kinds take the level of their goal; some only the one that was asked for.</summary>
    private RackPiece? MakeKind(Vector2 coord, RackTarget? target, string className, int level, int requestedLevel, int foodIndex)
    {
        // The casts cut off fractions: 2.9 becomes 2.
        var (x, y) = ((int)coord.X, (int)coord.Y);
        // Names match by exact case, so "Bomb" falls through to null and counts as a fruit. The
        // long group throws so that those names don't end the same way.
        return className switch
        {
            "bomb" => RackPieceBomb.CreatePiece(x, y, target),
            "barrel" => RackPieceBarrel.CreatePiece(x, y, target),
            "generic" => RackPieceGeneric.CreatePiece(x, y, foodIndex),
            "smBomb" or "smGiantBomb" or "smSplitter" or "smPlasmaCandy" or "rainbow" or "rainbowswirls" or "twister" or "whirlpool"
                or "slingshot" or "rockbuster" or "dragger" or "movableDragger" or "bigMover" or "rover" or "stompel" or "marzelSurprise"
                or "rock" or "rockA" or "mineRock" or "mineReward" or "boulder" or "torches" or "door" or "epost" or "path" or "pot"
                or "sludge" or "ash" or "growA" or "ticket" or "mail" or "flag" or "maker" or "drop" or "dropL" => throw NotBuilt(className),
            _ => null,
        };
    }

    /// <summary>
    /// NA and WheelBarrow give null on purpose, so callers must handle it.
    /// </summary>
    private static RackPiece? MakeSpecial(int x, int y, int level, RackTarget? target, RackPiece.SpecialType specialType) => specialType switch
    {
        RackPiece.SpecialType.PrizedFruit => RackPiecePrizedFruit.CreatePiece(x, y, target),
        RackPiece.SpecialType.PaintFruit => RackPiecePaintFruit.CreatePiece(x, y, target),
        RackPiece.SpecialType.Seeker => RackPieceSeeker.CreatePiece(x, y, level, target),
        RackPiece.SpecialType.NA or RackPiece.SpecialType.WheelBarrow => null,
        _ => throw NotBuilt(specialType.ToString()),
    };

    /// <summary>A level that needs it must not begin without it.</summary>
    private static NotSupportedException NotBuilt(string kind) => new($"The level needs a piece of the kind {kind}, which isn't built yet.");
}
