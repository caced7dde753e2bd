/// <summary>Joins surfaces into one whose parts keep their materials apart.</summary>
public static class MeshCombineUtility
{
    /// <summary>One part of a mesh, the part of the result to which it goes, and its place there.</summary>
    public readonly record struct MeshInstance(Mesh mesh, int subMeshIndex, int targetSubMeshIndex, Matrix4x4 transform);

    /// <summary>What lies farther back along the direction is drawn first.</summary>
    public static Mesh Combine(IReadOnlyList<MeshInstance> instances, Vector3 sortDir)
    {
        var result = new Mesh { PartCount = instances.Count == 0 ? 1 : instances.Max(static one => one.targetSubMeshIndex) + 1 };
        var (hasColors, hasUvs, hasUvs2) = (instances.Any(static one => one.mesh.Colors.Count > 0), instances.Any(static one => one.mesh.Uvs.Count > 0), instances.Any(static one => one.mesh.Uvs2.Count > 0));
        foreach (var (mesh, part, target, transform) in instances.OrderBy(one => Vector3.Dot(sortDir, one.transform.Translation)))
        {
            var first = result.Vertices.Count;
            foreach (var vertex in mesh.Vertices) result.Vertices.Add(Vector3.Transform(vertex, transform));
            if (hasColors) Take(result.Colors, mesh.Colors, Color.White);
            if (hasUvs) Take(result.Uvs, mesh.Uvs, Vector2.Zero);
            if (hasUvs2) Take(result.Uvs2, mesh.Uvs2, Vector2.Zero);
            foreach (var index in mesh.Part(part)) result.Part(target).Add(first + index);

            void Take<T>(List<T> all, List<T> own, T missing)
            {
                for (var i = 0; i < mesh.Vertices.Count; i++) all.Add(i < own.Count ? own[i] : missing);
            }
        }

        return result;
    }
}
