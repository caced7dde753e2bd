namespace CoreRack;

/// <summary>A thing of the board that is data; inside it, time is the board's.</summary>
public abstract class RackDataObject
{
    public class Time : RackTime;
}
