namespace Orvane.Glenmark.DLC;

public enum AcquireResult
{
    /// <summary>Whoever asked is the first: the file is to be loaded.</summary>
    Success_RefCountIsOne = 0,

    /// <summary>It is loaded already.</summary>
    Success_RefCountIsGreaterThanOne = 1,

    AlreadyAcquiredByThisBatchEntry = 2,

    /// <summary>Another version of the file is in use.</summary>
    AlreadyAcquiredWithADifferentHash = 3,
}
