namespace MarzelMatch.DLC;

public class Batch : IDisposable
{
    public List<BatchEntry> Entries { get; } = [];
    public bool IsDisposed { get; private set; }

    public void Dispose()
    {
        IsDisposed = true;
        GC.SuppressFinalize(this);
    }
}
