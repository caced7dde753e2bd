/// <summary>
/// A dialog that follows what it shows while it is open: the next day comes, a price changes, an event ends. It names the facts from which its layout
/// was built, all in one value that can be compared:
/// <code>public object? Facts => cake.SecondsLeft > 0 ? (cake.CurrentQuestNum, cake.EventItemAmount) : null;</code>
/// Each second they are asked for: when they have changed, the layout is built anew in the same dialog; when they are null, there is nothing left to
/// show, and it closes. What runs by itself, like a timer, is no such fact. One that gives something is never without facts: only the player closes it.
/// </summary>
public interface IFollows : IHasLayout
{
    object? Facts { get; }
}
