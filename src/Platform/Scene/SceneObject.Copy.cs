namespace Stage;

/// <summary>Copies of what already stands on the stage. Whatever is needed often is a template instead.</summary>
public sealed partial class SceneObject
{
    /// <summary>
    /// A copy of it and all below it as they are now, called "Name(Clone)", at the same local place. Its components begin anew with the public
    /// values of the old ones; what led to a part of the old tree leads to the same part of the new one.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        var copies = new Dictionary<SceneNode, SceneNode>();
        return Templates.Build(Name + "(Clone)", root =>
        {
            CopyTo(root, copies);
            foreach (var (from, to) in copies)
                if (from is Component component) PublicValues.Copy(component, (Component)to, copies);
        }, parent);
    }

    private void CopyTo(SceneObject copy, Dictionary<SceneNode, SceneNode> copies)
    {
        copies[this] = copy;
        (copy.Layer, copy._active) = (Layer, _active);
        (copy._localPosition, copy._localRotation, copy._localScale) = (_localPosition, _localRotation, _localScale);
        foreach (var component in _components)
            if (!component.IsGone) copies[component] = copy.Add(component.GetType());
        foreach (var child in _children) child.CopyTo(copy.AddChild(child.Name), copies);
    }
}
