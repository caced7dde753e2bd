/// <summary>What came of a sweet.</summary>
/// <param name="Milestone">Which one the row has reached, from 0; -1 for none.</param>
public sealed record UnwrappedSweet(TestYourLuckRoundResult Result, GameReward? Reward = null, int Milestone = -1)
{
    public bool IsJackpot => Milestone == TestYourLuckContext.Jackpot;
}
