using static Stage.Ui;

/// <summary>The time without counting is over.</summary>
public class UnlimitedLifeExpiredDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Dialog("rose", QLoc.T("Dialogs", "Confirmation_UnlimLife_Header"), Column(
        16, Space(440, 8), Icon("heart-endless", 120), Text(QLoc.T("Dialogs", "UnlimitedLifeExpired_Body_NoStore")), Space(0, 2),
        Button("green", QLoc.T("Dialogs", "UnlimitedLifeExpired_OK"), 220, 72).With<Button>(static go => go.IsDefault = true).Answers("OK", true)), 580, canClose: false);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        (Kingdom, Phylum, ClassValue, Family) = ($"{MapRegionManager.Instance.OrNull()?.GetCurrentRegion() + 1 ?? -1}", "Infinite_Life_expiry", "view", "");
        Genus = GameProgressManager.GetLastUnlockedLevelName();
    }
}
