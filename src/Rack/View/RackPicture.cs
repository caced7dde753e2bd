namespace CoreRack;

/// <summary>
/// Something that is seen of a board. It listens to the board's signs and draws what they tell. It may ask the view for anything, and the board for its
/// state; it decides nothing, and no rule asks it. A hazard's pictures stand in its folder, beside its rules.
/// </summary>
public abstract class RackPicture : RackPart
{
    private RackView? _view;

    /// <summary>None once the board has gone.</summary>
    protected RackView? View => _view.Exists() ? _view : _view = rack.OrNull()?.RackView.OrNull();

    /// <summary>A larger board shows another part of itself.</summary>
    public virtual void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) { }
}
