namespace Orvane.Qkit.Services.Auth;

public abstract class AuthPackageBase : IDisposable
{
    public abstract AuthServiceBase? Auth { get; }
    public abstract PlayerIdServiceBase? PlayerId { get; }
    public abstract IdentitiesServiceBase? Identities { get; }
    public abstract QidsServiceBase? Qids { get; }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
    }
}
