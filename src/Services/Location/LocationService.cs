using Orvane.Core.JsonUtil;
using Orvane.Core.Tasks;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Location;

public sealed class LocationService(ServiceClientBase serviceClient) : LocationServiceBase
{
    public override Task<LocationResult> GetLocation() => serviceClient.RequestJson("location/ip", WebMethod.Get).CallbackOrForwardErrors(static ended =>
        ended.Result.IsSuccessful
            ? new LocationResult(Json.Deserialize(ended.Result.Response?.Text) as JsonMap)
            : new LocationResult("Internal error.", ended.Result.ErrorInfo));
}
