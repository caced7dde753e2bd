using Orvane.Core.Util;

/// <summary>Takes any move, by a chance of his own, and the next one if the board refuses it.</summary>
public sealed class SimulatePlayer : MovesBase
{
    public enum PlayState
    {
        NotStarted = 0,
        Playing = 1,
        Won = 2,
        Lost = 3,
        MoveFailed = 4,
        NoMoves = 5,
    }

    private Xorshift1024Star _random = new(0);

    /// <summary>For the next game.</summary>
    public int Seed { set => _random = new Xorshift1024Star((uint)(value % SimulateGames.Seeds)); }

    public static PlayState GetState(SimulatedGame game) =>
        game.Error.Contains("does nothing", StringComparison.Ordinal) ? PlayState.MoveFailed
        : game.Error.StartsWith(LevelPlayer.StillPlaying, StringComparison.Ordinal) ? PlayState.Playing
        : game.Error != "" ? PlayState.NoMoves : game.IsWon ? PlayState.Won : PlayState.Lost;

    public override List<int> GetWeights()
    {
        var first = _random.Range(0, _moves.Count);
        return [.. Enumerable.Range(0, _moves.Count).Select(i => _moves.Count - (i - first + _moves.Count) % _moves.Count)];
    }
}
