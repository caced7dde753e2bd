using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <summary>The accounts of people whom another network knows; who has none yet gets one.</summary>
public abstract class QidsServiceBase
{
    public abstract Task<MapQidsResult> MapSnuidsToQids(Snid fromNetwork, Snuid[] uids);
}
