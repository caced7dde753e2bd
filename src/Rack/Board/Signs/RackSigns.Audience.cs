namespace CoreRack;

/// <summary>What those who stand around the board answer to, and what is written large over it.</summary>
public partial class RackSigns
{
    /// <summary>A move was made: such a part of all has gone.</summary>
    public event Action<float>? MoveMade;
    public void RaiseMoveMade(float share) => MoveMade.Tell(share);

    /// <summary>The game is won, or lost.</summary>
    public event Action<bool>? Decided;
    public void RaiseDecided(bool isWon) => Decided.Tell(isWon);

    /// <summary>The player draws a line.</summary>
    public event Action? LineBegun;
    public void RaiseLineBegun() => LineBegun.Tell();

    /// <summary>It is played, or nothing comes of it.</summary>
    public event Action<bool>? LineEnded;
    public void RaiseLineEnded(bool isPlayed) => LineEnded.Tell(isPlayed);

    /// <summary>A great many pieces have come in one turn.</summary>
    public event Action? ManyCame;
    public void RaiseManyCame() => ManyCame.Tell();

    /// <summary>Large words: the text's key, their size, whether they turn, and a sound if they are seen.</summary>
    public event Action<string, float, bool, string>? WordsSaid;
    public void RaiseWordsSaid(string key, float size, bool turns, string sound = "") => WordsSaid.Tell(key, size, turns, sound);

    /// <summary>No large words for so many seconds.</summary>
    public event Action<float>? Silenced;
    public void RaiseSilenced(float seconds) => Silenced.Tell(seconds);
}
