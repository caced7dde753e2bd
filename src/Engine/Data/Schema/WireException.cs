namespace MarzelMatch.Data;

/// <summary>The bytes are no data file of this game.</summary>
public sealed class WireException(string message) : Exception(message);
