using System.Collections;
using System.Reflection;

namespace Stage;

/// <summary>Takes over what can be set on a component from another one: its public fields and properties, and what its public lists hold.</summary>
internal static class PublicValues
{
    private const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;

    private static Dictionary<Type, (FieldInfo[] Fields, PropertyInfo[] Settable, PropertyInfo[] Lists)> _known = [];

    /// <summary>Where a value is an object or component that was copied, too, its copy is put in.</summary>
    public static void Copy(Component from, Component to, Dictionary<SceneNode, SceneNode>? copies = null)
    {
        var (fields, settable, lists) = Of(to.GetType());
        foreach (var field in fields) field.SetValue(to, Translate(field.GetValue(from), copies));
        foreach (var property in settable) property.SetValue(to, Translate(property.GetValue(from), copies));
        foreach (var property in lists)
        {
            if (property.GetValue(from) is not IList { IsReadOnly: false, IsFixedSize: false } theirs || property.GetValue(to) is not IList ours) continue;
            ours.Clear();
            foreach (var value in theirs) ours.Add(Translate(value, copies));
        }
    }

    private static object? Translate(object? value, Dictionary<SceneNode, SceneNode>? copies)
    {
        if (copies == null) return value;
        if (value is SceneNode node) return copies.GetValueOrDefault(node, node);
        if (value is not IList list || value is not Array && value.GetType().GetConstructor([]) is null) return value;
        if (!HoldsNodes(list)) return value;
        var copy = value is Array array ? (IList)array.Clone() : (IList)Activator.CreateInstance(value.GetType())!;
        for (var i = 0; i < list.Count; i++)
        {
            if (copy.IsFixedSize) copy[i] = Translate(list[i], copies);
            else copy.Add(Translate(list[i], copies));
        }

        return copy;
    }

    private static bool HoldsNodes(IList list)
    {
        foreach (var value in list)
            if (value is SceneNode) return true;
        return false;
    }

    private static (FieldInfo[], PropertyInfo[], PropertyInfo[]) Of(Type type)
    {
        if (_known.TryGetValue(type, out var known)) return known;
        var fields = type.GetFields(Public).Where(f => !f.IsInitOnly).ToArray();
        var properties = type.GetProperties(Public).Where(p => p.GetIndexParameters().Length == 0 && p.GetMethod is { IsPublic: true }).ToArray();
        var lists = properties.Where(p => p.SetMethod is null && p.DeclaringType != typeof(Component) && typeof(IList).IsAssignableFrom(p.PropertyType))
            .ToArray();
        return _known[type] = (fields, [.. properties.Where(p => p.SetMethod is { IsPublic: true })], lists);
    }
}
