using System.Collections;

/// <summary>What an event shows after a win. The next one, and the way on, wait until it is ready to close.</summary>
public abstract class EventPostLevelWinWidget : Component
{
    public bool ReadyToClose { get; private set; }

    /// <summary>Seconds after which the player goes on, whatever it still does.</summary>
    public virtual float LongestWait => 12;

    public virtual void Initialize(IEventTypeContext context) { }

    /// <summary>Also called for one that has taken too long: whatever it had to give has been given then.</summary>
    public virtual void Close() => ReadyToClose = true;

    /// <summary>It leaves after so many seconds, or when the player has seen enough and clicks.</summary>
    protected IEnumerator Leave(float seconds)
    {
        for (var end = StageClock.Now + seconds; StageClock.Now < end && !Input.Mouse.WasPressed && !Input.WasPressed(Key.Enter);) yield return null;
        Close();
    }
}
