/// <summary>Counts what a game's end doesn't tell any more. The board that is played need not be there yet.</summary>
public sealed class AttemptWatch : IDisposable
{
    private int _cleared;

    public AttemptWatch()
    {
        RackNotifications.Shown.RackLoaded += Begin;
        RackNotifications.Shown.RackShuffled += OnRackShuffled;
        RackNotifications.Shown.FruitConsumed += OnFruitConsumed;
    }

    public int Shuffles { get; private set; }

    public void Begin() => (Shuffles, _cleared) = (0, 0);

    /// <summary>How much fruit a move cleared.</summary>
    public float GetExplosiveness(int moves) => (float)_cleared / Math.Max(1, moves);

    public void Dispose()
    {
        RackNotifications.Shown.RackLoaded -= Begin;
        RackNotifications.Shown.RackShuffled -= OnRackShuffled;
        RackNotifications.Shown.FruitConsumed -= OnFruitConsumed;
    }

    private void OnRackShuffled() => Shuffles++;

    /// <summary>What is left over at the end goes off by itself.</summary>
    private void OnFruitConsumed(RackPiece piece) => _cleared += GameSession.Rack.OrNull() is { WinLose.IsOver: false } ? 1 : 0;
}
