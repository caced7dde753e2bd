/// <summary>The lesson about bars: the player gets one, with a golden ticket in it if there are any, and opens it.</summary>
public sealed class ShowMarzelBarDialogAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (JXGameStateManager.Instance.OrNull() is not { } states) return;
        if (states.CurrentState.OrNull() is not MainState) states.PopGameState(); // the place itself stays
        if (MarzelBarManager.Instance.OrNull() is { } bars)
        {
            bars.AwardMarzelBar(1, SourceType.FTUE);
            bars.ForceGoldenTicket();
        }

        MarzelBarState.Open();
    }
}
