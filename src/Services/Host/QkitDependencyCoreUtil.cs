using Orvane.Core.OstelUtil;
using Orvane.Core.Tasks;
using Orvane.Core.Util;

namespace Orvane.Qkit;

/// <summary>The game's thread and its beat, whether anybody looks at it, and what is kept on this machine.</summary>
public sealed class QkitDependencyCoreUtil : Qkit.Dependency
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<ThreadDispatcherBase>(static _ => new OstelThreadDispatcher());
        builder.SetFactory<PreferencesBase>(static _ => new OstelPreferences());
        builder.SetFactory(static made =>
        {
            var (program, lifecycle) = (QKITComponent.Singleton, new ApplicationLifecycle());
            program.OnAppPaused += lifecycle.Pause;
            made.OnDispose<ApplicationLifecycle>(() => program.OnAppPaused -= lifecycle.Pause);
            return lifecycle;
        });
        builder.SetFactory<IApplicationLifecycleProducer>(static made => made.Get<ApplicationLifecycle>()!);
        builder.SetFactory<IApplicationLifecycleConsumer>(static made => made.Get<ApplicationLifecycle>()!);
        builder.SetFactory(static made => made.Get<ThreadDispatcherBase>()!.GenerateHeartBeat());
    }
}
