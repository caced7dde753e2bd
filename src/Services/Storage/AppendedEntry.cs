using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Storage;

/// <summary>What somebody has left in another player's box.</summary>
/// <param name="Writer">As the publisher knows him: what the text says about that may be anything.</param>
/// <param name="Time">In seconds since 1970.</param>
/// <param name="Helper">
/// The name of a mate who has left it for a wish of the player, whether they are still in one squad or not; empty if he has told none. Null for others.
/// </param>
public sealed record AppendedEntry(Pid Writer, long Time, string Text, string? Helper);
