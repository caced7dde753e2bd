/*
 * Builds the special piece for one award and stores it in the award. After an optional delay,
 * DoAction chooses by the award's type between MakePiece, which makes a piece by its name, and
 * MakeSplitterFruit, which makes a fruit and queues a splitter for it. The piece's fruit is then
 * marked as pending. Only MakePiece can put its piece on the board itself, when insertImmediately
 * is set; otherwise RewardPiece is where it is to be found.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Makes a special piece that was earned. It waits beside the board until its place is free.</summary>
public sealed class RackActionAwards(RackMatchAwards.PendingAward award, bool awardedFromIOU, bool insertImmediately) : RackAction
{
    private const float TicksPerSecond = 60;

    public static RackActionAwards? QueueAction(
        Rack rack, RackAction? parentAction, RackMatchAwards.PendingAward award, bool awardedFromIOU, bool insertImmediately) =>
        rack.Exists() && rack.ActionManager.Exists()
            ? rack.ActionManager.Queue(new RackActionAwards(award, awardedFromIOU, insertImmediately), parentAction)
            : null;

    /// <summary>
    /// The same as QueueAction except that the queued action is blocking.
    /// </summary>
    public static RackActionAwards? QueueBlockingAction(
        Rack rack, RackAction? parentAction, RackMatchAwards.PendingAward award, bool awardedFromIOU, bool insertImmediately) =>
        rack.Exists() && rack.ActionManager.Exists()
            ? rack.ActionManager.Queue(new RackActionAwards(award, awardedFromIOU, insertImmediately), parentAction, isBlocking: true)
            : null;

    protected override IEnumerator DoAction()
    {
        // The setting is in ticks, 60 to the second: 30 gives half a second. An award from an IOU
        // doesn't wait.
        var delay = awardedFromIOU ? 0 : CoreRackSettings.GetSetting("Orchel_Award_Delay") / TicksPerSecond;
        if (delay > 0) yield return new WaitForSeconds(delay);
        // Checked again, as the rack can have gone during the delay.
        if (rack.Exists() && rack.PieceManager.Exists())
        {
            var piece = award.Type == RackMatchAwards.PendingAwardType.PieceClass ? MakePiece() : MakeSplitterFruit();
            piece?.fruit.OrNull()?.IsInPendingAwardState = true;
        }

        OnActionComplete();
    }

    /// <summary>The colour of the first piece of the match that earned it.</summary>
    private int GetMatchFoodIndex() => award.match is { Count: > 0 } match ? match.Pieces[0].FoodIndex : -1;

    private RackPiece? MakePiece()
    {
        var type = Announce();
        // True for prized, paint, seeker and horseshoe; the other names give NA and are made
        // without a colour.
        var isColored = type != RackPiece.SpecialType.NA;
        // A first choice of colour, from the fruit that stands on the cell. It holds only when the
        // award has no match.
        var foodIndex = isColored && rack.GetPiece(award.Position) is { isPieceFruit: true } old ? old.FoodIndex : -1;
        var piece = rack.PieceManager.MakeRackPiece(award.Position, null, award.pieceNameID, 0, false, type, foodIndex, 0);
        award.RewardPiece = piece;
        if (piece != null)
        {
            // The match outweighs the fruit on the cell, which may have another colour by now.
            if (isColored && award.match != null) piece.FoodIndex = GetMatchFoodIndex();
            rack.Show(piece);
        }

        // Other special types get the burst on any level, but a barrel or rainbow only where play
        // is by dragging.
        if (isColored || rack.isDragOnlyLevel() && piece is { isPieceBarrel: true } or { isPieceRainbow: true })
            rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_SuperSpawn, award.Position);
        if (insertImmediately && piece != null)
        {
            // The cell is cleared first, so that two pieces don't claim it.
            rack.PieceManager.RemoveAndDestroyPieceAt(award.Position, "");
            rack.PieceManager.AddRackPiece(award.Position, piece);
        }

        return piece;
    }

    /// <summary>
    /// Tells the listeners about the new piece and returns its type in one step, so a call has
    /// effects and belongs once to each award. It runs before the piece is made. A horseshoe and
    /// unlisted names are not announced.
    /// </summary>
    private RackPiece.SpecialType Announce()
    {
        switch (award.pieceNameID)
        {
            case "prized":
                rack.Notifications.RaiseNewPrizedPieceCreated(1, [award.Position]);
                rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Bubble, 1, [award.Position]);
                return RackPiece.SpecialType.PrizedFruit;
            case "paint":
                rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Colorsplash, 1, [award.Position]);
                return RackPiece.SpecialType.PaintFruit;
            case "seeker":
                rack.Notifications.RaiseNewSeekerPieceCreated(1, [award.Position]);
                rack.Notifications.RaiseNewLeaguePieceCreated(LeaguePieceType.Seeker, 1, [award.Position]);
                return RackPiece.SpecialType.Seeker;
            case "horseshoe": return RackPiece.SpecialType.Horseshoe;
            default: return RackPiece.SpecialType.NA;
        }
    }

    /// <summary>A fruit like the one that it replaces, onto which a splitter comes. That one may have fallen on meanwhile: the award keeps its place.</summary>
    private RackPiece? MakeSplitterFruit()
    {
        // Goal and colour come from this piece; without it there is nothing to copy.
        if (award.Piece is not { } old) return null;
        var piece = rack.PieceManager.MakeRackPiece(award.Position, old.RackTarget, "fruit", 0, false, RackPiece.SpecialType.NA, old.FoodIndex, 0);
        award.RewardPiece = piece;
        if (piece == null) return null;
        rack.Show(piece);
        // Queued as a child of this action, with the new fruit handed over directly, since the
        // fruit isn't put on the board here.
        RackActionGenerateSplitter.QueueAction(
            rack, this, RackEnums.NewSplitterType.SplitterOnOther, award.Position, award.Direction, piece, 0, false, 0, false);
        return piece;
    }
}
