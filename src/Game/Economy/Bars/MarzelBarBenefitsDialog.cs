/*
 * Hands the shared about-layout a glowing opened bar, the names of its signs and an OK button that
 * answers "Close", which also takes Enter.
 */
using static Stage.Ui;

/// <summary>What the bars are good for: what else lies in their paper.</summary>
public sealed class MarzelBarBenefitsDialog : ModalDialog, IHasLayout
{
    public Element Layout()
    {
        string[] signs = ["sugar", "coin", "shovel"];
        // So there are three signs or four, the ticket's last.
        if (GoldenTicketManager.IsGoldenTicketFeatureAvailableWithDownload) signs = [.. signs, "golden-ticket"];
        return EventAbout.Layout("rose", "MarzelBarBenefits_",
            Stack(Icon("SoftLight", 380).With<PictureWidget>(static light => light.Color = Color.Hex("FFE9A0")), Icon("marzelbar-open", 270)).Sized(280, 320),
            signs,
            Button("green", Say("OK"), 240, 72).OnEnter().Answers("Close", true),
            tellsAll: true);
    }
}
