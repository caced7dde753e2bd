namespace CoreRack;

/// <summary>Footprints where crates with boots may come next.</summary>
[ShownOnBoard(typeof(RackFeatureMovableDraggers))]
public sealed class SpawnAreas : RackPicture
{
    private const string Footprints = "MovableDragger_Mark";
    private const float OnGround = .04f;

    protected override void OnCreated() => rack.Signs.CratesExpected += Show;

    private void Show(List<Vector2> cells)
    {
        Object.DestroyChildren();
        foreach (var cell in cells)
        {
            View.OrNull()?.Particle.OrNull()?.MovableDraggers_SpawnAreas(cell);
            Object.AddMark(Footprints, Footprints, cell.X, cell.Y, OnGround);
        }
    }
}
