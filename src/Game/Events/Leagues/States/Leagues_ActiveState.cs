namespace MarzelMatch.Leagues.State;

/// <summary>The player's kite flies among the others.</summary>
public sealed class Leagues_ActiveState : Leagues_ValidPlayBaseState
{
    protected override void DoEntering()
    {
        base.DoEntering();
        SplunkLogEventTransition(kTransitionEnter);
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        SplunkLogEventTransition(kTransitionExit);
    }
}
