namespace Orvane.Glenmark.DLC;

public enum BatchEntryState
{
    Unknown = 0,
    Pending = 1,
    Present = 2,
    FailedToFetch = 3,
    Obsolete = 4,
}
