using static Stage.Ui;

/// <summary>What is seen while a tool is in the player's hand: the tool over its place, and a sheet that says what it does.</summary>
[TemplateBook]
internal static class PowerupTemplates
{
    public const string Popup = "UITemplateFolder/PowerupPopup";
    public const string Overlay = "UITemplateFolder/PowerupOverlay";

    private const int Depth = 70;
    private const float Above = 152;

    public static void Register()
    {
        Templates.Add(Popup, static root =>
        {
            root.Add<Panel>(static panel => panel.Depth = Depth);
            root.Add<PowerupPopupViewModel>();
            Icon("", 66).Named("Tool").ShowsPicture(nameof(PowerupPopupViewModel.PowerupSprite)).Build(root);
            root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                    new("Away"), new("Coming", new Clip("Coming", .2f).Between(Ease.OutBack).Scale("Tool", (0, .2f), (.2f, 1)), "There"),
                    new("There", new Clip("There", .9f, true).Move("Tool", (0, 0, 0), (.45f, 0, 8), (.9f, 0, 0))),
                    new("Going", new Clip("Going", .1f).Scale("Tool", (0, 1), (.1f, .01f))))
                .On("In", "Coming").On("Out", "Going"));
        });
        Templates.Add(Overlay, static root =>
        {
            root.Add<Panel>(static panel => panel.Depth = Depth - 1);
            root.Add<PowerupOverlayViewModel>();
            Frame("panel-medium", 26, 14, Column(2,
                Text("", TextStyle.Headline.Sized(26)).Shows(nameof(PowerupOverlayViewModel.PowerupTitle)),
                Text("").Shows(nameof(PowerupOverlayViewModel.PowerupDescription)).Sized(230))).Named("Sheet")
                .Add<HitArea>().Add<Button>().Calls(nameof(PowerupOverlayViewModel.OnTap)).Build(root);
            root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                    new("Away", new Clip("Away", .01f).Switch("Sheet", (0, false))), new("Coming", new Clip("Coming", .25f).Between(Ease.OutBack).Switch("Sheet", (0, true)).Move("Sheet", (0, 0, Above)).Scale("Sheet", (0, .2f), (.25f, 1))),
                    new("Going", new Clip("Going", .15f).Scale("Sheet", (0, 1), (.15f, .01f)), "Away"))
                .On("In", "Coming").On("Out", "Going"));
        });
    }
}
