namespace CoreRack;

/// <summary>The stone of the boulders, drawn as one ground. What touches would grow together on it: those have grounds of their own.</summary>
[ShownOnBoard(typeof(RackFeatureBoulders))]
public sealed class BoulderGround : RackPicture
{
    private const float Depth = -0.025f;

    protected override void OnCreated()
    {
        rack.Signs.GemBurst += (cell, color) => View.OrNull()?.Particle.OrNull()?.BoulderPopColor(cell, color);
        var places = rack.RackDef.GetFeature<RackFeatureBoulders>()!.GetPlaces();
        for (var left = places.Keys.ToList(); left.Count > 0;)
        {
            var group = new List<int>();
            foreach (var id in left)
                if (!group.Exists(other => Touch(places[id], places[other]))) group.Add(id);
            left.RemoveAll(group.Contains);
            if (JXAssetManager.LoadPrefab("RackArt/Effects/RackMeshBoulders")?.Copy(Object) is not { } ground) return;
            ground.LocalPosition = new Vector3(0, 0, Depth);
            ground.Get<RackMeshBouldersEffect>()?.Setup(group);
        }
    }

    /// <summary>Also at a corner: each reaches half a cell beyond the middle of its last one.</summary>
    private static bool Touch((Vector2 Min, Vector2 Max) a, (Vector2 Min, Vector2 Max) b) =>
        a.Min.X <= b.Max.X + 1 && b.Min.X <= a.Max.X + 1 && a.Min.Y <= b.Max.Y + 1 && b.Min.Y <= a.Max.Y + 1;
}
