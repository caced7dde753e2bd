/*
 * Answers what kind a piece is, so that callers needn't test classes themselves. The constructor
 * works out five broad groups once and keeps them as bits in _marks, which Has reads; the other
 * kinds are found on each call by a class test, by the text of GetID or by a trait. The five bits
 * lie outside Marks.OfTurn, so ClearTriggeredFlags leaves them alone when a turn is forgotten.
 * Several answers can be true of one piece, since some of them cover whole groups.
 */
using System.Runtime.CompilerServices;

namespace CoreRack;

/// <summary>What kind of piece it is, for code that doesn't know its class.</summary>
public abstract partial class RackPiece
{
    /// <summary>Kinds with others below them, which the whole board is searched for again and again, are found out once.</summary>
    protected RackPiece()
    {
        // GetType gives the final class even here in the base constructor, so the marks are right
        // before a derived constructor's body runs. An ordinary fruit is settled by one comparison
        // without the switch. The switch takes the first arm that fits: the prized arm must stand
        // before the fruit arm, and it sets both marks, so isPieceFruit is true of a prized fruit
        // too. The whole field is assigned, so other marks can only be added after this.
        _marks = GetType() == typeof(RackPieceFruit) ? Marks.Fruit : this switch
        {
            RackPiecePrizedFruit => Marks.Fruit | Marks.PrizedFruit,
            RackPieceFruit => Marks.Fruit,
            RackPieceDrop => Marks.Drop,
            RackPieceDragger => Marks.Dragger,
            RackPieceRock or RackPieceRover => Marks.Rock,
            _ => Marks.None,
        };
    }

    public bool isPieceDrop => Has(Marks.Drop);
    public bool isPieceFruit => Has(Marks.Fruit);
    public bool isPiecePrizedFruit => Has(Marks.PrizedFruit);
    public bool isPieceDragger => Has(Marks.Dragger);
    /// <summary>
    /// Also true of a rover, which shares the mark; isPieceRover tells the two apart.
    /// </summary>
    public bool isPieceRock => Has(Marks.Rock);

    /// <summary>Nothing but its colour and its goal tells it from others.</summary>
    public bool IsPlainFruit
    {
        // The class must match exactly, so a derived fruit is never plain. A single modifier or
        // badge is enough to make the answer false. Having a Rare doesn't count by itself, only
        // badges in it do: a fruit with just a ComboPiece set can still be plain.
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => GetType() == typeof(RackPieceFruit) && _frost == 0 && !IsJitterbug && ModifiersList.Length == 0 && (_rare == null || _rare.Addons.Length == 0);
    }

    /// <summary>
    /// Goes by the ID and not by the class, so it can be false where isPieceFruit is true.
    /// IsTakenByBeam relies on this narrower answer.
    /// </summary>
    public bool isPieceFruitOnly => GetID() == "fruit";
    public bool isPiecePaintFruit => this is RackPiecePaintFruit;
    public bool isPieceBomb => this is RackPieceBomb;
    public bool isPieceSeeker => this is RackPieceSeeker;
    public bool isPieceFrog => this is RackPieceFrog;

    /// <summary>No special makes something else of it, since nothing would bring it back: what would, clears it.</summary>
    public virtual bool StaysWhatItIs => false;

    public bool isPieceHorseshoe => this is RackPieceHorseshoe;
    public bool isPieceGeneric => this is RackPieceGeneric;
    public bool isPieceBarrel => this is RackPieceBarrel;
    public bool isPieceWildcard => this is RackPieceWildcard;
    public bool isPieceRainbow => this is RackPieceRainbow;
    public bool isPieceMovableDragger => this is RackPieceMovableDragger;
    public bool isPieceDraggerCrate => this is RackPieceDraggerCrate;
    /// <summary>
    /// The class alone isn't enough: IsSuperCrate is read on each call, and a dragger without it
    /// gives false.
    /// </summary>
    public bool isPieceSuperCrate => this is RackPieceDragger { IsSuperCrate: true };
    public bool isPieceSlingShotDragger => this is RackPieceSlingShot;
    public bool IsPieceRockBuster => this is RackPieceRockBuster;
    public bool isPieceSMBomb => this is RackPieceSMBomb;
    public bool isPieceSMGiantBomb => this is RackPieceSMGiantBomb;
    public bool IsPieceSMSplitter => this is RackPieceSMSplitter;
    public bool IsPieceSMPlasmaCandy => this is RackPieceSMPlasmaCandy;
    public bool isPieceSMBoost => isPieceSMBomb || isPieceSMGiantBomb || IsPieceSMSplitter || IsPieceSMPlasmaCandy;
    /// <summary>
    /// The ID decides here as well, while isPieceDrop takes in the whole class. CanAddPieceToDrag
    /// rules out medallions separately when it asks this of the next piece.
    /// </summary>
    public bool isPieceDropOnly => GetID() == "drop";
    public bool isPieceDropMedallion => this is RackPieceDropMedallion;
    public bool isPieceDropLegend => this is RackPieceDropLegend;
    public bool isPieceDropFlowBased => this is RackPieceDropFlowBased;
    public bool isPieceHay => this is RackPieceHay;
    public bool isPieceMail => this is RackPieceMail;
    public bool isPieceRockAdjacent => this is RackPieceAdjacentRock;
    public bool isPieceMining => this is RackPieceMineRock or RackPieceMineReward;
    public bool isPieceMiningReward => this is RackPieceMineReward;
    public bool isPieceRover => this is RackPieceRover;
    public bool isPieceColorize => this is RackPieceColorize;
    public bool isPieceDynamicColor => this is RackPieceDynamicColor;
    public bool isPieceTwister => this is RackPieceTwister;
    public bool isPieceWhirlpool => this is RackPieceWhirlpool;
    public bool isPieceGrowCrop => this is RackPieceGrowCrop;
    public bool isPieceBlocker => this is RackPieceBlocker;
    public bool isPieceSludge => this is RackPieceSludge;
    public bool isPiecePot => this is RackPiecePot;
    public bool isPieceBoulder => this is RackPieceBoulder;
    public bool isPieceTorch => this is RackPieceTorch;
    public bool isPiecePath => this is RackPiecePath;
    public bool isPieceStompel => this is RackPieceStompel;
    public bool isPieceCurtain => this is RackPieceCurtain;
    public bool isPieceBigMover => this is RackPieceBigMover;
    public bool isRackPieceElectricPost => this is RackPieceElectricPost;
    public bool IsPieceMaker => this is RackPieceMaker;
    public bool IsPieceRainbowSwirl => this is RackPieceRainbowSwirl;

    /// <summary>Part of the grass that hides something.</summary>
    public bool isPieceClear => RackTarget?.AvatarName == "grass";

    /// <summary>One cell of a thing that takes several: it can't be moved without the others.</summary>
    public bool IsPartOfLarger => Has(PieceTraits.IsPartOfLarger);

    /// <summary>
    /// Either the kind or what the piece carries can make it super: an ordinary fruit counts as
    /// soon as HasSplitter is true. Bombs and rainbows aren't in the list, so their kind alone
    /// doesn't make them super.
    /// </summary>
    public bool isPieceSuper =>
        isPiecePaintFruit || isPiecePrizedFruit || isPieceSeeker || isPieceBarrel || isPieceDraggerCrate || isPieceWildcard || HasSplitter;
}
