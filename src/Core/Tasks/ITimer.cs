namespace Orvane.Core.Tasks;

/// <summary>A delayed call on a dispatcher's thread.</summary>
public interface ITimer
{
    void Cancel();

    /// <summary>Starts the wait anew, also after it has ended.</summary>
    void RestartWithTime(TimeSpan delay);
}
