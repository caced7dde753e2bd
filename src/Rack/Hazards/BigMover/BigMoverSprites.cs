/*
 * Shows a mover's direction and its goal: one of the four arrow objects is switched on, and the
 * background gets a mark for each end cell. The marks hang under the background and not under the
 * piece, so they stay put while it slides. That is why they are shown, hidden and destroyed here
 * by hand.
 */
namespace CoreRack;

/// <summary>The mover looks the way that it goes. Where it has to go, the ground is marked until it has arrived.</summary>
public sealed class BigMoverSprites : RackPicture, IShowsPiece
{
    private const string EndMark = "BigMover_End";
    private const float MarkDepth = -.02f;

    private readonly List<SceneObject> _marks = [];

    public void Show(RackPiece piece)
    {
        // Once marks are laid, a further call does nothing, so no cell is marked twice.
        if (piece is not RackPieceBigMover mover || _marks.Count > 0 || !View.Exists()) return;
        Object.Find("RackItem_Arrow_" + mover.DirectionName)?.IsActive = true;
        foreach (var cell in mover.EndCells)
        {
            var mark = View.BackgroundObject.AddChild(EndMark);
            mark.LocalPosition = new Vector3(cell, MarkDepth);
            mark.AddMark(EndMark);
            _marks.Add(mark);
        }
    }

    protected override void OnEnabled() => ShowMarks(true);

    protected override void OnDisabled() => ShowMarks(false);

    protected override void OnDestroyed()
    {
        foreach (var mark in _marks) mark.Destroy();
        base.OnDestroyed();
    }

    private void ShowMarks(bool areShown)
    {
        foreach (var mark in _marks) mark.IsActive = areShown;
    }
}
