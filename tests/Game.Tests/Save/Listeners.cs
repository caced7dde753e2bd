using System.Reflection;
using Stage;

namespace Tests;

/// <summary>Who hears what in the whole game: all static events, and those of whatever a static field leads to.</summary>
internal static class Listeners
{
    private const int Depth = 4;
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static Dictionary<string, int> Count()
    {
        var (found, seen) = (new Dictionary<string, int>(), new HashSet<object>(ReferenceEqualityComparer.Instance));
        foreach (var type in AppDomain.CurrentDomain.GetAssemblies().Where(IsOurs).SelectMany(static part => part.GetTypes()))
            if (!type.ContainsGenericParameters && !type.Name.Contains('<')) Visit(type.Name, type, null, 0);
        return found;

        void Visit(string name, Type type, object? owner, int depth)
        {
            foreach (var field in type.GetFields(Own | (owner == null ? BindingFlags.Static : BindingFlags.Instance)))
            {
                if (field.IsLiteral || field.FieldType.IsValueType || field.GetValue(owner) is not { } value) continue;
                if (value is Delegate heard)
                {
                    foreach (var listener in heard.GetInvocationList())
                    {
                        var key = $"{name}.{field.Name} <- {listener.Method.DeclaringType}.{listener.Method.Name}";
                        found[key] = found.GetValueOrDefault(key) + 1;
                    }
                }
                else if (depth < Depth && value is not (Component or SceneObject) && IsOurs(value.GetType().Assembly) && seen.Add(value))
                {
                    for (var part = value.GetType(); part != null && IsOurs(part.Assembly); part = part.BaseType)
                        Visit($"{name}.{field.Name}", part, value, depth + 1);
                }
            }
        }
    }

    private static bool IsOurs(Assembly part) => part.GetName().Name!.StartsWith("MarzelMatch.", StringComparison.Ordinal);
}
