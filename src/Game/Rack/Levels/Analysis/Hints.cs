namespace CoreRack;

/// <summary>Shows a move to a player who has been idle for a while.</summary>
public sealed partial class Hints : RackBehaviour
{
    public bool Enabled { get; set; }
    public bool IsDragHintShown { get; set; }

    public void PreStart() => throw new NotImplementedException();
    public void DoUpdate() => throw new NotImplementedException();
    public void ReleaseCurrentHint() => throw new NotImplementedException();
    public bool IsCoordinateHinted(Vector2 coord) => throw new NotImplementedException();
    public void ShowHint() => throw new NotImplementedException();
    public void HideHint() => throw new NotImplementedException();
    public void ShowAllHints() { }
    public void ClearHint() => throw new NotImplementedException();
    public void Highlight(List<Vector2> coords, bool cycleAnimation, bool scale) => throw new NotImplementedException();
    public void DisplayMyHint(List<Vector2> coords) => throw new NotImplementedException();
    public bool DisplayDragHint() => throw new NotImplementedException();
    public void ResetDraggerHint() => throw new NotImplementedException();
}
