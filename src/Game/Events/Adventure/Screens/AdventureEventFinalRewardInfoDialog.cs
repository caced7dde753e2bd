using static Stage.Ui;

/// <summary>What is in the chest.</summary>
public sealed class AdventureEventFinalRewardInfoDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice("green", Say("CYOA_001_Chest_Title"), Icon("way-chest", 170), Text(Say("CYOA_001_Info3"), TextStyle.Lead),
        RewardCards.Row(AdventureEventFeatureManager.Instance.OrNull()?.GetEndEventRewards() ?? []), Button("green", Say("OK"), 180, 64).OnEnter().Answers("Close", countedAs: "close")).CanClose(countedAs: "close");

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        AdventureEventFeatureManager.Count(this, "cya_grand_prize");
    }
}
