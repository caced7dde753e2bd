/*
 * Turns calls for the publisher's search into web requests. The public methods choose a verb, the
 * path behind the index name and a body, and Ask sends them through the shared service client and
 * makes the answer a FinderQueryResult. Nothing is kept between calls but the client, the settings
 * and the table of errors.
 */
using System.Globalization;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Finder;

public sealed class FinderService(ServiceClientBase serviceClient, ServicesSettings settings) : FinderServiceBase
{
    /// <summary>
    /// Errors are keyed by the enum's own spelling, such as "NotFound".
    /// </summary>
    private readonly Dictionary<string, FinderServiceError> _serviceErrors = Enum.GetValues<FinderServiceError>()
        .ToDictionary(static error => error.ToString());

    public override Task<FinderQueryResult> CreateIndex(string index, string settingsId) =>
        Ask(WebMethod.Put, index, "", new JsonMap { ["settingsId"] = settingsId });

    public override Task<FinderQueryResult> SetIndexMapping(string index, string mappingId) =>
        Ask(WebMethod.Put, index, "/mapping", new JsonMap { ["mappingId"] = mappingId });

    public override Task<FinderQueryResult> GetIndexMapping(string index) => Ask(WebMethod.Get, index, "/mapping");

    public override Task<FinderQueryResult> UpdateDocument(string index, string id, int? version, JsonMap contents) =>
        Ask(WebMethod.Put, index, Document(id, version), contents);

    public override Task<FinderQueryResult> GetDocument(string index, string id, int? version = null) => Ask(WebMethod.Get, index, Document(id, version));

    public override Task<FinderQueryResult> DeleteDocument(string index, string id, int? version = null) => Ask(WebMethod.Delete, index, Document(id, version));

    public override Task<FinderQueryResult> FindDocuments(string index, string queryId, JsonMap queryParams) =>
        Ask(WebMethod.Post, index, "/search", new JsonMap { ["queryId"] = queryId, ["params"] = queryParams });

    /// <summary>
    /// Without a version the question mark is left out too: "a1" gives /id/a1, and with version 3
    /// /id/a1?version=3.
    /// </summary>
    private static string Document(string id, int? version) =>
        version == null ? $"/id/{id}" : string.Create(CultureInfo.InvariantCulture, $"/id/{id}?version={version}");

    private async Task<FinderQueryResult> Ask(WebMethod method, string index, string what, JsonMap? body = null)
    {
        var call = await serviceClient.RequestJson($"finder/app/{settings.OrvaneAppId}/index/{index}{what}", method, body).InPlace();
        // The map under "data" becomes Results; an error becomes a result with its message, and
        // with itself as the inner error.
        return ServiceUtils.ExtractResponse(
            call,
            _serviceErrors, FinderServiceError.Unknown, FinderServiceError.Internal,
            static answer => new FinderQueryResult(CollectionsUtil.GetDictionaryOrThrow(answer, "data")),
            static error => new FinderQueryResult(error.Message, error));
    }
}
