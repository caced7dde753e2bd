namespace Orvane.Publishing;

/// <summary>One letter to one address.</summary>
/// <param name="Name">The same each time it is tried: by that a mailbox knows one that comes twice.</param>
/// <param name="End">The page on which one press ends them.</param>
public sealed record Letter(string Name, string To, string Subject, string Text, Uri End);
