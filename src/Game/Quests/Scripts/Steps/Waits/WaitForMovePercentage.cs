/// <summary>Until such a share of the level's moves is used up.</summary>
public sealed class WaitForMovePercentage(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons) =>
        GameSession.Rack.OrNull()?.WinLose is { IsOver: false } moves
            && (float)(moves.GetMaxMoves() - moves.GetMovesRemaining()) / moves.GetMaxMoves() >= GetFloat(1) / 100;
}
