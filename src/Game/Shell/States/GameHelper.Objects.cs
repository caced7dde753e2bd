using System.Text;
using Orvane.Core.OstelUtil;

/// <summary>Trees of objects: finding, adding, tinting, naming.</summary>
public static partial class GameHelper
{
    private const int NoLayer = -1;

    /// <summary>By name or path, below the object or below any of its children.</summary>
    public static SceneObject? FindInChildren(SceneObject? thing, string name) => UIHelper.FindInChildren(thing, name);

    /// <summary>The names from the root down to the object, each behind a slash.</summary>
    public static StringBuilder TraceSource(SceneObject thing, StringBuilder? text = null) => (text ?? new()).Append('/').Append(thing.Path);

    /// <summary>Objects on the excluded layer stay there; what is below them doesn't.</summary>
    public static void SetLayer(SceneObject thing, int layer, int excludedLayer = NoLayer) => SceneObjectUtil.RecurseSceneObjects(thing, part =>
    {
        if (excludedLayer == NoLayer || part.Layer != excludedLayer) part.Layer = layer;
    });

    public static void Reset(SceneObject thing) => Xform.Reset(thing);

    /// <summary>The object's name and those of so many above it: "Button->Frame->Dialog".</summary>
    public static string GameObjectHierarchy(SceneObject? thing, int depth)
    {
        if (!thing.Exists()) return "";
        return depth > 0 && thing.Parent.Exists() ? thing.Name + "->" + GameObjectHierarchy(thing.Parent, depth - 1) : thing.Name;
    }

    public static T? LoadData<T>(string folder, string dataId) where T : class => dataId == "" ? null : JXAssetManager.Load<T>($"{folder}/{dataId}");
}
