namespace CoreRack;

/// <summary>
/// A collected piece leaves the board for the goal that it feeds; the goal counts it when it arrives. Where nobody looks, it has arrived as it starts.
/// </summary>
/// <param name="Index">Its place among those that fly to the same goal together; the nearest is the first.</param>
/// <param name="MatchOrientation">1 for a match that stood upright, 2 for one that lay.</param>
public sealed record RackItem_FlyToTarget(RackPiece Piece, RackTarget Target, int Index, int Count, int MatchOrientation)
{
    public readonly record struct Info(RackPiece Piece, RackTarget _target, Action<Info>? _onCompleteFlyAnimHandler2);

    /// <summary>The first handler hears of the landing; the second is handed on to it. A piece that goes on the way never arrives.</summary>
    public static void Create(
        Rack rack, RackPiece piece, RackTarget target, int index, int flyToCount, int matchOrientation, Action<Info> onCompleteFlyAnimHandler,
        Action<Info>? onCompleteFlyAnimHandler2)
    {
        if (piece.GetSplitter is { } splitter) splitter.Active = true;
        (piece.IsBlockedBySprings, piece.IsFlying) = (true, true);
        rack.Signs.Play(rack, new RackItem_FlyToTarget(piece, target, index, flyToCount, matchOrientation), () =>
        {
            if (piece.IsThere) onCompleteFlyAnimHandler(new Info(piece, target, onCompleteFlyAnimHandler2));
        });
    }
}
