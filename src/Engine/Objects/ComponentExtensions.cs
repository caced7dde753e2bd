using System.Reflection;

public static class ComponentExtensions
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>One like another, with all that this one holds. It wakes as such.</summary>
    public static T AddComponent<T>(this SceneObject thing, T toAdd) where T : Component, new() => thing.Add<T>(copy => copy.GetCopyOf(toAdd));

    /// <summary>Takes over what the other one's own type holds, not what lies below it: place, owner and switch stay. Null for one of another type.</summary>
    public static T? GetCopyOf<T>(this Component component, T other) where T : Component
    {
        if (component.GetType() != other.GetType()) return null;
        foreach (var field in component.GetType().GetFields(Own)) field.SetValue(component, field.GetValue(other));
        return (T)component;
    }
}
