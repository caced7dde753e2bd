using System.Numerics;

namespace Stage;

/// <summary>Puts its object's children into lines; each row and column is as large as its largest child.</summary>
public class Table : Component
{
    /// <summary>0 is one line.</summary>
    public int Columns { get; set; }

    /// <summary>Room around each child.</summary>
    public Vector2 Padding { get; set; }

    public GridSorting Sorting { get; set; }

    public bool SkipsInactive { get; set; } = true;

    public event Action? Repositioned;

    public void Reposition() => throw new NotImplementedException();

    public void RepositionLater() => throw new NotImplementedException();

    protected void RaiseRepositioned() => Repositioned?.Invoke();
}
