namespace Orvane.Glenmark.DLC;

public enum ReleaseResult
{
    /// <summary>Nobody uses the file any more.</summary>
    Success_RefCountIsZero = 0,

    Success_RefCountIsGreaterThanZero = 1,
    NotAcquired = 2,
    NotAcquiredByThisBatchEntry = 3,
    NotAcquiredWithThisHash = 4,
    ReleasedTooManyTimes = 5,
}
