using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

public class TransferProgressEventArgs(TransferProgress progress) : EventArgs
{
    public TransferProgress Progress { get; } = progress;
}
