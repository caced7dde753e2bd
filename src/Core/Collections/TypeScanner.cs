using System.Reflection;

namespace Orvane.Core.OstelUtil;

/// <summary>Finds types by what they are, so that nobody keeps lists of them.</summary>
public static class TypeScanner
{
    /// <summary>All that can stand for the base type, abstract ones included, but not itself.</summary>
    public static IEnumerable<Type> FindInheritedTypes(IEnumerable<Assembly> modules, Type baseType) =>
        modules.SelectMany(static module => module.GetTypes()).Where(type => type != baseType && type.IsAssignableTo(baseType));

    /// <summary>The first with that short name.</summary>
    public static Type? FindTypeByName(IEnumerable<Assembly> modules, string name) =>
        modules.SelectMany(static module => module.GetTypes()).FirstOrDefault(type => type.Name == name);
}
