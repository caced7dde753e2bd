/// <summary>A place in a room where something small may settle, one at a time.</summary>
public class SocketLocator : Component
{
    public string zoneId = "";

    /// <summary>Who settles here looks the way the place does, not where he came flying.</summary>
    public bool orientFacing;

    private static Dictionary<string, List<SocketLocator>> _allLocators = [];

    /// <summary>Who sits there; whoever comes and goes says so himself.</summary>
    public SceneObject? visitor { get; set; }

    public static List<SocketLocator> GetList(string? zoneId) => _allLocators.TryGetValue(zoneId ?? "", out var list) ? list : _allLocators[zoneId ?? ""] = [];

    public List<SocketLocator> GetList() => GetList(zoneId);

    protected override void OnEnabled() => GetList().Add(this);

    protected override void OnDisabled() => GetList().Remove(this);
}
