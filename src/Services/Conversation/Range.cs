namespace Orvane.Qkit.Services.Conversation;

/// <summary>Some of the messages, by their numbers.</summary>
public sealed class Range(long begin, long end, int limit)
{
    public Range(int limit) : this(long.MinValue, long.MaxValue, limit)
    {
    }

    public long Begin { get; } = begin;
    public long End { get; } = end;
    public int Limit { get; } = limit;
}
