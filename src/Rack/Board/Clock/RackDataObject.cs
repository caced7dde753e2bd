namespace CoreRack;

/// <summary>A thing of the board that is data; inside it, time is the board's.</summary>
public abstract class RackDataObject
{
    public class Time : RackTime;

    public class WaitForSeconds(float seconds) : WaitForFrames(RackTime.GetFrames(seconds));

    public class WaitForEndOfFrame() : WaitForFrames(1);

    public class WaitWhile(Func<bool> predicate) : CoreRack.WaitWhile(predicate);
}
