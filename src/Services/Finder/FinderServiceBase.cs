/*
 * Sets out what can be asked of the search, and lets a FinderQueryResult carry the answer or the
 * error. A version is optional wherever a single document is meant, and null leaves it open.
 */
namespace Orvane.Qkit.Services.Finder;

/// <summary>The publisher's search: named indexes of documents, and questions that are written down there.</summary>
public abstract class FinderServiceBase : IDisposable
{
    public abstract Task<FinderQueryResult> CreateIndex(string index, string settingsId);
    public abstract Task<FinderQueryResult> SetIndexMapping(string index, string mappingId);
    public abstract Task<FinderQueryResult> GetIndexMapping(string index);
    public abstract Task<FinderQueryResult> UpdateDocument(string index, string id, int? version, JsonMap contents);
    public abstract Task<FinderQueryResult> GetDocument(string index, string id, int? version = null);
    public abstract Task<FinderQueryResult> DeleteDocument(string index, string id, int? version = null);
    public abstract Task<FinderQueryResult> FindDocuments(string index, string queryId, JsonMap queryParams);

    /// <summary>
    /// Has nothing of its own to free; a derived class that does overrides it.
    /// </summary>
    public virtual void Dispose() => GC.SuppressFinalize(this);
}
