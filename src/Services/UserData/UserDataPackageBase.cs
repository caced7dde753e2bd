/*
 * Promises a user data service that ends with its package.
 */
namespace Orvane.Qkit.Services.UserData;

public abstract class UserDataPackageBase : IDisposable
{
    public abstract UserDataServiceBase Service { get; }
    public abstract void Dispose();
}
