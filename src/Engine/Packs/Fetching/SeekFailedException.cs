namespace Orvane.Glenmark.DLC;

/// <summary>The source can't go on from there, only begin anew.</summary>
public class SeekFailedException(string message = "") : IOException(message);
