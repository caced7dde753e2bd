using System.Collections;
using System.Globalization;

/// <summary>Plays moves that are written as lines: "swap  3 4   3 5" touches these cells one after the other, as a finger would.</summary>
public sealed class Playback : RackBehaviour
{
    private const string BehindCommand = "  ";
    private const string BetweenCells = "   ";
    private const float BeforeFirst = 1;
    private const float BeforeMove = .5f;
    private const float BeforeRelease = .25f;

    /// <summary>Until the last move is made.</summary>
    public bool IsPlaying { get; private set; }

    public static string EncodePlaybackString(string command, IEnumerable<Vector2> coords) => command + BehindCommand + EncodeCoords(coords);

    public static string EncodeCoords(IEnumerable<Vector2> coords) =>
        string.Join(BetweenCells, coords.Select(static cell => string.Create(CultureInfo.InvariantCulture, $"{(int)cell.X} {(int)cell.Y}")));

    /// <summary>What isn't a pair of numbers is left out.</summary>
    public static (string Command, List<Vector2> Coords) DecodePlaybackString(string line)
    {
        var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var coords = new List<Vector2>();
        for (var i = 1; i + 1 < words.Length; i += 2)
            if (TryRead(words[i], out var x) && TryRead(words[i + 1], out var y)) coords.Add(new Vector2(x, y));
        return (words.FirstOrDefault(""), coords);

        static bool TryRead(string word, out float number) => float.TryParse(word, CultureInfo.InvariantCulture, out number);
    }

    public void StartPlayback(IEnumerable<string> moves) => StartRoutine(Play([.. moves]));

    private IEnumerator Play(List<string> moves)
    {
        IsPlaying = true;
        yield return new WaitForSeconds(BeforeFirst);
        foreach (var move in moves)
        {
            while (GameSession.RackView.OrNull() is not { CanMove: true, IsInputBlocked: false }) yield return null;
            yield return new WaitForSeconds(BeforeMove);
            foreach (var cell in DecodePlaybackString(move).Coords)
            {
                GameSession.Rack!.InputTouch((int)cell.X, (int)cell.Y);
                yield return null;
            }

            yield return new WaitForSeconds(BeforeRelease);
            GameSession.Rack!.InputAccept();
            yield return new WaitForSeconds(BeforeMove);
        }

        IsPlaying = false;
    }
}
