using static Stage.Ui;

/// <summary>The time without counting is over.</summary>
public class UnlimitedLifeExpiredDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice(
        "rose", Say("GetLives_TitleSome"), Icon("heart", 120), Text(Say("UnlimitedLifeExpired_Body_NoStore")),
        Button("green", Say("UnlimitedLifeExpired_OK"), 220, 72).OnEnter().Answers("OK", true));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        (Kingdom, Phylum, ClassValue, Family) = ($"{MapRegionManager.Instance.OrNull()?.GetCurrentRegion() + 1 ?? -1}", "Infinite_Life_expiry", "view", "");
        Genus = GameProgressManager.GetLastUnlockedLevelName();
    }
}
