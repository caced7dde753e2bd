/// <summary>Holds something back (saving, gestures) for as long as it isn't disposed.</summary>
public sealed class JXDisposableRefCounter : IDisposable
{
    private Action? decrement;

    public JXDisposableRefCounter(Action increment, Action decrement)
    {
        if (increment == null || decrement == null) throw new ArgumentNullException(null, "'increment' and 'decrement' must not be null");
        this.decrement = decrement;
        increment();
    }

    /// <summary>Once: who lets go twice must not let go for somebody else.</summary>
    public void Dispose()
    {
        var letGo = decrement;
        decrement = null;
        letGo?.Invoke();
    }
}
