/// <summary>What is in a sweet: one of the six rewards of its row, or Pikko.</summary>
public enum TestYourLuckRoundResult
{
    Bomb = 0,
    Reward1 = 1,
    Reward2 = 2,
    Reward3 = 3,
    Reward4 = 4,
    Reward5 = 5,
    Reward6 = 6,
    Error = 7,
}
