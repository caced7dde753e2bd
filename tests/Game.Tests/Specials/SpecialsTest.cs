using System.Numerics;

namespace CoreRack.Tests;

/// <summary>
/// A test with special pieces on a board that is drawn as text: "=", "|" and "+" are splitters, "@" is prized fruit, "*" a
/// bomb, "^" a seeker, "~" paint, "#" a barrel, "." an empty cell, a letter the colour of a plain fruit.
/// </summary>
public abstract class SpecialsTest : PlayTest
{
    protected const string Signs = "=|+@*^~#";

    /// <summary>What stands for them in a level script.</summary>
    private const string ScriptSigns = "hvxposlb";

    /// <summary>The colours below the specials, too: the one that is swapped stands on "y", the other on "v".</summary>
    private const string Colors = "bgorbgy vrbgorb bgorbgo oryvorb bgorbgo yrbgovb bgorbgo";

    /// <summary>The digits say in which order seekers choose their targets.</summary>
    private const string Rules = """
        win = Score 1000000
        lose = Moves 20
        color.h = Hay|hay|true
        color.k = Blocker|blocker|true
        seeker = .4.....
        seeker = .....1.
        seeker = .......
        seeker = .......
        seeker = 2......
        seeker = .......
        seeker = .5...3.

        """;

    protected static readonly Vector2 From = new(2, 3);
    protected static readonly Vector2 To = new(3, 3);

    protected void Begin(params (Vector2 Cell, char Sign)[] pieces) => Begin("", pieces);

    /// <summary>"h" is hay, "k" a box.</summary>
    protected void Begin(string script, params (Vector2 Cell, char Sign)[] pieces)
    {
        var colors = Colors.Split(' ').Select(static row => row.ToCharArray()).ToArray();
        var specials = colors.Select(static row => new string('.', row.Length).ToCharArray()).ToArray();
        foreach (var (cell, sign) in pieces)
        {
            var row = colors.Length - 1 - (int)cell.Y;
            if (char.IsAsciiLetter(sign)) colors[row][(int)cell.X] = sign;
            else specials[row][(int)cell.X] = ScriptSigns[Signs.IndexOf(sign)];
        }

        Play(
            string.Join(' ', colors.Select(static row => new string(row))),
            Rules + script + string.Concat(specials.Select(static row => $"power = {new string(row)}\n")));
    }

    /// <summary>Swaps the pair in the middle, waits for the end of the turn and gives the board as it was before each fall.</summary>
    protected List<string> SwapAndLook()
    {
        var pictures = new List<string>();
        RackNotifications.Shown.RackPreCollapse += Look;
        Swap(From, To);
        RackNotifications.Shown.RackPreCollapse -= Look;
        return pictures;

        void Look() => pictures.Add(Picture());
    }

    protected static string Picture() =>
        string.Join(' ',
            Enumerable.Range(0, Rack.Height).Reverse().Select(static y => string.Concat(Enumerable.Range(0, Rack.Width).Select(x => Sign(new Vector2(x, y))))));

    private static char Sign(Vector2 cell) => Rack.GetPiece(cell) switch
    {
        null => '.',
        { GetSplitter.Direction: var direction } => "|=+"[(int)direction],
        { isPieceBomb: true } => '*',
        { isPiecePrizedFruit: true } => '@',
        { isPieceSeeker: true } => '^',
        { isPiecePaintFruit: true } => '~',
        { isPieceBarrel: true } => '#',
        { FoodIndex: var color } => (char)('a' + color),
    };
}
