using System.Globalization;

/// <summary>Remembers who has come into a zone already, so that he doesn't arrive anew each time the game is started.</summary>
public sealed class WaypointNodeManager : Component, IUserBlobCallbacks2
{
    public const string FN_NODES = "n";
    public const string FN_ID = "id";
    public const string FN_NUM_SPAWNED = "ns";
    public const string FN_ENTITY_TYPE = "et";

    private readonly Dictionary<string, List<NodeData>> _nodeData = [];

    public static WaypointNodeManager? Instance { get; private set; }

    public void UpdateNodeData(WaypointNode node)
    {
        if (GetNodeData(node) is { } known)
        {
            known.numSpawned = node.NumSpawned;
            return;
        }

        if (!_nodeData.TryGetValue(node.ZoneId, out var list)) _nodeData.Add(node.ZoneId, list = []);
        list.Add(new() { id = node.Object.Name, numSpawned = node.NumSpawned, entityType = (int)(node.WPNodeData?.entityType ?? 0) });
    }

    public NodeData? GetNodeData(WaypointNode node) => GetNodeDataFromList(node, GetNodeDataListFromZone(node.ZoneId));

    public List<NodeData>? GetNodeDataListFromZone(string zoneId) => _nodeData.GetValueOrDefault(zoneId);

    public static NodeData? GetNodeDataFromList(WaypointNode node, List<NodeData>? list) =>
        node.WPNodeData is { } data ? list?.Find(known => known.entityType == (int)data.entityType && known.id == node.Object.Name) : null;

    public void ClearNodeData() => _nodeData.Clear();

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var zones = new BlobSaveDictionary();
        foreach (var (zoneId, nodes) in _nodeData)
        {
            var list = new BlobSaveList();
            foreach (var node in nodes)
                list.Add(new BlobSaveDictionary { { FN_ID, node.id }, { FN_NUM_SPAWNED, node.numSpawned }, { FN_ENTITY_TYPE, node.entityType } });
            zones.Add(zoneId, list);
        }

        return new BlobSaveDictionary { { FN_NODES, zones } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _nodeData.Clear();
        foreach (var (zoneId, saved) in data.GetValueOrDefault(FN_NODES) as JsonMap ?? [])
            if (saved is JsonList { Count: > 0 } nodes) _nodeData[zoneId] = [.. nodes.OfType<JsonMap>().Select(Restore)];
    }

    protected override void OnCreated()
    {
        if (!Instance.Exists()) Instance = this;
        JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);
    }

    private static NodeData Restore(JsonMap saved) => new()
    {
        id = Convert.ToString(saved.GetValueOrDefault(FN_ID), CultureInfo.InvariantCulture) ?? "",
        numSpawned = Number(saved.GetValueOrDefault(FN_NUM_SPAWNED)),
        entityType = Number(saved.GetValueOrDefault(FN_ENTITY_TYPE)),
    };

    private static int Number(object? saved) =>
        int.TryParse(Convert.ToString(saved, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public sealed class NodeData
    {
        public string id = "";
        public int numSpawned;
        public int entityType;
    }
}
