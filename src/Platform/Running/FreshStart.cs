using System.Reflection;
using System.Runtime.CompilerServices;
using Orvane.Core.OstelUtil;

namespace Stage;

/// <summary>
/// Puts every static of the game back to what it was before anything ran, so that a second game can start in the same
/// process with nothing left of the first. No class registers anything. For that an initializer uses no other class's
/// statics, and a static that changes is not readonly.
/// </summary>
public static unsafe class FreshStart
{
    private const BindingFlags AllStatics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Lazy<Type[]> Types = new(() =>
        [.. OstelAssemblies.GetScriptAssemblies().SelectMany(a => a.GetTypes())
            .Where(t => !t.ContainsGenericParameters && t != typeof(FreshStart) && !IsCompilers(t))]);

    private static readonly Lazy<(FieldInfo Field, object? Zero)[]> Fields = new(() =>
        [.. Types.Value.SelectMany(t => t.GetFields(AllStatics)).Where(f => f is { IsLiteral: false, IsInitOnly: false })
            .Select(f => (f, ZeroOf(f.FieldType)))]);

    private static readonly Lazy<nint[]> Initializers = new(() =>
        [.. Types.Value.Select(t => t.TypeInitializer).OfType<ConstructorInfo>().Select(c => c.MethodHandle.GetFunctionPointer())]);

    /// <summary>Ends whatever stands on the stage, then forgets it.</summary>
    public static void Run()
    {
        World.Close();
        foreach (var (field, zero) in Fields.Value) field.SetValue(null, zero);
        // Reflection would run an initializer only once in a process; the method itself can be called again.
        foreach (var initializer in Initializers.Value) ((delegate*<void>)initializer)();
        MainThread.Claim();
    }

    /// <summary>Nothing, for what can hold nothing: the runtime would make a value of a type with a question mark.</summary>
    private static object? ZeroOf(Type type) =>
        type.IsValueType && Nullable.GetUnderlyingType(type) == null ? RuntimeHelpers.GetUninitializedObject(type) : null;

    private static bool IsCompilers(Type type)
    {
        for (var t = type; t != null; t = t.DeclaringType)
            if (t.IsDefined(typeof(CompilerGeneratedAttribute), false)) return true;
        return false;
    }
}
