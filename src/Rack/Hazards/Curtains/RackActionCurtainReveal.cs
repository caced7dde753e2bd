/*
 * Swaps the curtain in one cell for the piece it hides, and plays the passage between them.
 * QueueAction hands over the cell, InitParams keeps it, and DoAction lets Reveal change the board
 * before it raises the sign, scales the new piece up and shrinks the curtain away. If the cell
 * holds no curtain by then, the action just completes.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A curtain opens, and what was behind it takes its place.</summary>
public sealed class RackActionCurtainReveal : RackActionBaseFruitUtil
{
    private const float REVEAL_SCALE_UP_DURATION = 0.3f;
    private const float REVEAL_DELAY = 0.5f;
    private const float SHRINK_DURATION = 0.2f;

    private Vector2 _position;

    public static RackActionCurtainReveal? QueueAction(Rack rack, RackAction? parent, Vector2 cell) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionCurtainReveal>(parent, cell);

    public override void InitParams(object?[] args) => _position = (Vector2)args[0]!;

    protected override IEnumerator DoAction()
    {
        if (rack.GetPiece(_position) is RackPieceCurtain curtain)
        {
            // The board changes before the first wait, so whoever looks at the cell during the
            // animation finds the new piece. The curtain's own object stays until the shrinking at
            // the end.
            var revealed = Reveal(curtain);
            rack.Signs.RaiseCurtainOpened(curtain);
            rack.Notifications.RaiseAudio("CurtainFallen");
            yield return CoreRackUtilityLibrary.ScaleFruit(revealed, Vector2.Zero, Vector2.One, REVEAL_SCALE_UP_DURATION, 1);
            yield return new WaitForSeconds(REVEAL_DELAY);
            yield return ShrinkAndDestroyFruit(curtain, SHRINK_DURATION, true, false);
        }

        OnActionComplete();
    }

    /// <summary>A curtain that nobody has put anything behind hides a fruit.</summary>
    private RackPiece Reveal(RackPieceCurtain curtain)
    {
        var info =
            curtain.GetUnderlyingPieceInfo() ?? new RackPieceCurtain.UnderlyingPieceInfo { FoodIndex = rack.ColorSet.GetRandomColor(rack, false, false) };
        // The curtain leaves the cell before the new piece is made at the same position; what it
        // hides has been read by then.
        rack.PieceManager.RemovePiece(curtain, "");
        var piece =
            rack.MakeRackPiece(_position, info.Target, info.ClassName, info.Level, true, AssignSpecialType(info.ClassName, info.FoodIndex), info.FoodIndex, 0)!;
        if (info.SplitterDirection != SplitterModifier.DirectionEnum.None) piece.AddModifier(new SplitterModifier(piece, info.SplitterDirection));
        if (info.FrostCountToAdd > 0) piece.FrostCount = info.FrostCountToAdd;
        // A multiplier of 0 or 1 changes nothing, so only 2 and more get a modifier.
        if (info.MultiplierToApply > 1) piece.AddModifier(new PlumperModifier(piece) { Multiplier = info.MultiplierToApply, DecrementThisTurn = false });
        // A negative extra value is passed as 0.
        if (piece is RackPieceTorch torch) torch.ComeOut(Math.Max(info.ExtraValue, 0), info.ExtraValue > 0 || !curtain.HidesWhatStoodThere);
        if (piece is RackPieceStompel guard) rack.RackDef.GetFeature<RackFeatureStompels>()?.AddStompelFromCurtain(guard);
        if (piece is RackPieceFrog frog) rack.RackDef.GetFeature<RackFeatureFrogs>()?.InitFrogFromCurtain(frog);
        rack.Show(piece);
        return piece;
    }

    /// <summary>
    /// An override for this colour in the cell's colour set wins over the kind that the class name
    /// gives.
    /// </summary>
    private RackPiece.SpecialType AssignSpecialType(string className, int foodIndex) =>
        CoreRackUtilityLibrary.GetCurrentCoordColorSet(rack, _position)?.GetPieceIDOverride(foodIndex) is { Length: > 0 } id
            ? RackPiece.GetSpecialTypeForID(id)
            : RackPiece.GetSpecialTypeForPieceType(className);
}
