using System.Reflection;
using System.Runtime.CompilerServices;

namespace Desktop;

/// <summary>
/// Has the game's code compiled by another thread while the window comes: otherwise each method is compiled when it is first called, and that
/// is thousands of them in the moment in which the player's first level begins. Nothing of the game runs here.
/// </summary>
internal static class CompiledAhead
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static void Begin() => new Thread(Compile) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Compiler" }.Start();

    private static void Compile()
    {
        foreach (var assembly in (Assembly[])[
            typeof(JXBootstrap).Assembly, typeof(CoreRack.Rack).Assembly, typeof(JXUIManager).Assembly, typeof(Stage.World).Assembly])
            foreach (var type in assembly.GetTypes())
                if (!type.ContainsGenericParameters) Compile(type);
    }

    private static void Compile(Type type)
    {
        foreach (var member in type.GetMembers(Own))
        {
            if (member is not MethodBase { IsAbstract: false, ContainsGenericParameters: false } method) continue;
            var isWritten = (method.MethodImplementationFlags & MethodImplAttributes.CodeTypeMask) == MethodImplAttributes.IL
                && (method.Attributes & MethodAttributes.PinvokeImpl) == 0;
            if (!isWritten || method is ConstructorInfo { IsStatic: true }) continue;
            try
            {
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
            catch (Exception)
            {
                // It is compiled when it is called, and whoever calls it hears what is wrong with it.
            }
        }
    }
}
