using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;
using Stage;

namespace Orvane.Qkit;

/// <summary>
/// What is counted; what couldn't be told waits in the player's folder. While nothing can be written there, what earlier runs have left waits for a better day.
/// </summary>
public sealed class QkitDependencyServicesTrack : Qkit.Dependency<(QkitDependencyCoreNet, QkitDependencyCoreUtil, QkitDependencyServicesCommon)>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory(static made => new TrackPackage(
            made.Get<ServicesCommonPackageBase>(), made.Get<IHeartBeat>(), made.Get<NetPackageBase>(), made.Get<ThreadDispatcherBase>(),
            made.Get<PreferencesBase>(), UserFolder.Writable));
        builder.SetFactory(static made => made.Get<TrackPackage>()!.Service!);
    }
}
