/// <summary>Turns as long as it is seen: something is going on.</summary>
public class Turning : Component
{
    public float DegreesPerSecond = -200;

    protected override void OnFrame() => Object.Angle += DegreesPerSecond * StageClock.Delta;
}
