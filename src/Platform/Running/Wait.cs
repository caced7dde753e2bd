namespace Stage;

/// <summary>
/// What a routine can wait for, besides null (the next frame), another routine, and steps of its own (an enumerator,
/// which runs to its end first). Every wait costs a frame at least.
/// </summary>
public abstract class Wait
{
    /// <summary>Asked once a tick.</summary>
    protected internal abstract bool IsOver { get; }

    internal virtual bool UntilEndOfFrame => false;

    /// <summary>The routine begins to wait now; a wait may be used again afterwards.</summary>
    protected internal virtual void Begin() { }

    /// <summary>Seconds of the game's time.</summary>
    public static Wait Seconds(float seconds) => new ForSeconds(seconds);

    /// <summary>Seconds that pass even while the game's time is slowed or stands still.</summary>
    public static Wait UnscaledSeconds(float seconds) => new ForUnscaledSeconds(seconds);

    public static Wait Until(Func<bool> condition) => new ForCondition(condition, true);

    public static Wait While(Func<bool> condition) => new ForCondition(condition, false);

    /// <summary>Until all frame and late frame calls of this tick are done.</summary>
    public static Wait EndOfFrame() => new ForEndOfFrame();

    /// <summary>Until the task has ended, well or not: its result or error is then there to read.</summary>
    public static Wait For(Task task) => new ForCondition(() => task.IsCompleted, true);

    private sealed class ForSeconds(float seconds) : Wait
    {
        private double _end;
        protected internal override bool IsOver => StageClock.ExactNow >= _end - 1e-4;
        protected internal override void Begin() => _end = StageClock.ExactNow + seconds;
    }

    private sealed class ForUnscaledSeconds(float seconds) : Wait
    {
        private double _end;
        protected internal override bool IsOver => StageClock.ExactUnscaledNow >= _end - 1e-4;
        protected internal override void Begin() => _end = StageClock.ExactUnscaledNow + seconds;
    }

    private sealed class ForCondition(Func<bool> condition, bool awaited) : Wait
    {
        protected internal override bool IsOver => condition() == awaited;
    }

    private sealed class ForEndOfFrame : Wait
    {
        internal override bool UntilEndOfFrame => true;
        protected internal override bool IsOver => true;
    }
}
