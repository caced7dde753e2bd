using System.Collections;

/// <summary>
/// A mode's own sheet, which opens as soon as nothing else is in the way, and behind what has ended. Asked for again meanwhile, it still opens once.
/// </summary>
public sealed class SheetWhenFree(Component mode, Action open, Func<bool>? isFree = null)
{
    private Routine? _waiting;

    public bool IsWaiting => _waiting is { IsDone: false };

    public void Ask()
    {
        _waiting?.Stop();
        _waiting = mode.StartRoutine(Wait());
    }

    private IEnumerator Wait()
    {
        while (!(isFree?.Invoke() ?? ModeDialogs.IsFree) || FinalScores.AreOnTheirWay || ByItself.TellEnd()) yield return null;
        _waiting = null;
        open();
    }
}
