/// <summary>On a thing that can stand at several spots: the accents that it brings to each.</summary>
public class AccentList : Component
{
    public readonly record struct Accent(string ID, Template? Prefab);

    public List<Accent>? Accents;

    public Template? GetPrefabForSocket(string? socketId) =>
        string.IsNullOrEmpty(socketId) ? null : Accents?.Find(accent => accent.ID == socketId && accent.Prefab != null).Prefab;
}
