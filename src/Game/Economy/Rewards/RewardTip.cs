/// <summary>Says what a prize is, and what it is good for, to whoever rests the mouse on its picture. What lies on a button belongs to that.</summary>
public sealed class RewardTip : HoverTip
{
    public GameReward? Reward { get; set; }

    protected override string Words => Reward?.GetCardText() ?? "";

    protected override void OnFirstRun()
    {
        if (!Object.GetAbove<Button>().Exists()) Object.Add<HitArea>(static area => area.LetsPressesThrough = true);
    }
}
