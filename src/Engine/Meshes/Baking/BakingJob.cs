/// <summary>Copies what the things of a category look like, joins it on the other thread, and brings it home unless something has changed meanwhile.</summary>
public sealed class BakingJob : Job
{
    private readonly BakeCategory _parentCategory;
    private readonly int jobID;
    private readonly List<MeshBake> _threadResults = [];

    public BakingJob(BakeCategory category, int id)
    {
        (_parentCategory, jobID) = (category, id);
        foreach (var source in category.AllSourceObjects)
        {
            if (source is not { IsMarkedForDelete: false, Mesh: { } mesh }) continue;
            for (var part = 0; part < mesh.PartCount; part++)
                if ((part < source.Renderer!.Materials.Count ? source.Renderer.Materials[part] : source.Renderer.Material) is { } material)
                    FindMatchingMaterial(material, source.Renderer, mesh.Vertices.Count).Add(source, mesh, part);
        }
    }

    public override void RunOnSeparateThread()
    {
        foreach (var result in _threadResults) result.Join();
    }

    public override void RunOnMainThread()
    {
        if (_parentCategory._CurrentBakingJobID == jobID) _parentCategory.Install(_threadResults);
    }

    private MeshBake FindMatchingMaterial(Material material, MeshRenderer model, int vertices)
    {
        var found = _threadResults.Find(result => result.Takes(material, model, vertices));
        if (found == null) _threadResults.Add(found = new MeshBake(material, model));
        return found;
    }
}
