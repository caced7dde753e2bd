namespace CoreRack;

/// <summary>
/// Builds a small scene from its description: a list of things, each a template, somebody with a name, or a group of others, with its place. Who has
/// a name takes part in what happens on the board.
/// </summary>
public static class VignetteFactory
{
    private const string SceneLayer = "Game3D";

    private enum VignetteObjectType
    {
        Unknown = 0,
        Template = 1,
        Camera = 2,
        CombineChildren = 3,
        Avatar = 4,
        Simple = 5,
        UIRoot = 6,
        UICamera = 7,
    }

    private static SceneObject? _vignetteParent;

    /// <summary>Characters beside the board, from compressed JSON.</summary>
    public static void CreateAvatarVignette(byte[] content, SceneObject parent)
    {
        if (DevLoadingManager.Decompress(content) is not { } text || Json.Deserialize(text) is not JsonList things) return;
        _vignetteParent = parent;
        Templates.Build("Vignette", vignette => LoadChildObjects(vignette, things), parent);
        SetLayer(parent, Layers.Index(SceneLayer));
    }

    /// <summary>One more thing for the scene that was built last.</summary>
    public static SceneObject? SpawnTemplate(string name, string templateId, Vector3 place, float scale)
    {
        if (name == "" || _vignetteParent.OrNull() is not { } parent || LoadTemplate(templateId) is not { } template) return null;
        var spawned = template.Copy(parent);
        (spawned.Name, spawned.LocalPosition, spawned.LocalScale) = (name, place, new(scale));
        SetLayer(parent, Layers.Index(SceneLayer));
        return spawned;
    }

    private static Template? LoadTemplate(string templateId)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoTemplate>(templateId)?.templatePath is { } path && JXAssetManager.LoadPrefab(path) is { } template) return template;
        StageLog.WarnOnce($"A scene asks for {templateId}, and no Template record leads to something that can be built");
        return null;
    }

    private static void LoadChildObjects(SceneObject parent, JsonList things)
    {
        foreach (var thing in things.OfType<JsonMap>())
        {
            switch ((VignetteObjectType)OrvaneUtil.GetOrDefault(thing, "t", 0))
            {
                case VignetteObjectType.Template when OrvaneUtil.GetDictionary(thing, "template") is { } block:
                    Stand(parent, block, thing, OrvaneUtil.GetOrDefault(thing, "id", ""));
                    break;
                case VignetteObjectType.Avatar when OrvaneUtil.GetDictionary(thing, "avatar") is { } block:
                    Stand(parent, block, thing, OrvaneUtil.GetOrDefault(block, "id", ""));
                    break;
                case VignetteObjectType.Simple or VignetteObjectType.CombineChildren or VignetteObjectType.UIRoot:
                    var group = parent.AddChild("Group");
                    LoadTransform(group, thing);
                    if (thing.GetValueOrDefault("c") is JsonList inside) LoadChildObjects(group, inside);
                    break;
            }
        }
    }

    private static void Stand(SceneObject parent, JsonMap block, JsonMap thing, string name)
    {
        if (LoadTemplate(OrvaneUtil.GetOrDefault(block, "pid", "")) is not { } template) return;
        var made = template.Copy(parent);
        LoadTransform(made, thing);
        if (OrvaneUtil.GetDictionary(block, "randTransition") is { } chance) AddMecanimRandomTransition(made, chance);
        if (name == "") return;
        made.GetOrAdd<Game3DAvatar>().ID = name;
        made.GetOrAdd<Game3DAnimationController>();
    }

    /// <summary>What it does is left to chance at the end of some states.</summary>
    private static void AddMecanimRandomTransition(SceneObject made, JsonMap block)
    {
        var transition = made.GetOrAdd<MecanimRandomTransition>();
        foreach (var (state, draw) in OrvaneUtil.GetDictionary(block, "eventStates") ?? []) transition.AddEventState(state, draw as JsonList ?? []);
        transition.affectAll = OrvaneUtil.GetOrDefault(block, "affectAll", false);
    }

    /// <summary>A place that says nothing about the size has none.</summary>
    private static void LoadTransform(SceneObject thing, JsonMap record)
    {
        if (OrvaneUtil.GetDictionary(record, "transform") is not { } place) return;
        if (OrvaneUtil.GetOrDefault(place, "n", "") is { Length: > 0 } name) thing.Name = name;
        thing.LocalPosition = Read("p");
        var turn = Read("r") * (MathF.PI / 180);
        thing.LocalRotation = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        thing.LocalScale = Read("s");

        Vector3 Read(string what) => new(OrvaneUtil.GetOrDefault(place, what + "x", 0f), OrvaneUtil.GetOrDefault(place, what + "y", 0f), OrvaneUtil.GetOrDefault(place, what + "z", 0f));
    }

    private static void SetLayer(SceneObject thing, int layer)
    {
        foreach (var child in thing.Children)
        {
            child.Layer = layer;
            SetLayer(child, layer);
        }
    }
}
