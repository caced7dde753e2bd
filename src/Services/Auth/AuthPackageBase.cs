/*
 * Declares the auth services as nullable, so callers must check each for null before using it.
 */
using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Auth;

public abstract class AuthPackageBase : Disposable
{
    public abstract AuthServiceBase? Auth { get; }
    public abstract PlayerIdServiceBase? PlayerId { get; }
    public abstract IdentitiesServiceBase? Identities { get; }
    public abstract QidsServiceBase? Qids { get; }
}
