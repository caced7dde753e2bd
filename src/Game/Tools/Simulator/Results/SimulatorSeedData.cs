/// <summary>How one simulated game ended.</summary>
public sealed record SimulatorSeedData
{
    public int seed;
    public bool isWin;
    public int score;
    public int movesToWin;

    /// <summary>-1 without a limit.</summary>
    public int maxMoves;

    /// <summary>The part of the moves that a win took; 1 for a loss.</summary>
    public double moveUsage;

    /// <summary>The game was broken off.</summary>
    public bool wasSkipped;

    public SimulatorSeedData()
    {
    }

    public SimulatorSeedData(Rack rack, bool skipped)
    {
        seed = rack.InitialRandomSeed;
        wasSkipped = skipped;
        var state = rack.WinLose;
        var played = TesselSimulator.Instance.OrNull()?.MovesPlayed ?? 0;
        if (TesselSimulator.VerifyWinnable) maxMoves = state.GetOriginalMaxMoves();
        if (skipped)
        {
            if (TesselSimulator.VerifyWinnable) movesToWin = played;
            return;
        }

        score = rack.Score;
        movesToWin = state.GetMovesToWin();
        isWin = state.IsWin;
        if (!TesselSimulator.VerifyWinnable) maxMoves = state.GetMaxMoves();
        else if (movesToWin < 1) movesToWin = played;
        moveUsage = isWin ? Math.Round((float)movesToWin / maxMoves, SimulatorSettings.FLOAT_PRECISION) : 1;
    }
}
