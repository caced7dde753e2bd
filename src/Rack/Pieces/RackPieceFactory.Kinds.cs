/*
 * Turns a requested name or special type into a concrete piece through two separate routes.
 * MakeRackPiece first tries MakeKind, which looks the name up in a table merged from the features'
 * own makers and the ones listed here. When that gives null, a fruit is made instead, and
 * MakeFruit asks MakeSpecial whether the special type, given or derived from the colour, calls for
 * another class. Null therefore means "go on to the next choice" on both routes, not failure. Both
 * tables are built on first use and then kept for the whole process, shared by all boards.
 */
using System.Reflection;

namespace CoreRack;

/// <summary>Which name makes which kind.</summary>
public sealed partial class RackPieceFactory
{
    /// <summary>
    /// Filled once from the feature list, so a feature added to the list after the first lookup
    /// brings no pieces.
    /// </summary>
    private static Dictionary<string, Func<PieceRequest, RackPiece>>? _makers;
    /// <summary>
    /// Holds more than the keys of the makers: the names of special types are in it too, and a name
    /// found here may still get null from MakeKind.
    /// </summary>
    private static HashSet<string>? _kinds;

    /// <summary>
    /// Pieces is static, so it is read from the type by reflection without an instance;
    /// FlattenHierarchy also finds one inherited from a base class. Names must be unique across all
    /// features and OwnPieces, because ToDictionary throws on a repeated key.
    /// </summary>
    private static Dictionary<string, Func<PieceRequest, RackPiece>> Makers => _makers ??= CoreRackSettings.FeatureList
        .Where(static feature => feature.IsAssignableTo(typeof(IBringsPieces)))
        .Select(static feature =>
            (PieceMakers)feature.GetProperty(nameof(IBringsPieces.Pieces), BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!
                .GetValue(null)!)
        .Append(OwnPieces).SelectMany(static makers => makers).ToDictionary();

    /// <summary>By these names a script asks for pieces.</summary>
    public static HashSet<string> Kinds => _kinds ??= ["fruit", .. Makers.Keys, .. RackPiece.NamesOfSpecialTypes];

    /// <summary>What belongs to no feature.</summary>
    private static PieceMakers OwnPieces => new()
    {
        ["smBomb"] = static r => RackPieceSMBomb.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["smGiantBomb"] = static r => RackPieceSMGiantBomb.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["smSplitter"] = static r => RackPieceSMSplitter.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["smPlasmaCandy"] = static r => RackPieceSMPlasmaCandy.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["generic"] = static r => RackPieceGeneric.CreatePiece(r.Rack, r.X, r.Y, r.FoodIndex),
        ["rainbow"] = static r => RackPieceRainbow.CreatePiece(r.Rack, r.X, r.Y, r.Target),
        ["drop"] = MakeDrop,
        ["dropL"] = MakeLegendDrop,
    };

    /// <summary>Null for a fruit, also for one that is special.</summary>
    private static RackPiece? MakeKind(Rack rack, Vector2 coord, RackTarget? target, string className, int level, int requestedLevel, int foodIndex) =>
        className.Length == 0
            ? null
            : Makers.GetValueOrDefault(className)?.Invoke(new PieceRequest(rack, (int)coord.X, (int)coord.Y, target, level, requestedLevel, foodIndex));

    /// <summary>
    /// The legend test comes first, so a goal that passes both tests becomes a medallion. Without a
    /// goal both comparisons with true fail and a plain drop is made.
    /// </summary>
    private static RackPiece MakeDrop(PieceRequest r) => r.Target?.IsLegendTarget() == true ? RackPieceDropMedallion.CreatePiece(r.Rack, r.X, r.Y, r.Target)
        : r.Target?.IsFlowBasedTarget() == true ? RackPieceDropFlowBased.CreatePiece(r.Rack, r.X, r.Y, r.Target)
        : RackPieceDrop.CreatePiece(r.Rack, r.X, r.Y, r.Target);

    /// <summary>
    /// Without legends, or while they can't spawn, the cell still gets a piece: a fruit in the
    /// refill's colour, with level 0 and no sugar chance. NA leaves that colour free to turn it
    /// into a special.
    /// </summary>
    private static RackPiece MakeLegendDrop(PieceRequest r) => r.Rack.Host.Legends is { CanSpawnCollectItems: true }
        ? RackPieceDropLegend.CreatePiece(r.Rack, r.X, r.Y, r.Target)
        : MakeRandomFruit(r.Rack, new Vector2(r.X, r.Y), 0, r.Target, RackPiece.SpecialType.NA, 0);

    /// <summary>
    /// The colour is not set here; MakeFruit assigns it to whatever comes back.
    /// </summary>
    private static RackPiece? MakeSpecial(Rack rack, int x, int y, int level, RackTarget? target, RackPiece.SpecialType specialType)
    {
        switch (specialType)
        {
            case RackPiece.SpecialType.PrizedFruit: return RackPiecePrizedFruit.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.PaintFruit: return RackPiecePaintFruit.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Seeker: return RackPieceSeeker.CreatePiece(rack, x, y, level, target);
            case RackPiece.SpecialType.Frog: return RackPieceFrog.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Hay: return RackPieceHay.CreatePiece(rack, x, y, target, false);
            // Hay and tire share one class and differ only in the last argument. A colour whose
            // override is "tire" arrives here by way of GetSpecialTypeForID.
            case RackPiece.SpecialType.Tire: return RackPieceHay.CreatePiece(rack, x, y, target, true);
            case RackPiece.SpecialType.Ash: return RackPieceAsh.CreatePiece(rack, x, y, target, 0);
            case RackPiece.SpecialType.Energy: return RackPieceEnergy.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Horseshoe: return RackPieceHorseshoe.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Blocker: return RackPieceBlocker.CreatePiece(rack, x, y, level, target);
            case RackPiece.SpecialType.Mail: return RackPieceMail.CreatePiece(rack, x, y, -1, target);
            case RackPiece.SpecialType.MarzelSurprise: return RackPieceMarzelSurprise.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Colorize: return RackPieceColorize.CreatePiece(rack, x, y, target);
            case RackPiece.SpecialType.Curtain: return RackPieceCurtain.CreatePiece(rack, x, y, level, target);
            case RackPiece.SpecialType.Flag: return RackPieceFlag.CreatePiece(rack, x, y, -1, target);
            case RackPiece.SpecialType.Ticket: return RackPieceTicket.CreatePiece(rack, x, y, -1, target);
            // NA and WheelBarrow end here, and so does an unknown override name, which is looked
            // up as NA; MakeFruit then creates an ordinary fruit.
            default: return null;
        }
    }
}
