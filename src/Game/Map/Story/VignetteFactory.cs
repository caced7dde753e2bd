using System.Collections;
using System.IO.Compression;
using System.Text;

namespace CoreRack;

/// <summary>
/// Builds a scene from its description: an authored list of templates, characters, cameras and groups, each with its place. Such scenes end the story of a
/// region, and stand beside a board. <c>content/data/stories/README.md</c> says how one is written.
/// </summary>
public static partial class VignetteFactory
{
    private const string SceneLayer = "Game3D";
    private const int MostMilliseconds = 5;

    /// <summary>Above the event camera of a scene lies nothing else of it.</summary>
    private const float UiAbove = .05f;

    private static readonly string[] _folders = ["", "CookedVignetteTemplates/", "Templates/", "VignetteTemplates/"];

    private static SceneObject? _vignetteParent;

    /// <summary>A story, in steps that leave time for the picture. Its camera keeps it in the window, whatever shape that has.</summary>
    public static IEnumerator CreateMapVignette(SceneObject parent, ProtoVignetteScene? scene)
    {
        if (scene?.content is not { } content) yield break;
        for (var steps = CreateVignette(parent, content); steps.MoveNext();) yield return steps.Current;
        var cameras = parent.AllBelow<Camera>(true).ToArray();
        var uiCamera = cameras.Length == 1 ? null : cameras.LastOrDefault(static camera => camera.Object.Get<UiCamera>().Exists());
        if (cameras.LastOrDefault(camera => cameras.Length == 1 || !camera.Object.Get<UiCamera>().Exists()) is not { } main) yield break;
        if (!uiCamera.Exists()) main.Object.GetOrAdd<CameraShaker>();
        main.Object.Add<MapRegion>(region => (region.MainCamera, region.uiCamera) = (main, uiCamera));
    }

    /// <summary>Characters beside the board, at once.</summary>
    public static void CreateAvatarVignette(SceneObject parent, byte[] content)
    {
        for (var steps = CreateVignette(parent, content); steps.MoveNext();) { }
        SetLayerAndMask(parent, Layers.Index(SceneLayer));
    }

    /// <summary>Unpacks the description, reads it and builds what it says. What isn't a list builds nothing.</summary>
    public static IEnumerator CreateVignette(SceneObject parent, byte[] content)
    {
        var unpacked = new JXZipCoroutine(content, CompressionMode.Decompress, MostMilliseconds);
        for (var steps = unpacked.Convert(); steps.MoveNext();) yield return steps.Current;
        if (unpacked.Output == null) StageLog.Warning($"A scene for {parent.Path} can't be unpacked: {unpacked.Exception?.Message}");
        else if (parent.Exists() && Json.Deserialize(Encoding.UTF8.GetString(unpacked.Output)) is JsonList things)
        {
            _vignetteParent = parent;
            Templates.Build("Vignette", vignette => LoadChildObjects(vignette, things), parent);
        }
    }

    /// <summary>One more thing for the scene that was built last.</summary>
    public static SceneObject? SpawnTemplate(string name, string templateId, Vector3 place, float scale)
    {
        if (name == "" || _vignetteParent.OrNull() is not { } parent || LoadTemplate(templateId) is not { } template) return null;
        var spawned = template.Copy(parent);
        (spawned.Name, spawned.LocalPosition, spawned.LocalRotation, spawned.LocalScale) = (name, place, Quaternion.Identity, new(scale));
        if (spawned.Get<ParticleSystem>() is { } particles) _avatarParticles.Add(particles);
        SetLayerAndMask(parent, parent.Children[0].Layer); // where the others are seen
        return spawned;
    }

    /// <summary>Everything below the parent is on that layer, and its cameras see nothing else.</summary>
    public static void SetLayerAndMask(SceneObject parent, int layer)
    {
        foreach (var child in parent.Children)
        {
            if (child.Get<Camera>() is { } camera) camera.LayerMask = 1 << layer;
            else child.Layer = layer;
            SetLayerAndMask(child, layer);
        }
    }

    public static void SetCameraDepth(SceneObject parent, float depth)
    {
        foreach (var camera in parent.AllBelow<Camera>(true)) camera.Depth = depth + (camera.Object.Get<UiCamera>().Exists() ? UiAbove : 0);
    }

    private static Template? LoadTemplate(string templateId)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoTemplate>(templateId)?.templatePath is { } path)
            foreach (var folder in _folders)
                if (JXAssetManager.LoadPrefab(folder + path) is { } template) return template;
        StageLog.WarnOnce($"A scene asks for {templateId}, and no Template record leads to something that can be built");
        return null;
    }
}
