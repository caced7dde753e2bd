/// <summary>Things of one kind, and the few surfaces into which they are joined a second after the last change.</summary>
public sealed class BakeCategory(VJBakeInstanceCategory category, bool isCombined)
{
    public const float kBakeDelay = 1;
    public const int kInvalidJobID = 0;

    private bool _dirtyIndices;
    private bool _dirtyConstants;
    private bool _dirtyInstances;
    private bool _turnOffMesh;
    private int lastJobID = 1;

    public string Name => $"BakeCategory_{category}";

    /// <summary>Its things stand still: whoever moves all the same leaves the joined surface.</summary>
    public bool IsCombined => isCombined;

    public bool IsEnabled { get; set; }

    /// <summary>The joined surfaces are made, but not shown yet.</summary>
    public bool IsRebaking { get; set; }

    public List<BakeSourceObject> AllSourceObjects { get; } = [];

    public List<MeshBake> MeshBakes { get; } = [];

    /// <summary>Seconds until they are joined again; 0 when nothing has changed.</summary>
    public float DirtyVertices { get; private set; } = kBakeDelay;

    /// <summary>What another one brings home is out of date.</summary>
    public int _CurrentBakingJobID { get; private set; } = kInvalidJobID;

    public void Add(BakeSourceObject source)
    {
        SetDirtyVertices();
        AllSourceObjects.Add(source);
    }

    public void Remove(BakeSourceObject source)
    {
        source.Show(true);
        source.SetEnabled(false);
        source.MarkForDelete();
        _dirtyInstances = true;
        SetDirtyVertices();
    }

    public void SetDirtyVertices() => (DirtyVertices, _CurrentBakingJobID) = (kBakeDelay, kInvalidJobID);

    public void SetDirtyInds() => _dirtyIndices = true;

    public void SetDirtyConstants() => _dirtyConstants = true;

    /// <summary>One by one, until they are joined again.</summary>
    public void ShowAll()
    {
        foreach (var source in AllSourceObjects)
        {
            source.Show(true);
            source.SetEnabled(false);
        }

        foreach (var bake in MeshBakes) bake.Show(false);
    }

    public void HideAll()
    {
        foreach (var source in AllSourceObjects) source.Show(!source.IsEnabled);
    }

    public void Reveal() => (_turnOffMesh, IsRebaking) = (true, false);

    public void Update(float seconds)
    {
        for (var i = AllSourceObjects.Count - 1; i >= 0; i--)
            if (AllSourceObjects[i] is { IsMarkedForDelete: false, Renderer: null } gone) Remove(gone);
        if (_dirtyInstances) AllSourceObjects.RemoveAll(static source => source.IsMarkedForDelete);
        _dirtyInstances = false;
        if (DirtyVertices > 0 && (DirtyVertices = MathF.Max(0, DirtyVertices - seconds)) == 0) BakeVerts();
        foreach (var bake in MeshBakes)
        {
            if (_dirtyIndices) bake.BakeInds();
            if (_dirtyConstants && !IsCombined) bake.PlaceVertices();
            bake.Show(!IsRebaking);
        }

        _dirtyIndices = _dirtyConstants = false;
        if (_turnOffMesh && !IsRebaking) HideAll();
        _turnOffMesh = false;
    }

    /// <summary>The job is done, and nothing has changed since it began.</summary>
    public void Install(List<MeshBake> bakes)
    {
        foreach (var old in MeshBakes) old.Destroy();
        MeshBakes.Clear();
        MeshBakes.AddRange(bakes);
        foreach (var source in AllSourceObjects)
        {
            source.SetEnabled(source.Mesh != null);
            source.Show(IsRebaking);
        }

        foreach (var bake in bakes) bake.Stand(Name);
        _dirtyIndices = _dirtyConstants = true;
    }

    private void BakeVerts()
    {
        if (AllSourceObjects.Count == 0) return;
        AllSourceObjects.Sort(static (a, b) => Order(a).CompareTo(Order(b)));
        _CurrentBakingJobID = lastJobID;
        JobManager.Instance.OrNull()?.QueueJob(new BakingJob(this, lastJobID));
        if (++lastJobID == kInvalidJobID) lastJobID++;

        static int Order(BakeSourceObject source) => (int)((source.PositionScale.X + source.PositionScale.Y + source.PositionScale.Z) * 100);
    }
}
