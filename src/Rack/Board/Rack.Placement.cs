/*
 * Answers, from the present state of a piece, which cells can take which power-up or special, and
 * passes cell marks and the player's choice on to Signs and Host. The narrower tests call a
 * broader one and add conditions, so a change to isValidInteractivePowerupPiece also reaches the
 * dragger, barrel and colour changer. Lookups run through GetVisiblePiece, whose null for an empty
 * or scrolled-off cell matches no pattern and so refuses it. The coordinate tests have the shape
 * of the isValid filter that the random cell search takes.
 */
namespace CoreRack;

/// <summary>Where power-ups and specials may be placed. A piece that has scrolled out of sight never takes one.</summary>
public partial class Rack
{
    private const string HandAvatar = "TellmarHand";

    public bool isValidInteractivePowerupPiece(Vector2 coord) =>
        GetVisiblePiece(coord) is { FrostCount: <= 0, isPiecePaintFruit: false } piece
        && (piece.isPieceFruit || piece is RackPieceColorize { WasColorized: true });

    public bool isValidRowClearPiece(Vector2 coord) => isValidShovelPiece(coord);

    /// <summary>
    /// Frost is a reason to accept here, not to refuse: a piece with FrostCount 2 passes even
    /// without HitBy.Shovel. CanOpenBoard asks this too, so a change also shifts when a board
    /// counts as stuck.
    /// </summary>
    public bool isValidShovelPiece(Vector2 coord)
    {
        if (GetVisiblePiece(coord) is not { } piece) return false;
        // Stands before the frost test, so an uncolorized piece is refused even when frosted.
        if (piece is RackPieceColorize { WasColorized: false }) return false;
        return piece.FrostCount > 0 || piece.Has(HitBy.Shovel);
    }

    public bool isValidPlaceDraggerPiece(Vector2 coord) => isValidInteractivePowerupPiece(coord);

    /// <summary>
    /// With the setting off, the first half is true at once and only the interactive test counts.
    /// </summary>
    public bool isValidPlaceBarrelPiece(Vector2 coord) =>
        (!CoreRackSettings.BarrelPowerupOnlyTargetFruit || GetPiece(coord) is { isPieceFruitOnly: true, HasSplitter: false })
            && isValidInteractivePowerupPiece(coord);

    public bool isValidPlaceColorChangerPiece(Vector2 coord) =>
        isValidPlaceBarrelPiece(coord) && GetPiece(coord) is { isPieceClear: false } piece && !IsHand(piece);

    public bool isValidSplitterLocation(Vector2 coord) =>
        GetVisiblePiece(coord) is
        {
            isPieceFruit: true, HasSplitter: false, FrostCount: < 1, isPieceSeeker: false, isPiecePrizedFruit: false, isPiecePaintFruit: false,
            isPieceFrog: false,
        };

    /// <summary>
    /// Frost isn't asked about, so a frosted plain fruit still qualifies.
    /// </summary>
    public bool IsValidRockLocation(Vector2 coord) => GetVisiblePiece(coord) is { HasSplitter: false, isPieceFruitOnly: true };

    public bool isValidPrizedFruitLocation(Vector2 coord) =>
        GetVisiblePiece(coord) is
        {
            isPieceFruit: true, isPiecePaintFruit: false, isPiecePrizedFruit: false, isPieceSeeker: false, HasSplitter: false, FrostCount: < 1,
        } piece && !IsHand(piece);

    public bool IsValidSlingShotLocation(Vector2 coord) => GetPiece(coord) is { isPieceColorize: false } && isValidPrizedFruitLocation(coord);

    public bool IsValidRockBusterCandyLocation(Vector2 coord) => IsValidSlingShotLocation(coord);

    public bool IsValidSeekerLocation(Vector2 coord) =>
        GetVisiblePiece(coord) is { isPieceFruitOnly: true, HasSplitter: false, FrostCount: <= 0 } piece && !IsHand(piece);

    /// <summary>Whether the board still has a plain fruit for a goal.</summary>
    public bool IsValidDropTarget(RackTarget target)
    {
        // Otherwise a goal with index -1 could match a piece that carries -1 as well.
        if (target.FoodIndex < 0) return false;
        foreach (var piece in PieceManager.RackPiecesList)
            if (piece is { isPieceFruitOnly: true, FrostCount: 0, HasSplitter: false }
                && piece.FoodIndex == target.FoodIndex
                && piece.IsThere
                && piece.IsOnCurrentPanel())
                return true;
        return false;
    }

    /// <summary>Marks a cell on which a piece stands, for a hint or a preview.</summary>
    public void CreateCellIndicator(Vector2 coord, Color? color = null, float? size = null)
    {
        // A size from the caller wins over both defaults; an empty cell raises nothing.
        if (GetPiece(coord) is { } piece)
            Signs.RaiseCellMarked(coord, color ?? Color.White, size ?? (piece is RackPiecePrizedFruit { VisualsAreEnabled: false } ? 1.25f : 1));
    }

    public void ClearCellIndicators() => Signs.RaiseCellsUnmarked();

    /// <summary>The player has chosen where the armed power-up goes.</summary>
    public void InteractivePowerupClick(Vector2 coord)
    {
        Signs.RaiseChoiceUndone();
        Host.HandleInteractivePowerUpClick();
    }

    /// <summary>
    /// A piece without a goal gives null here, which isn't the hand.
    /// </summary>
    private static bool IsHand(RackPiece piece) => piece.RackTarget?.AvatarName == HandAvatar;

    /// <summary>
    /// IsVisibleFruit counts only while scrolling is enabled; otherwise the piece is returned as
    /// found.
    /// </summary>
    private RackPiece? GetVisiblePiece(Vector2 coord) => GetPiece(coord) is { } piece && (!IsScrollingEnabled || piece.IsVisibleFruit) ? piece : null;
}
