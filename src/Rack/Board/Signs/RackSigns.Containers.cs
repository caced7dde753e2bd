namespace CoreRack;

/// <summary>What flies into crates and baskets.</summary>
public partial class RackSigns
{
    /// <summary>A piece glows, since it will fly into a container; or it leaves now.</summary>
    public event Action<RackPiece, bool>? PieceAwaited;
    public void RaisePieceAwaited(RackPiece piece, bool isAwaited) => PieceAwaited.Tell(piece, isAwaited);

    /// <summary>Such a fruit looks out of a container.</summary>
    public event Action<RackPiece, int>? ContentsShown;
    public void RaiseContentsShown(RackPiece container, int foodIndex) => ContentsShown.Tell(container, foodIndex);
}
