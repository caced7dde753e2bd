/// <summary>What stands in a room for a zone whose scenery isn't there.</summary>
public sealed record ZonePeek(string zoneId, Template Placeholder)
{
    public SceneObject? Instance { get; set; }
}
