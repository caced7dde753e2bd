/*
 * Maps user IDs of another network to accounts with a single request. MapSnuidsToQids sends the
 * IDs as text, and Read turns each key of the answer into one mapping, including whether the
 * account was just created.
 */
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

public sealed class QidsService(ServiceClientBase client) : QidsServiceBase
{
    /// <summary>
    /// The key under which Read finds the Qid of each user; an entry without it throws.
    /// </summary>
    private const string PublisherNetwork = "18";

    private static readonly Dictionary<string, MapQidsError> _mapQidsErrors = new()
    {
        ["plugin.argumentException|Invalid input for mapping"] = MapQidsError.InvalidSnuids
    };

    public override async Task<MapQidsResult> MapSnuidsToQids(Snid fromNetwork, Snuid[] uids)
    {
        // Only null is refused. An empty array is sent as an empty list.
        if (!Preconditions.NotNull(uids, "uids"))
            return new MapQidsResult(new ErrorInfo<MapQidsError>(MapQidsError.InvalidSnuids, "MapSnuidsToQids failed."));
        var body = new JsonMap
        {
            ["fromNetwork"] = (int)fromNetwork,
            ["uids"] = new JsonList(uids.Select(static uid => uid.ToString())),
            ["includeCreated"] = true
        };
        var call = await client.RequestJson("qids/map", WebMethod.Post, body).InPlace();
        return ServiceUtils.ExtractResponse(call, _mapQidsErrors, MapQidsError.Unknown, MapQidsError.InternalError, Read, static error =>
            new MapQidsResult(error));
    }

    private static MapQidsResult Read(JsonMap answer)
    {
        var mappings = new Dictionary<Snuid, QidMappingData>();
        foreach (var name in answer.Keys)
        {
            // {"42":{"18":"500","created":true}} maps Snuid 42 to Qid 500 with IsCreated set. A
            // value that is no map throws, so one bad entry fails the whole answer.
            var account = CollectionsUtil.GetDictionaryOrThrow(answer, name);
            var snuid = new Snuid(name);
            // Add throws if two names give the same Snuid.
            mappings.Add(snuid,
                new QidMappingData(snuid, new Qid(CollectionsUtil.GetStringOrThrow(account, PublisherNetwork)), CollectionsUtil.GetBool(account, "created")));
        }

        return new MapQidsResult(mappings);
    }
}
