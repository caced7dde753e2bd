using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;

namespace Orvane.SocialAuth.Common;

public sealed class SocialAuthTrackAdapter(BatchedTrackServiceBase trackService) : SocialAuthTrackAdapterBase
{
    public override void LogAssociate(
        string attribute, string? value1, long? value2, long? value3, string? value4, string? kingdom, string? phylum, string? clazz) =>
        trackService.LogAssociate(attribute, value1, new Taxonomy(kingdom, phylum, clazz, null, null), value2, value3, value4).IgnoreErrors();
}
