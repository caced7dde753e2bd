using System.Reflection;
using Orvane.Core.OstelUtil;

/// <summary>All kinds of levels that the program knows.</summary>
public static class LevelKinds
{
    private static LevelKind[]? _kinds;

    /// <summary>In the order of their levels' numbers.</summary>
    public static IReadOnlyList<LevelKind> All => _kinds ??=
    [
        LevelKind.Journey,
        .. from assembly in OstelAssemblies.GetScriptAssemblies()
        from type in assembly.GetTypes()
        where type is { IsAbstract: true, IsSealed: true } && type.IsDefined(typeof(LevelKindBookAttribute), false)
        let kind = (LevelKind)type.GetProperty("Kind", BindingFlags.Public | BindingFlags.Static)!.GetValue(null)!
        orderby kind.First
        select kind,
    ];

    public static LevelKind Of(int levelNumber)
    {
        foreach (var kind in All)
            if (levelNumber >= kind.First && levelNumber <= kind.Last) return kind;
        return LevelKind.Journey;
    }
}
