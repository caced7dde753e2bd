using System.Reflection;

/// <summary>The assemblies that make up the game, without those on which it stands and without these tests.</summary>
internal static class GameFloors
{
    public static Assembly[] All { get; } = [typeof(JXUIManager).Assembly, typeof(CoreRack.Rack).Assembly, typeof(JXBootstrap).Assembly];

    public static IEnumerable<Type> Types => All.SelectMany(static floor => floor.GetTypes());
}
