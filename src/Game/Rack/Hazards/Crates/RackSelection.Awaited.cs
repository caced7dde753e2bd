/*
 * Holds the points of a selection and looks up the pieces under them in the session's rack.
 */
namespace CoreRack;

public class RackSelection
{
    public enum SelectionType
    {
        None = 0,
        Mud = 1,
        Frost = 2,
    }

    public List<Vector2> Points { get; } = [];
    public RackPiece? First => GetPiece(0);
    public RackPiece? Last => GetPiece(Points.Count - 1);
    public RackPiece? NextToLast => GetPiece(Points.Count - 2);
    /// <summary>
    /// Stays at -1 whatever pieces the points lie on.
    /// </summary>
    public int Kind => -1;
    public int KindHintForDraggerHighlight => -1;
    public int GetTrailingFruitLength() => 0;
    /// <summary>
    /// The range check gives null for missing ends: with one point, NextToLast asks for index -1.
    /// The rack must exist once there is a point to look up.
    /// </summary>
    private RackPiece? GetPiece(int index) => index >= 0 && index < Points.Count ? GameSession.Rack!.GetPiece(Points[index]) : null;
    public bool Undone => false;
    public int PrizedFruitCount => 0;

    public void Clear() => Points.Clear();

    /// <summary>No chain can be drawn yet, so none grows.</summary>
    public bool OkToAdd(Vector2 coord) => false;
}
