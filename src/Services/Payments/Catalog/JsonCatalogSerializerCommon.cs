namespace Orvane.Payments.IAP.Impl;

public abstract class JsonCatalogSerializerCommon : CatalogSerializerBase
{
    private const string Timestamp = "timestamp";
    private const string Catalog = "catalog";

    public override Result<CachedCatalog, CatalogSerializerError> Load()
    {
        try
        {
            if (!IsCatalogPresent()) return Result<CachedCatalog, CatalogSerializerError>.Error(CatalogSerializerError.NoCacheFound, "No cache found for the catalog.");
            var root = (JsonMap)(Json.Deserialize(ReadCatalog()) ?? throw new InvalidDataException("The catalog isn't JSON."));
            var items = CollectionsUtil.GetObjectOrThrow<JsonList>(root, Catalog).OfType<JsonMap>().Select(PurchasableItem.FromDictionary).OfType<PurchasableItem>();
            return Result<CachedCatalog, CatalogSerializerError>.Success(new CachedCatalog([.. items], TimeUtil.TimestampToDateTime(CollectionsUtil.GetLongOrThrow(root, Timestamp))));
        }
        catch (Exception error)
        {
            return Result<CachedCatalog, CatalogSerializerError>.Error(CatalogSerializerError.Unknown, "Exception while loading the catalog.", null, error);
        }
    }

    public override Result Save(CachedCatalog catalog)
    {
        try
        {
            WriteCatalog(Json.Serialize(new JsonMap
            {
                [Timestamp] = TimeUtil.DateTimeToTimestamp(catalog.CatalogTimestamp),
                [Catalog] = catalog.Items.Select(static item => item.ToDictionary()).ToList(),
            })!);
            return Result.Success();
        }
        catch (Exception error)
        {
            return Result.Error(null, "Exception while trying to save the catalog.", null, error);
        }
    }

    protected abstract bool IsCatalogPresent();
    protected abstract string ReadCatalog();
    protected abstract void WriteCatalog(string text);
}
