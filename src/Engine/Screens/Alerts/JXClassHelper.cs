using Orvane.Core.OstelUtil;

public static class JXClassHelper
{
    private static Dictionary<string, Type> typeCache = [];

    /// <summary>Is it of the type with that full name, or of one derived from it?</summary>
    public static bool IsOfTypeRepresentedByString(object thing, string typeName)
    {
        if (!typeCache.TryGetValue(typeName, out var type))
        {
            type = OstelAssemblies.GetScriptAssemblies().Select(assembly => assembly.GetType(typeName)).FirstOrDefault(found => found != null);
            if (type == null) return false;
            typeCache.Add(typeName, type);
        }

        return type.IsInstanceOfType(thing);
    }
}
