using System.Text;

/// <summary>Trees of objects: finding, adding, tinting, naming.</summary>
public static partial class GameHelper
{
    private const int NoLayer = -1;

    /// <summary>By name or path, below the object or below any of its children.</summary>
    public static SceneObject? FindInChildren(SceneObject? thing, string name) => UIHelper.FindInChildren(thing, name);

    public static void RemoveAllChildren(SceneObject thing) => UIHelper.RemoveAllChildren(thing);

    public static SceneObject AddChild(SceneObject? parent) => Adopt(parent, new SceneObject());

    public static SceneObject? AddChild(SceneObject? parent, Template? template) => template == null ? null : Adopt(parent, template.Copy());

    public static T? AddChild<T>(SceneObject? parent, Template? template) where T : class => AddChild(parent, template)?.Get<T>();

    /// <summary>Nothing of it moves, is drawn or throws sparks any more.</summary>
    public static void DisableGraphics(SceneObject thing)
    {
        foreach (var animator in thing.AllBelow<Animator>(true)) animator.IsEnabled = false;
        foreach (var picture in thing.AllBelow<SpriteRenderer>(true)) picture.IsEnabled = false;
        foreach (var particles in thing.AllBelow<ParticleSystem>(true)) particles.EnableEmission(false);
    }

    /// <summary>Shows the animation's first moment, and leaves it there.</summary>
    public static void ResetAnimation(ClipPlayer? animation)
    {
        if (!animation.Exists()) return;
        animation.Rewind();
        animation.Sample();
        animation.Stop();
    }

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

    /// <summary>The names from the root down to the object, each behind a slash.</summary>
    public static StringBuilder TraceSource(SceneObject thing, StringBuilder? text = null) => (text ?? new()).Append('/').Append(thing.Path);

    /// <summary>Objects on the excluded layer stay there; what is below them doesn't.</summary>
    public static void SetLayer(SceneObject thing, int layer, int excludedLayer = NoLayer)
    {
        if (excludedLayer == NoLayer || thing.Layer != excludedLayer) thing.Layer = layer;
        foreach (var child in thing.Children) SetLayer(child, layer, excludedLayer);
    }

    public static void Reset(SceneObject thing) => Xform.Reset(thing);

    /// <summary>The object's name and those of so many above it: "Button->Frame->Dialog".</summary>
    public static string GameObjectHierarchy(SceneObject? thing, int depth)
    {
        if (!thing.Exists()) return "";
        return depth > 0 && thing.Parent.Exists() ? thing.Name + "->" + GameObjectHierarchy(thing.Parent, depth - 1) : thing.Name;
    }

    public static T? LoadData<T>(string folder, string dataId) where T : class => dataId == "" ? null : JXAssetManager.Load<T>($"{folder}/{dataId}");

    /// <summary>Who carries such a component: the parent, the object, or the first below it; the object itself when nobody does.</summary>
    public static SceneObject FindComponent<T>(SceneObject thing) where T : Component
    {
        if (thing.Parent.OrNull()?.Get<T>() != null) return thing.Parent!;
        return thing.GetBelow<T>(true) is { } found ? found.Object : thing;
    }

    private static SceneObject Adopt(SceneObject? parent, SceneObject child)
    {
        if (!parent.Exists()) return child;
        child.SetParent(parent);
        Xform.Reset(child);
        child.Layer = parent.Layer;
        return child;
    }
}
