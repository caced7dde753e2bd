/*
 * Builds the four auth services on the client and settings of the common package and hands them
 * out through properties that share one disposed flag.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <summary>The services that say who plays. There are none once it is disposed.</summary>
public sealed class AuthPackage : AuthPackageBase
{
    private readonly AuthService? _auth;
    private readonly PlayerIdService? _playerId;
    private readonly IdentitiesService? _identities;
    private readonly QidsService? _qids;
    private bool _disposed;

    public AuthPackage(ServicesCommonPackageBase? common)
    {
        // A null common package ends the constructor here, so the properties return null from the
        // start.
        if (!Preconditions.NotNull(common, "common")) return;
        _auth = new AuthService(common!.Client!, common.Settings!);
        _playerId = new PlayerIdService(common.Client!, common.Settings!);
        _identities = new IdentitiesService(common.Client!, common.Settings!);
        _qids = new QidsService(common.Client!);
    }

    public override AuthServiceBase? Auth => Live(_auth);
    public override PlayerIdServiceBase? PlayerId => Live(_playerId);
    public override IdentitiesServiceBase? Identities => Live(_identities);
    public override QidsServiceBase? Qids => Live(_qids);

    /// <summary>
    /// Only the flag changes. The services are not disposed, and a reference fetched earlier is not
    /// revoked.
    /// </summary>
    protected override void Dispose(bool disposing) => _disposed = true;

    /// <summary>
    /// Preconditions.False passes while the flag is down; afterwards callers get null.
    /// </summary>
    private T? Live<T>(T? service) where T : class => Preconditions.False(_disposed, "disposed") ? service : null;
}
