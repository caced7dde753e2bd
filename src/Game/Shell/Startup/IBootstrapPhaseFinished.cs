/// <summary>Something that plays before the very first start goes on.</summary>
public interface IBootstrapPhaseFinished
{
    /// <summary>Called when it is over; the boot waits for that.</summary>
    Action? Finished { get; set; }
}
