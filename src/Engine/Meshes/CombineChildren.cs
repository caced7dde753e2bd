/// <summary>
/// Scenery of many small surfaces becomes one when it is created: each material is drawn once, and the small ones are gone. Children called
/// <see cref="NAME_CHILD_COMBINER"/> are joined each for itself, with their materials in the same order.
/// </summary>
public sealed class CombineChildren : Component
{
    public const string NAME_CHILD_COMBINER = "childCombiner";

    public bool combineOnAwake = true;

    private static readonly Vector3 _fromAbove = new(-1, 1, -1);

    private readonly List<Material> _materials = [];

    public void Combine(SceneObject root)
    {
        var instances = new List<MeshCombineUtility.MeshInstance>();
        foreach (var renderer in root.AllBelow<MeshRenderer>())
        {
            if (renderer.Object == root || !renderer.Object.IsActiveInScene) continue;
            for (var part = 0; part < renderer.Mesh.PartCount; part++)
                if ((part < renderer.Materials.Count ? renderer.Materials[part] : renderer.Material) is { } material)
                    instances.Add(new(renderer.Mesh, part, NumberOf(material), renderer.Object.WorldMatrix));
        }

        var joined = root.GetOrAdd<MeshRenderer>();
        joined.Mesh = MeshCombineUtility.Combine(instances, World.Get<Camera>() is { } camera ? -Vector3.Transform(Vector3.UnitZ, camera.Object.Rotation) : _fromAbove);
        joined.Materials.Clear();
        joined.Materials.AddRange(_materials.Select(static material => material.Copy()));
        (root.Position, root.Rotation, root.WorldScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One); // its corners lie in the world already
        foreach (var child in root.Children.ToArray()) child.Destroy();
    }

    protected override void OnCreated()
    {
        if (!combineOnAwake) return;
        SceneObject[] groups = [.. Object.Children.Where(static child => child.Name == NAME_CHILD_COMBINER)];
        foreach (var group in groups.Length > 0 ? groups : [Object]) Combine(group);
    }

    private int NumberOf(Material material)
    {
        if (!_materials.Contains(material)) _materials.Add(material);
        return _materials.IndexOf(material);
    }
}
