using Orvane.Core.Util;

namespace Orvane.Qkit.Services.Location;

/// <summary>What the publisher doesn't know, or doesn't tell as a text, is null.</summary>
public sealed class LocationResult : Result
{
    public LocationResult(JsonMap? answer) : base(null)
    {
        AreaCode = Read("areaCode");
        City = Read("city");
        CountryCode = Read("countryCode");
        Latitude = Read("latitude");
        Longitude = Read("longitude");
        MetroCode = Read("metroCode");
        PostalCode = Read("postalCode");
        Region = Read("region");

        string? Read(string key) => answer?.GetValueOrDefault(key) as string;
    }

    public LocationResult(string message, ErrorInfo? innerError = null, Exception? exception = null) : base(new ErrorInfo(null, message, innerError, exception))
    {
    }

    public string? AreaCode { get; }
    public string? City { get; }
    public string? CountryCode { get; }
    public string? Latitude { get; }
    public string? Longitude { get; }
    public string? MetroCode { get; }
    public string? PostalCode { get; }
    public string? Region { get; }
}
