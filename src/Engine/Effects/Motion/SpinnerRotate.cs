/// <summary>A wheel that ticks on while something loads, whatever the game's time does.</summary>
public sealed class SpinnerRotate : Component
{
    private const float StepSeconds = 0.1f;

    private int interval;
    private int rotation;
    private float nextFrame;

    public int Segments { get; set; } = 12;

    protected override void OnFirstRun() => interval = Segments == 0 ? 0 : 360 / Segments;

    protected override void OnFrame()
    {
        if (Segments == 0 || StageClock.UnscaledNow < nextFrame) return;
        nextFrame = StageClock.UnscaledNow + StepSeconds;
        rotation = (rotation + 1) % Segments;
        Object.Angle = -interval * rotation;
    }
}
