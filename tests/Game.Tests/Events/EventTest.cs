using Stage.Tests;
using Xunit;

namespace Tests;

/// <summary>One event in the whole game, which can be killed wherever something is earned or given.</summary>
public abstract class EventTest(DateTimeOffset now) : SyncTest
{
    protected FixedTime Clock { get; } = new() { Now = now };
    protected abstract EventTypeManager Event { get; }

    protected override void Prepare() => WallClock.Provider = Clock;

    protected void Join()
    {
        Start("one", 20);
        Begin();
        Event.GetState()!.StartEventIfEligible();
        Assert.True(Event.IsTutorialComplete);
    }

    protected void Kill()
    {
        Start("one");
        Begin();
    }

    protected virtual void Begin()
    {
        Await(static () => GlobalHelper.IsOnline);
        Await(() => Event.IsActiveForMe);
    }
}
