/*
 * Counts the specials on the panel and makes one more of each, going through _kinds from top to
 * bottom. The list of copies is fixed before the first is made, so a new copy is never copied
 * itself. Create looks for a cell for each copy, and the first failure ends the run. An error goes
 * to the base only if nothing at all was made.
 */
using System.Collections;
using Orvane.Glenmark.CoreRack.RackActions;

namespace CoreRack;

/// <summary>Makes another one of each special on the panel, the strongest first.</summary>
public sealed class RackActionOBDoubleGum : RackActionOBPowerup
{
    /// <summary>
    /// Limits the copies of all kinds together, not of each kind.
    /// </summary>
    private const int MaxMorphsAvailable = 8;

    /// <summary>In the order in which they are copied.</summary>
    private static readonly (Func<RackPiece, bool> Is, RackActionGeneratePowerup.SuperType Type, SplitterModifier.DirectionEnum Direction)[] _kinds =
    [
        (static piece => piece.isPieceBarrel, RackActionGeneratePowerup.SuperType.barrel, SplitterModifier.DirectionEnum.None),
        (static piece => piece.isPiecePrizedFruit, RackActionGeneratePowerup.SuperType.prized, SplitterModifier.DirectionEnum.None),
        (static piece => IsSplitter(piece, SplitterModifier.DirectionEnum.Cross), RackActionGeneratePowerup.SuperType.splitter,
            SplitterModifier.DirectionEnum.Cross),
        (static piece => IsSplitter(piece, SplitterModifier.DirectionEnum.Vertical), RackActionGeneratePowerup.SuperType.splitter,
            SplitterModifier.DirectionEnum.Vertical),
        (static piece => IsSplitter(piece, SplitterModifier.DirectionEnum.Horizontal), RackActionGeneratePowerup.SuperType.splitter,
            SplitterModifier.DirectionEnum.Horizontal),
        (static piece => piece.isPieceSeeker, RackActionGeneratePowerup.SuperType.seeker, SplitterModifier.DirectionEnum.None),
    ];

    protected override (string Template, float Seconds) Film => ("UITemplateFolder/OB_V2_Machine3_Anim", 6);

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, string powerupId) => Queue<RackActionOBDoubleGum>(rack, parentAction, powerupId);

    /// <summary>The first copy that finds no place is the last.</summary>
    protected override IEnumerator Work(Action<string?> onDone)
    {
        // A piece listed more than once must count once, or it would be copied twice.
        var pieces = rack.PanelPieceList.OfType<RackPiece>().Distinct().ToList();
        // With 3 barrels, 4 prized fruits and 2 cross splitters, nine copies are wanted and Take
        // keeps eight: 3 barrels, 4 prized fruits and 1 cross splitter. The order of _kinds thus
        // decides what is left out.
        var copies = _kinds.SelectMany(kind => Enumerable.Repeat(kind, pieces.Count(kind.Is))).Take(MaxMorphsAvailable).ToList();
        // Count drives the lazy TakeWhile, and that is what calls Create. Enumerating this query a
        // second time would make more specials.
        var made = copies.TakeWhile(copy => Create(copy.Type, copy.Direction)).Count();
        // Having nothing to copy and having no cell for the first copy give different messages.
        onDone(made > 0 ? null : copies.Count == 0 ? "OB_V2_NoPowerUps_Error" : "OB_V2_NoCell_Error");
        yield break;
    }

    /// <summary>
    /// Barrels, prized fruits and seekers are ruled out first, so that one which also has a
    /// splitter isn't counted again under a splitter kind. A piece without a splitter compares null
    /// with the direction, which is false.
    /// </summary>
    private static bool IsSplitter(RackPiece piece, SplitterModifier.DirectionEnum direction) =>
        !piece.isPieceBarrel && !piece.isPiecePrizedFruit && !piece.isPieceSeeker && piece.GetSplitter?.Direction == direction;
}
