namespace Orvane.Qkit.Services.Storage;

/// <inheritdoc cref="Guilds.GuildsContainerPackage"/>
public sealed class StorageContainerPackage(StorageServiceBase? service) : StoragePackageBase
{
    public override StorageServiceBase? Service { get; } = Preconditions.NotNull(service, "service") ? service : null;
}
