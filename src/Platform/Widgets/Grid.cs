namespace Stage;

public enum GridSorting
{
    None,
    Alphabetic,
    Custom,
}

/// <summary>Puts its object's children into equal cells.</summary>
public class Grid : Component
{
    public float CellWidth { get; set; } = 200;

    public float CellHeight { get; set; } = 200;

    /// <summary>Cells in a line; 0 is as many as there are.</summary>
    public int MaxPerLine { get; set; }

    /// <summary>Lines run downwards, beginning with the first column.</summary>
    public bool IsVertical { get; set; }

    /// <summary>Which point of the whole lies at the object's place.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    public GridSorting Sorting { get; set; }

    public Comparison<SceneObject>? Comparison { get; set; }

    /// <summary>Switched-off children keep no cell.</summary>
    public bool SkipsInactive { get; set; } = true;

    public event Action? Repositioned;

    /// <summary>The children that have a cell, in order.</summary>
    public List<SceneObject> GetChildren() => throw new NotImplementedException();

    /// <summary>Gives all their place now.</summary>
    public void Reposition() => throw new NotImplementedException();

    /// <summary>Does so before the next picture.</summary>
    public void RepositionLater() => throw new NotImplementedException();

    protected void RaiseRepositioned() => Repositioned?.Invoke();
}
