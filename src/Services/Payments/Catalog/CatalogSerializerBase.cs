namespace Orvane.Payments.IAP.Impl;

/// <summary>Keeps the last catalog, so that the shop has something to show before the network answers.</summary>
public abstract class CatalogSerializerBase
{
    public abstract Result<CachedCatalog, CatalogSerializerError> Load();
    public abstract Result Save(CachedCatalog catalog);
}

public enum CatalogSerializerError
{
    Unknown = -1,
    NoCacheFound = -2,
}
