using static Stage.Ui;

/// <summary>The sunflower in the garden has opened. Whoever likes goes and sees.</summary>
[Dialog(Results = ["Show"])]
public sealed class PrizeWheelUnlockedDialog : ModalDialog, IHidesHud, IHasLayout
{
    public Element Layout() => Notice(
        "gold", Say("PrizeWheel_Open_Title"),
        Stack(Icon("flower-wheel", 250), Icon("flower-seeds", 50)),
        Text(Say("PrizeWheel_Open"), TextStyle.Lead.Sized(21)).Sized(440),
        Row(16,
            Button("white", Say("PrizeWheel_Open_Later"), 150, 68).Answers("Close", true),
            Button("green", Say("PrizeWheel_Open_Go"), 210, 68).OnEnter().Answers("Show")));

    public override void OnClose()
    {
        base.OnClose();
        if (Result == "Show") PrizeWheelState.Open();
    }
}
