/*
 * Names the keys under which OrvaneServicesUrls keeps its addresses; Production's also decides its
 * Server.
 */
namespace Orvane.Qkit.Services.Common;

public enum OrvaneServicesEnvironment
{
    Production = 0,
    Staging = 1,
    Internal = 2,
}
