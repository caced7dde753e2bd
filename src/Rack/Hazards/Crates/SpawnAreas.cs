namespace CoreRack;

/// <summary>Footprints where crates with boots may come next.</summary>
[ShownOnBoard(typeof(RackFeatureMovableDraggers))]
public sealed class SpawnAreas : RackPicture
{
    private const string Footprints = "MovableDragger_Mark";
    private const float Size = .75f;
    private const float Aside = .24f;

    /// <summary>Before the fruit, which would hide them, and in a corner of its cell.</summary>
    private const int BeforeFruit = 150;

    protected override void OnCreated() => rack.Signs.CratesExpected += Show;

    private void Show(List<Vector2> cells)
    {
        Object.DestroyChildren();
        foreach (var cell in cells)
        {
            View.OrNull()?.Particle.OrNull()?.MovableDraggers_SpawnAreas(cell);
            Object.AddMark(Footprints, Footprints, cell.X + Aside, cell.Y - Aside, scale: Size).SortingOrder = BeforeFruit;
        }
    }
}
