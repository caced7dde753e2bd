namespace Orvane.Qkit.Services.Common;

/// <summary>Hands out a client that belongs to somebody else. Whoever puts another one in its place does so for all services.</summary>
public sealed class ServicesCommonContainerPackage : ServicesCommonPackageBase
{
    public ServicesCommonContainerPackage(ServiceClientBase? client)
    {
        if (!Preconditions.NotNull(client, "client")) return;
        Client = client;
        Settings = client!.Settings;
    }

    public override ServicesSettings? Settings { get; }
    public override ServiceClientBase? Client { get; }
}
