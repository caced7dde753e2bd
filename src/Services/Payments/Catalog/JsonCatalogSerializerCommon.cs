/*
 * Turns a CachedCatalog into JSON and back, leaving the storage to three abstract methods. Load
 * and Save share the items' last known JSON, which lets Save skip an unchanged list. Exceptions
 * from parsing or storage come back as error results.
 */
namespace Orvane.Payments.IAP.Impl;

public abstract class JsonCatalogSerializerCommon : CatalogSerializerBase
{
    private const string Timestamp = "timestamp";
    private const string Catalog = "catalog";

    private string? _kept; // the items as they are stored: the same ones aren't written again and again while somebody plays

    public override Result<CachedCatalog, CatalogSerializerError> Load()
    {
        try
        {
            if (!IsCatalogPresent())
                return Result<CachedCatalog, CatalogSerializerError>.Error(CatalogSerializerError.NoCacheFound, "No cache found for the catalog.");
            // Text that isn't an object fails at the cast, and the catch below reports it as
            // Unknown, not as NoCacheFound.
            var root = (JsonMap)(Json.Deserialize(ReadCatalog()) ?? throw new InvalidDataException("The catalog isn't JSON."));
            // Entries that aren't objects or that give no item are skipped, so the loaded list may
            // be shorter than the stored one, or empty.
            var items = CollectionsUtil.GetObjectOrThrow<JsonList>(root, Catalog)
                .OfType<JsonMap>()
                .Select(PurchasableItem.FromDictionary)
                .OfType<PurchasableItem>()
                .ToList();
            var catalog = new CachedCatalog(items, TimeUtil.TimestampToDateTime(CollectionsUtil.GetLongOrThrow(root, Timestamp)));
            // Written anew from the items instead of taken from the stored text, so that Save
            // compares two outputs of the same writer.
            _kept = Write(items);
            return Result<CachedCatalog, CatalogSerializerError>.Success(catalog);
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
            var items = Write(catalog.Items);
            // Only the items count: the same ones with a newer timestamp aren't written, and the
            // stored timestamp stays.
            if (items == _kept) return Result.Success();
            // The items are JSON already and go in unquoted, giving the form
            // {"timestamp":123,"catalog":[...]}.
            WriteCatalog($"{{\"{Timestamp}\":{TimeUtil.DateTimeToTimestamp(catalog.CatalogTimestamp)},\"{Catalog}\":{items}}}");
            // Set only after the write, so that a failed one is tried again at the next Save.
            _kept = items;
            return Result.Success();
        }
        catch (Exception error)
        {
            return Result.Error(null, "Exception while trying to save the catalog.", null, error);
        }
    }

    private static string Write(IReadOnlyList<PurchasableItem> items) => Json.Serialize(items.Select(static item => item.ToDictionary()).ToList())!;

    protected abstract bool IsCatalogPresent();
    protected abstract string ReadCatalog();
    protected abstract void WriteCatalog(string text);
}
