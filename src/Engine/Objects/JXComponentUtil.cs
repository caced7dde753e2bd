public static class JXComponentUtil
{
    /// <summary>Switches all components on the object itself.</summary>
    public static void SetAllComponentsEmabled(SceneObject thing, bool isEnabled)
    {
        foreach (var component in thing.All<Component>().ToArray()) component.IsEnabled = isEnabled;
    }

    public static void EnableAllComponents(SceneObject thing) => SetAllComponentsEmabled(thing, true);

    public static void DisableAllComponents(SceneObject thing) => SetAllComponentsEmabled(thing, false);
}
