namespace MarzelMatch.Leagues.State;

/// <summary>The player's kite flies among the others.</summary>
public sealed class Leagues_ActiveState : Leagues_ValidPlayBaseState
{
    protected override bool IsReported => true;
}
