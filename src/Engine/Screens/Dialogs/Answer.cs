using System.Runtime.CompilerServices;

/// <summary>
/// What the opener of a dialog waits for: <c>yield return answer</c> in a routine, <c>await answer</c> elsewhere. It is over when the dialog has gone,
/// whatever closed it, or when it could not open.
/// </summary>
public class Answer(ModalDialog dialog) : Wait, INotifyCompletion
{
    private Action? _next;

    public ModalDialog Dialog => dialog;

    public bool IsCompleted { get; private set; }

    protected override bool IsOver => IsCompleted;

    public Answer GetAwaiter() => this;

    public void GetResult() { }

    /// <summary>Goes on in the main thread's next tick: a dialog that is just going must not meet the one that follows it.</summary>
    public void OnCompleted(Action continuation)
    {
        if (IsCompleted) MainThread.Post(continuation);
        else _next += continuation;
    }

    internal void End()
    {
        if (IsCompleted) return;
        IsCompleted = true;
        if (_next != null) MainThread.Post(_next);
        _next = null;
    }
}

/// <summary>An answer with a value.</summary>
public sealed class Answer<TAnswer>(ModalDialog dialog) : Answer(dialog)
{
    /// <summary>The type's default value as long as nobody has answered.</summary>
    public TAnswer? Value => Dialog.Given is TAnswer given ? given : default;

    public new Answer<TAnswer> GetAwaiter() => this;

    public new TAnswer? GetResult() => Value;
}
