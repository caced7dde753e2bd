using Orvane.Core.OstelUtil;
using Orvane.Core.Tasks;
using Orvane.Core.Util;

namespace Orvane.Qkit;

/// <summary>The game's thread and its beat, and what is kept on this machine.</summary>
public sealed class QkitDependencyCoreUtil : Qkit.Dependency
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<ThreadDispatcherBase>(static _ => new OstelThreadDispatcher());
        builder.SetFactory<PreferencesBase>(static _ => new OstelPreferences());
        builder.SetFactory(static made => made.Get<ThreadDispatcherBase>()!.GenerateHeartBeat());
    }
}
