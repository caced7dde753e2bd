/*
 * Offers one mapping answer in two views, the full data and the bare Qid, both null after an
 * error.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

public sealed class MapQidsResult : Result<MapQidsError>
{
    public MapQidsResult(Dictionary<Snuid, QidMappingData> mappings) : base(null)
    {
        // This wraps the given dictionary without copying it, while QidMappings is a copy.
        Mappings = mappings.AsReadOnly();
        QidMappings = mappings.ToDictionary(static pair => pair.Key, static pair => pair.Value.Qid);
    }

    public MapQidsResult(ErrorInfo error) : base(error)
    {
    }

    public IReadOnlyDictionary<Snuid, QidMappingData>? Mappings { get; }
    public IReadOnlyDictionary<Snuid, Qid>? QidMappings { get; }
}
