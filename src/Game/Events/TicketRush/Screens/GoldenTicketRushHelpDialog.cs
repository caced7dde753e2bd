using static Stage.Ui;

/// <summary>How the fair goes: a picture and a few words for the part of the way on which the player is.</summary>
/// <param name="isHowToPlay">He has asked; otherwise it comes with the next part of the way.</param>
public sealed class GoldenTicketRushHelpDialog(bool isHowToPlay = false) : ModalDialog, IHidesHud, IHasLayout
{
    public static GoldenTicketRushHelpDialog Example => new();

    public Element Layout()
    {
        var fair = GoldenTicketManager.Instance;
        var (leg, version) = (Math.Clamp(fair.OrNull()?.RushHelper.Leg ?? 1, 1, 3), fair.OrNull()?.UsingV2 == true ? "_V2" : "");
        var (first, golden) =
            (FairGoal.PictureOf(fair.OrNull()?.ActiveTimeframe?.baseLEItemId), FairGoal.PictureOf(fair.OrNull()?.ActiveTimeframe?.eliteLEItemId));
        return Notice("violet", Say(isHowToPlay || leg == 1 ? "GoldenTicketRush-HelpDialog_Title" : "GoldenTicketRush-HelpDialog_Welcome"),
            leg == 1 ? Icon(first, 190) : Row(24, Icon(first, 170), Mark("arrow-right", 34, TextStyle.SoftInk), Icon(golden, 170)),
            Text(Say($"GoldenTicketRush-HelpDialog_Leg{leg}{version}")).Sized(460, 84),
            Row(14, Icon("fair-candle-2", 62), Text(Say("GoldenTicketRush-HelpDialog_Candle"), TextStyle.Note).Sized(380, 52)),
            Button("green", Say("OK"), 240, 72).OnEnter().Answers("OK", true, "click_close"));
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (GoldenTicketManager.Instance.OrNull() is not { } fair) return;
        if (isHowToPlay)
            this.CountAs($"how_to_play_leg{fair.RushHelper.Leg}_v{(fair.UsingV2 ? 2 : 1)}", "", "", fair.GetLastUnlockedLevel()?.name ?? "");
        else if (fair.UsingV2 && fair.RushHelper.Leg == 2) this.CountAs("golden_ticket_leg2_start_new");
    }
}
