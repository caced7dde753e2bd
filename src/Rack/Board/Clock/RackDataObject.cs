namespace CoreRack;

/// <summary>A thing of the board that is data; inside it, time is the board's.</summary>
public abstract class RackDataObject
{
    public class Time : RackTime;

    public class WaitForSeconds(float seconds) : WaitForFrames(RackTime.GetFrames(seconds));
}
