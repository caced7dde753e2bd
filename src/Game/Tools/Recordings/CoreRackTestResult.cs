/// <summary>A board as text: its pieces, what they carry, their levels, and where it is covered, each from the top row down.</summary>
/// <param name="MovesLeft">-1 when it doesn't matter.</param>
public sealed record CoreRackTestResult(string RackStateStr, int MovesLeft = -1)
{
    /// <summary>The board that runs.</summary>
    public CoreRackTestResult() : this(GetRackState(), GameSession.Rack!.WinLose.GetMovesRemaining())
    {
    }

    public static string GetRackState()
    {
        var rack = GameSession.Rack!;
        return string.Concat(new Func<Vector2, char>[]
        {
            cell => GetCharacterForRackPiece(rack.GetPiece(cell)),
            cell => GetCharacterForSuper(rack.GetPiece(cell)),
            cell => GetCharacterForLevel(rack.GetPiece(cell)),
            cell => rack.GetTile(cell) is { ShouldSpread: true } ? 'S' : '-',
        }.Select(draw =>
            "\n"
                + string.Join('\n',
                    Enumerable.Range(0, rack.Height)
                        .Reverse()
                        .Select(y => string.Concat(Enumerable.Range(0, rack.Width).Select(x => draw(new Vector2(x, y))))))));
    }

    public override string ToString() => $"{RackStateStr}\nMovesLeft:{MovesLeft}";

    private static char GetCharacterForRackPiece(RackPiece? piece) => piece switch
    {
        { isPieceFruitOnly: true } => (char)('a' + piece.FoodIndex),
        RackPieceTicket => 'T',
        { isPieceBoulder: true } => 'B',
        _ => 'X',
    };

    private static char GetCharacterForSuper(RackPiece? piece) => piece switch
    {
        null => '-',
        { GetSplitter.Direction: var direction } => (int)direction is >= 0 and < 3 ? "vhx"[(int)direction] : '-',
        { isPieceDragger: true } => 'd',
        { isPieceBarrel: true } => 'b',
        { isPiecePrizedFruit: true } => 'p',
        { isPiecePaintFruit: true } => 'l',
        { isPieceFrog: true } => 'f',
        RackPieceHorseshoe => 'c',
        { isPieceBomb: true } => 'o',
        { IsJitterbug: true } => 'j',
        { isPieceSMBomb: true } => 'r',
        RackPieceBoulder boulder => boulder.IsCleared ? 'U' : 'u',
        _ => '-',
    };

    private static char GetCharacterForLevel(RackPiece? piece) => piece is { Level: > 0 } ? (char)('0' + piece.Level) : '-';
}
