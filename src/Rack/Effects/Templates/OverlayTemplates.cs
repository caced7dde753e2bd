namespace CoreRack;

/// <summary>The skins that lie over cells.</summary>
[TemplateBook]
internal static class OverlayTemplates
{
    private const string Folder = "RackArt/Effects/";

    public static void Register()
    {
        Add<RackMeshBouldersEffect>("RackMeshBoulders", "Ground_Rock", Color.Hex("5F5678D0"));
        Add<RackMeshMiningEffect>("RackMeshMining", "Ground_Earth", Color.Hex("5A3320D0"));
        Add<RackMeshSpreadEffect>("RackMeshSpread", "Ground_Jam", Color.Hex("B8466AC0"));
        Add<RackMeshHighlight>("RackMeshHighlight", null, Color.Hex("FFF3C490"));
        Add<RackMeshScrimEffect>("RackMeshScrim", null, Color.Hex("2E2440A8"));
    }

    private static void Add<T>(string name, string? picture, Color ink) where T : RackMeshEffect, new() => Templates.Add(Folder + name, root =>
    {
        root.Add<MeshRenderer>(mesh =>
            (mesh.Material, mesh.IsEnabled) = (OverlayShading.Create(picture == null ? null : PictureAtlas.Find(picture), ink), false));
        root.Add<T>();
    });
}
