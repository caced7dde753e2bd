/// <summary>A prize that hangs on the wheel.</summary>
/// <param name="RewardCode">Which one it is, for the saved game: "j" for the biggest, else its sort and its place in that sort's list, "2_0".</param>
/// <param name="Cabin">In which cabin, from 0.</param>
public sealed record SpinTheWheelReward(string RewardCode, int Cabin)
{
    public const string JACKPOT_REWARD_CODE = "j";

    public bool IsJackpot => RewardCode == JACKPOT_REWARD_CODE;

    /// <summary>0 for the biggest prize, 1 to 3 for what is worth little, more, and much; -1 when the code makes no sense.</summary>
    public int Tier => IsJackpot ? 0 : Read().Tier;

    /// <summary>From 0, in the list of its sort.</summary>
    public int Index => IsJackpot ? 0 : Read().Index;

    private (int Tier, int Index) Read() =>
        RewardCode.Split('_') is [var tier, var index]
            && StringUtil.ParseInt(tier, -1) is >= 1 and <= 3 and var number
            && StringUtil.ParseInt(index, -1) is >= 0 and var place
            ? (number, place)
            : (-1, -1);
}
