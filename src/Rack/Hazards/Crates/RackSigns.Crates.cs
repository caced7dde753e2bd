namespace CoreRack;

public partial class RackSigns
{
    /// <summary>So many fruits are in the line that the player draws; 0 when there is none any more.</summary>
    public event Action<int>? LineCounted;
    public void RaiseLineCounted(int count) => LineCounted.Tell(count);

    /// <summary>Fruit is about to jump in.</summary>
    public event Action<RackPieceDragger>? CrateOpened;
    public void RaiseCrateOpened(RackPieceDragger crate) => CrateOpened.Tell(crate);

    /// <summary>All are in it; the last one, if any has stayed, looks out.</summary>
    public event Action<RackPieceDragger, RackPiece?>? CrateFilled;
    public void RaiseCrateFilled(RackPieceDragger crate, RackPiece? last) => CrateFilled.Tell(crate, last);

    /// <summary>Nothing is in it any more, or it goes.</summary>
    public event Action<RackPieceDragger>? CrateClosed;
    public void RaiseCrateClosed(RackPieceDragger crate) => CrateClosed.Tell(crate);

    /// <summary>A copy of a full crate sets off for a goal.</summary>
    public event Action<RackPieceDragger>? CrateCarries;
    public void RaiseCrateCarries(RackPieceDragger copy) => CrateCarries.Tell(copy);

    /// <summary>Crates with boots will come to some of these cells next; none when they have come.</summary>
    public event Action<List<Vector2>>? CratesExpected;
    public void RaiseCratesExpected(List<Vector2> cells) => CratesExpected.Tell(cells);
}
