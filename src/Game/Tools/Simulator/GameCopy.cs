using System.Reflection;
using System.Runtime.Loader;

/// <summary>
/// A second copy of the game in this process, which shares nothing with the one that is seen: our own assemblies are loaded anew, with their statics.
/// </summary>
public sealed class GameCopy : AssemblyLoadContext
{
    private GameCopy()
        : base("Simulated games", isCollectible: true)
    {
    }

    /// <summary>
    /// Runs a static method there, on a thread of its own. Only what every program has may come and go through its arguments: the copy's own types are
    /// others than ours. What comes when it has ended comes on the main thread.
    /// </summary>
    public static void Run(Type type, string method, object[] arguments, Action ended) => new Thread(() =>
    {
        var copy = new GameCopy();
        try
        {
            copy.LoadFromAssemblyName(type.Assembly.GetName())
                .GetType(type.FullName!)!
                .GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!
                .Invoke(null, arguments);
        }
        catch (TargetInvocationException error)
        {
            MainThread.Post(() => StageLog.Warning($"The games ended early: {error.InnerException?.Message}"));
        }

        MainThread.Post(ended);
        copy.Unload();
    })
    { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();

    protected override Assembly? Load(AssemblyName assemblyName) =>
        assemblyName.Name!.StartsWith("MarzelMatch.", StringComparison.Ordinal)
            ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, assemblyName.Name + ".dll"))
            : null;
}
