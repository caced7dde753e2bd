/*
 * Wraps a service made elsewhere; if that is null, Service stays null.
 */
namespace Orvane.Qkit.Services.Vario;

/// <inheritdoc cref="Guilds.GuildsContainerPackage"/>
public sealed class VarioContainerPackage(VarioServiceBase? service) : VarioPackageBase
{
    public override VarioServiceBase? Service { get; } = Preconditions.NotNull(service, "service") ? service : null;
}
