namespace Orvane.Qkit.Services.Storage;

public interface IStoragePackage
{
    StorageServiceBase? Service { get; }
}
