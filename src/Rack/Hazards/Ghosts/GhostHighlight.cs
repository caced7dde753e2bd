/*
 * Keeps a pool of markers that grows to the largest number of cells asked for and is used again
 * each turn. An empty list is the way to switch them all off.
 */
namespace CoreRack;

/// <summary>Marks the cells on which the ghosts will act in this turn.</summary>
public sealed class GhostHighlight : RackPicture
{
    private const string TemplatePath = "RackArt/Rackitem_GhostHighlight";
    private const float Depth = -0.022f;

    private readonly List<SceneObject> highlights = [];
    private Template? _prefab;

    private void SetTargets(List<Vector2> cells)
    {
        if (_prefab == null || DisableGraphics) return;
        while (highlights.Count < cells.Count) highlights.Add(_prefab.Copy(Object));
        // After 5 cells and then 3, two markers would stay lit without this.
        ClearTargets();
        for (var i = 0; i < cells.Count; i++)
        {
            highlights[i].LocalPosition = new Vector3(cells[i], Depth);
            highlights[i].IsActive = true;
            View.OrNull()?.Particle.OrNull()?.GhostTileSelect(cells[i]);
        }
    }

    private void ClearTargets()
    {
        foreach (var highlight in highlights) highlight.IsActive = false;
    }

    protected override void OnCreated()
    {
        _prefab = JXAssetManager.LoadPrefab(TemplatePath);
        rack.Signs.GhostsAim += SetTargets;
    }
}
