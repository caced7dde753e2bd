/// <summary>The lasting objects of the world: made below this one, filed by the piece of the map to which they belong, and found by their records.</summary>
public class JXEntitiesManager : Component
{
    private static HashSet<SceneObject> keepAcrossPurges = [];

    private readonly OrderedDictionary<string, HashSet<SceneObject>> chunks = [];
    private readonly Dictionary<SceneObject, string> revChunk = [];
    private readonly Dictionary<string, HashSet<SceneObject>> dataMap = new(StringComparer.OrdinalIgnoreCase); // the console asks in small letters
    private readonly Dictionary<string, HashSet<SceneObject>> groupSortedDataMap = new(StringComparer.OrdinalIgnoreCase);

    public static JXEntitiesManager? Instance { get; private set; }

    public int entityCounter { get; private set; }

    public static SceneObject CreateEntity(Template template, float x, float y, float z, float scale)
    {
        var thing = CreateEntityWithoutChangingParent(template, x, y, z, scale);
        thing.SetParent(Instance!.Object);
        thing.Position = new(x, y, z);
        return thing;
    }

    public static SceneObject CreateEntityWithoutChangingParent(Template template, float x, float y, float z, float scale)
    {
        var thing = template.Copy();
        thing.LocalScale *= scale;
        thing.Position = new(x, y, z);
        return thing;
    }

    /// <summary>Something to hang other things on.</summary>
    public static SceneObject CreateEmptyObject(float x, float y, float z) => new("", Instance!.Object) { LocalPosition = new(x, y, z) };

    /// <summary>Puts the object into its piece of the map, and returns which that is.</summary>
    public static string SiftEntity(SceneObject thing, OrderedDictionary<string, HashSet<SceneObject>> map)
    {
        var bin = JXLoadingCoords.GetLoadingBin(thing);
        if (!map.TryGetValue(bin, out var things)) map.Add(bin, things = []);
        things.Add(thing);
        return bin;
    }

    /// <summary>Files an object anew.</summary>
    public void MoveEntity(SceneObject thing)
    {
        if (revChunk.TryGetValue(thing, out var bin)) chunks[bin].Remove(thing);
        else AddEntity(thing);
        revChunk[thing] = SiftEntity(thing, chunks);
    }

    /// <summary>Has the object found by its record.</summary>
    public void AddEntity(SceneObject thing)
    {
        if (thing.Get<JXDataScript>() is not { Data: not null } data) return;
        if (!Add(dataMap, data.ProtoInstanceName, thing)) return;
        Add(groupSortedDataMap, data.Data.GetType().Name, thing);
        entityCounter++;
    }

    /// <summary>Those that stand for that record.</summary>
    public static IReadOnlySet<SceneObject> GetWorldEntitiesByProtoId(string protoId) => Find(Instance.OrNull()?.dataMap, protoId);

    /// <summary>Those that stand for records of that kind.</summary>
    public static IReadOnlySet<SceneObject> GetWorldEntitiesByGroupName(string groupName) => Find(Instance.OrNull()?.groupSortedDataMap, groupName);

    /// <summary>That piece of the map exists, even if nothing stands there.</summary>
    public void Touch(string bin) => chunks.TryAdd(bin, []);

    public void VisitEntities(Action<string, IReadOnlyCollection<SceneObject>> visitor)
    {
        foreach (var (bin, things) in chunks) visitor(bin, things);
    }

    /// <summary>The world is empty again, but for what is to stay.</summary>
    public void RemoveVisitEntities()
    {
        foreach (var thing in Object.Children.ToArray())
            if (!keepAcrossPurges.Contains(thing)) thing.Destroy();
        chunks.Clear();
        revChunk.Clear();
        dataMap.Clear();
        groupSortedDataMap.Clear();
    }

    /// <summary>The first one counts; another only brings objects that are to stay.</summary>
    protected override void OnCreated()
    {
        if (!Instance.Exists())
        {
            Instance = this;
            return;
        }

        keepAcrossPurges.UnionWith(Object.Children);
        Object.IsActive = false;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    private static bool Add(Dictionary<string, HashSet<SceneObject>> map, string key, SceneObject thing)
    {
        if (!map.TryGetValue(key, out var things)) map[key] = things = [];
        return things.Add(thing);
    }

    private static HashSet<SceneObject> Find(Dictionary<string, HashSet<SceneObject>>? map, string key)
    {
        if (map?.GetValueOrDefault(key) is not { } things) return [];
        things.RemoveWhere(static thing => !thing.Exists());
        return things;
    }
}
