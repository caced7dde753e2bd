/*
 * Lays a marker on every position that the cascade manager lists for drops and joins neighbouring
 * markers into one outline. OnCreated fills the dictionary, hides markers whose position has no
 * cell, then sets the borders. The dictionary is shared by all later steps, so borders come last,
 * when every neighbour is known.
 */
namespace CoreRack;

/// <summary>Outlines where drops leave the board, when its gravity turns.</summary>
public sealed class DynamicGravityMarkers : RackPicture
{
    private const string MARKER_TEMPLATE = "RackArt/RackItem_DynamicGravityMarker";
    private const float Depth = -0.021f;

    private readonly Dictionary<Vector2, SceneObject> _markerTiles = [];

    public Template? Template { get; set; }

    public SceneObject? AddMarker(Vector2 position)
    {
        if (Template?.Copy(Object) is not { } marker) return null;
        marker.LocalPosition = new Vector3(position, Depth);
        // Each position may come only once: Add throws on a second marker there.
        _markerTiles.Add(position, marker);
        return marker;
    }

    public void UpdateBorders()
    {
        foreach (var (position, marker) in _markerTiles)
            if (marker.Get<DynamicGravityMarker>() is { } borders)
                borders.Setup(IsFree(position, 0, 1), IsFree(position, 0, -1), IsFree(position, -1, 0), IsFree(position, 1, 0));

        // A side is drawn only where no marker adjoins. With markers at (2,0) and (3,0), the first
        // hides its right border and the second its left.
        bool IsFree(Vector2 position, int dx, int dy) => !_markerTiles.ContainsKey(position + new Vector2(dx, dy));
    }

    public override void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        CoreRackUtilityLibrary.UpdateVisibleTiles(_markerTiles, bottomRow, topRow, leftColumn, rightColumn);
        // Comes after the pass over the visible range, so that markers without a cell end up
        // hidden whatever that pass did.
        HideWithoutCell();
    }

    protected override void OnCreated()
    {
        Template = JXAssetManager.LoadPrefab(MARKER_TEMPLATE);
        if (rack.OrNull()?.CascadeManager is not { } cascade || Template == null) return;
        foreach (var marker in cascade.GetDropMarkers()) AddMarker(marker);
        HideWithoutCell();
        UpdateBorders();
    }

    private void HideWithoutCell()
    {
        if (!rack.Exists()) return;
        foreach (var (position, marker) in _markerTiles)
            if (rack.GetCell(position) == null) marker.IsActive = false;
    }
}
