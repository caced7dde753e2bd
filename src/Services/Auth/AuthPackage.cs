using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <summary>The services that say who plays. There are none once it is disposed.</summary>
public sealed class AuthPackage : AuthPackageBase
{
    private readonly AuthService? auth;
    private readonly PlayerIdService? playerId;
    private readonly IdentitiesService? identities;
    private readonly QidsService? qids;
    private bool disposed;

    public AuthPackage(ServicesCommonPackageBase? common)
    {
        if (!Preconditions.NotNull(common, "common")) return;
        auth = new AuthService(common!.Client!, common.Settings!);
        playerId = new PlayerIdService(common.Client!, common.Settings!);
        identities = new IdentitiesService(common.Client!, common.Settings!);
        qids = new QidsService(common.Client!);
    }

    public override AuthServiceBase? Auth => Live(auth);
    public override PlayerIdServiceBase? PlayerId => Live(playerId);
    public override IdentitiesServiceBase? Identities => Live(identities);
    public override QidsServiceBase? Qids => Live(qids);

    protected override void Dispose(bool disposing) => disposed = true;

    private T? Live<T>(T? service) where T : class => Preconditions.False(disposed, "disposed") ? service : null;
}
