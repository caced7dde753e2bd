using Orvane.Core.JsonUtil;
using Orvane.Core.Tasks;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Location;

public sealed class LocationService(ServiceClientBase serviceClient) : LocationServiceBase
{
    public override async Task<LocationResult> GetLocation()
    {
        var answer = await serviceClient.RequestJson("location/ip", WebMethod.Get).InPlace();
        return answer.IsSuccessful
            ? new LocationResult(Json.Deserialize(answer.Response?.Text) as JsonMap)
            : new LocationResult("Internal error.", answer.ErrorInfo);
    }
}
