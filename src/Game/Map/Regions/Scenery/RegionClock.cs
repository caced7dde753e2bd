/// <summary>Lets time go on for what happens on the map at its hour.</summary>
public sealed class RegionClock : Component
{
    protected override void OnFrame() => MapTimeTriggerAnimator.TwisterGameTimer += StageClock.Delta;
}
