/// <summary>
/// A decoration of many small surfaces becomes a single one when it first runs: the stage then puts one thing in its place among the others, not hundreds.
/// Only what is of one material and does nothing else can join; the rest stays as it is.
/// </summary>
public sealed class MeshCombiner : Component
{
    protected override void OnFirstRun()
    {
        var surfaces = Object.AllBelow<MeshRenderer>().FindAll(surface => surface.Object != Object && surface.Object.All<Component>().Count() == 1 && surface.Object.Children.Count == 0 && surface.Materials.Count == 0);
        if (surfaces.Count == 0) return;
        var material = surfaces[0].Material;
        surfaces.RemoveAll(surface => surface.Material != material || surface.Color != surfaces[0].Color);
        var away = Camera.Of(Object.Layer) is { } camera ? Vector3.Normalize(Object.Position - camera.Object.Position) : Vector3.UnitZ;
        Matrix4x4.Invert(Object.WorldMatrix, out var inside);
        var whole = Object.Add<MeshRenderer>();
        whole.Mesh = MeshCombineUtility.Combine(surfaces.Select(surface => new MeshCombineUtility.MeshInstance(surface.Mesh, surface.Object.WorldMatrix * inside)), -Vector3.TransformNormal(away, inside));
        (whole.Material, whole.Color, whole.SortingLayer, whole.SortingGroup, whole.SortingOrder) = (material, surfaces[0].Color, surfaces[0].SortingLayer, surfaces[0].SortingGroup, surfaces[0].SortingOrder);
        foreach (var surface in surfaces) surface.Object.Destroy();
    }
}
