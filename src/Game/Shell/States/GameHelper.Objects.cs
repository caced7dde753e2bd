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

    /// <summary>Shows the animation's first moment, and leaves it there.</summary>
    public static void ResetAnimation(ClipPlayer? animation)
    {
        if (!animation.Exists()) return;
        animation.Rewind();
        animation.Sample();
        animation.Stop();
    }

    /// <summary>All sparks and trails of an effect take that colour.</summary>
    public static void SetEffectColor(SceneObject? thing, Color color)
    {
        if (!thing.Exists()) return;
        foreach (var particles in thing.AllBelow<ParticleSystem>()) particles.StartColor = color;
        foreach (var trail in thing.AllBelow<TrailRenderer>())
        {
            trail.Clear();
            (trail.StartColor, trail.EndColor) = (color, color);
        }
    }

    /// <summary>Who carries such a component: the parent, the object, or the first below it; the object itself when nobody does.</summary>
    public static SceneObject FindComponent<T>(SceneObject thing) where T : Component
    {
        if (thing.Parent.OrNull() is { } parent && parent.Get<T>().Exists()) return parent;
        return thing.GetBelow<T>(true) is { } found ? found.Object : thing;
    }

    /// <summary>The object's name and those of so many above it: "Button->Frame->Dialog".</summary>
    public static string GameObjectHierarchy(SceneObject? thing, int depth)
    {
        if (!thing.Exists()) return "";
        return depth > 0 && thing.Parent.Exists() ? thing.Name + "->" + GameObjectHierarchy(thing.Parent, depth - 1) : thing.Name;
    }

    public static T? LoadData<T>(string folder, string dataId) where T : class => dataId == "" ? null : JXAssetManager.Load<T>($"{folder}/{dataId}");
}
