using System.Collections;
using System.Diagnostics;
using Orvane.Core.Util;

namespace CoreRack;

/// <summary>The board's only source of chance: the same seed and the same draws replay the same level.</summary>
public sealed class RackRandom
{
    public enum Stream
    {
        Hopper = 0,
        NumStreams = 1,
    }

    private const string TraceKey = "cs";
    private const string StateKey = "st";

    private readonly Xorshift1024Star rand;
    private readonly List<string> trace = [];
    private bool tracing;

    public RackRandom(ulong seed)
    {
        rand = new Xorshift1024Star(seed);
        rand.NextValue(); // so the board itself begins with the second value
    }

    /// <summary>A value in [min, max); min itself, without a draw, when the range holds only one.</summary>
    public int Range(int min, int max)
    {
        if (tracing) Trace();
        return rand.Range(min, max);
    }

    public float Range(float min, float max)
    {
        if (tracing) Trace();
        return rand.Range(min, max);
    }

    /// <summary>Notes who draws, to find where two runs part.</summary>
    public void SetTrace(bool flag)
    {
        tracing = flag;
        ClearTrace();
    }

    public void ClearTrace() => trace.Clear();

    public void Serialize(Dictionary<string, object?> dict)
    {
        using var state = new MemoryStream();
        rand.WriteInternalStateToStream(state);
        dict[TraceKey] = new List<object?>(trace);
        dict[StateKey] = Convert.ToBase64String(state.ToArray());
    }

    public void Deserialize(Dictionary<string, object?> dict)
    {
        trace.Clear();
        if (dict.GetValueOrDefault(TraceKey) is IList entries)
            foreach (var entry in entries) trace.Add(entry?.ToString() ?? "");
        if (dict.GetValueOrDefault(StateKey) is string { Length: > 0 } state)
            rand.ReadInternalStateFromStream(new MemoryStream(Convert.FromBase64String(state)));
    }

    private void Trace() =>
        trace.Add(
            string.Join(" < ",
                new StackTrace(2).GetFrames().Select(frame => frame.GetMethod()).Select(method => $"{method?.DeclaringType?.Name}.{method?.Name}")));
}
