using Orvane.Core.Platform;

namespace Orvane.Qkit;

/// <summary>This machine: the same for whoever asks a container and for whoever doesn't.</summary>
public sealed class QkitDependencyCorePlatform : Qkit.Dependency
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory(static _ => DeviceInfo.Instance);
        builder.AddDecorator<DeviceInfoBase>(static (_, machine) =>
        {
            DeviceInfo.InitializeWithCustomImplementation(machine!);
            return machine;
        });
    }
}
