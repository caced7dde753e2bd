/// <summary>Holds something back (saving, gestures) for as long as it isn't disposed.</summary>
public sealed class JXDisposableRefCounter : IDisposable
{
    private readonly Action decrement;

    public JXDisposableRefCounter(Action increment, Action decrement)
    {
        if (increment == null || decrement == null) throw new ArgumentNullException(null, "'increment' and 'decrement' must not be null");
        this.decrement = decrement;
        increment();
    }

    public void Dispose() => decrement();
}
