public static class GameObjectUtil
{
    /// <summary>A copy of the template, by its component of that type; null when it has none.</summary>
    public static T? CreatePrefabScript<T>(string path, SceneObject? parent = null) where T : class => Templates.Copy(path, parent).Get<T>();
}
