namespace CoreRack;

/// <summary>What a mesh is made of, while it is being put together from rectangles.</summary>
public sealed class MeshData
{
    public readonly List<Vector3> vs = [];
    public readonly List<Vector2> uvs = [];
    public readonly List<int> inds = [];

    public void Reset()
    {
        vs.Clear();
        uvs.Clear();
        inds.Clear();
    }
}
