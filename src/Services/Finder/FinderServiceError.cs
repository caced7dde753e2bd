/*
 * FinderService uses these names as keys, so their spelling counts.
 */
namespace Orvane.Qkit.Services.Finder;

public enum FinderServiceError
{
    Unknown = 0,
    Internal = 1,
    NotFound = 2,
}
