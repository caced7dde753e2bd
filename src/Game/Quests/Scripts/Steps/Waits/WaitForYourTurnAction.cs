/// <summary>Only in levels with an opponent; in all others there is nothing to wait for.</summary>
public sealed class WaitForYourTurnAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        if (GameSession.Rack.OrNull() is not { IsInVersusLevel: true }) return true;
        (var was, lessons.YourTurnStarted) = (lessons.YourTurnStarted, false);
        return was;
    }
}
