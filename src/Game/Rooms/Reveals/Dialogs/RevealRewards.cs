using static Stage.Ui;

/// <summary>How the rewards of a secret look, and how they fly to their purses.</summary>
internal static class RevealRewards
{
    public static Element Cell() => Column(2,
        Icon("", 62).ShowsPicture(nameof(FactoryRevealDialogRewardCell.Icon)),
        Text("", TextStyle.Figure.Sized(24)).Shows(nameof(FactoryRevealDialogRewardCell.Amount)));

    public static void AddFlight(SceneObject dialog) => dialog.AddChild("Flight").Add<DooberParams>(static flight =>
    {
        flight.Position = new((0, 0), (.15f, .02f), (.7f, 1)) { Between = Ease.InOutSine };
        flight.ScaleCurve = new((0, 1), (.15f, 1.2f), (.7f, .5f));
        flight.CollectSfx = "sfx_coin_pop_01";
    });
}
