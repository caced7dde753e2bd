/// <summary>The crowns that the player has won for his squad this week. It has counted the new ones already, and shows them when they arrive.</summary>
public sealed class CrownPurse : RewardPurse
{
    /// <summary>That many are on their way.</summary>
    public int New { get; set; }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        var crowns = (int)(SquadsManager.Instance.OrNull()?.SquadsMember?.Score ?? New);
        Hold(Math.Max(0, crowns - New));
        SetAmount(crowns);
    }
}
