namespace CoreRack;

/// <summary>The board as a whole.</summary>
public partial class RackSigns
{
    /// <summary>The rules have put it together: now it can be drawn.</summary>
    public event Action? Built;
    public void RaiseBuilt() => Built.Tell();

    /// <summary>It comes while the level is loaded already.</summary>
    public event Action? Begun;
    public void RaiseBegun() => Begun.Tell();

    /// <summary>A step of its clock.</summary>
    public event Action? Stepped;
    public void RaiseStepped() => Stepped.Tell();

    /// <summary>Another part of a larger board shows; false while the window is on its way.</summary>
    public event Action<bool>? WindowMoved;
    public void RaiseWindowMoved(bool isAtRest) => WindowMoved.Tell(isAtRest);

    /// <summary>A turn is over, and everything lies where it belongs.</summary>
    public event Action? Rested;
    public void RaiseRested() => Rested.Tell();

    /// <summary>The game is over: the board flies out. Its end is said by <see cref="RackNotifications.RackTransitionOutCompleted"/>.</summary>
    public event Action<RackTransitionOutro>? Left;
    public void RaiseLeft(RackTransitionOutro outro) => Left.Tell(outro);
}
