using System.Globalization;

namespace Orvane.Publishing;

/// <summary>What whoever hosts a publisher should look at. He hears of each kind of trouble at once, and then once a minute as long as it goes on.</summary>
/// <param name="tell">Gets a line.</param>
public sealed class Watch(Action<string> tell)
{
    private static readonly TimeSpan _pause = TimeSpan.FromMinutes(1);

    private readonly Dictionary<string, (long Told, int Since)> _troubles = [];

    /// <param name="kind">One of a few; what is special about this one stands in the other text.</param>
    public void Note(string kind, string detail)
    {
        int more;
        lock (_troubles)
        {
            var isKnown = _troubles.TryGetValue(kind, out var trouble);
            if (isKnown && System.Diagnostics.Stopwatch.GetElapsedTime(trouble.Told) < _pause)
            {
                _troubles[kind] = trouble with { Since = trouble.Since + 1 };
                return;
            }

            more = trouble.Since;
            _troubles[kind] = (System.Diagnostics.Stopwatch.GetTimestamp(), 0);
        }

        Tell(Flatten($"{kind}: {detail}{(more == 0 ? "" : $" ({more} more since the last time)")}"));
    }

    /// <summary>Whether he hears it or not, the players go on: his terminal may be closed, or the disk of his log full.</summary>
    public void Tell(string line)
    {
        try
        {
            tell(line);
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException or UnauthorizedAccessException)
        {
            // nobody is left whom one could tell
        }
    }

    /// <summary>Nothing that a player has written begins another line, or tells the host's terminal what to do.</summary>
    internal static string Flatten(string line) => string.Concat(line.Select(static letter =>
        char.IsControl(letter)
            || char.GetUnicodeCategory(letter) is UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
            ? ' '
            : letter));
}
