using Stage;

namespace Orvane.Core.OstelUtil;

/// <summary>Walks through a tree of objects: each before its children, switched-off ones, too.</summary>
public static class SceneObjectUtil
{
    public static void RecurseSceneObjects(SceneObject thing, Action<SceneObject> action)
    {
        action(thing);
        for (var i = 0; i < thing.Children.Count; i++) RecurseSceneObjects(thing.Children[i], action);
    }

    /// <summary>Adds to a list that is there already.</summary>
    public static void GetComponentsInChildren<T>(SceneObject thing, List<T> list) where T : class =>
        RecurseSceneObjects(thing, part => list.AddRange(part.All<T>()));
}
