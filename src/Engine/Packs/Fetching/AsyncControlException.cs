namespace Orvane.Glenmark.DLC;

/// <summary>The work was told to stop.</summary>
public class AsyncControlException(string message, AsyncControlState state) : Exception(message)
{
    public AsyncControlState State { get; } = state;
}
