namespace CoreRack;

/// <summary>A duration on the board's clock, in whole steps. Elsewhere in the game a routine waits with <c>Wait.Seconds</c>.</summary>
public class WaitForSeconds(float seconds) : WaitForFrames(RackTime.GetFrames(seconds));
