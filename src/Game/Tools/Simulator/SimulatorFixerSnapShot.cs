/// <summary>What changes whenever a simulated game gets on.</summary>
public sealed record SimulatorFixerSnapShot(int level, int seed, int movesRemaining)
{
    public SimulatorFixerSnapShot(Rack rack)
        : this(rack._levelLoadParams._level?.levelNum ?? 0, rack._levelLoadParams._randomSeed, rack.WinLose.GetMovesRemaining())
    {
    }
}
