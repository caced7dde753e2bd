using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>
/// What shows by itself what is the case, in the game itself: whether there is a connection, enough gold, so many stars. The switches and buttons change it.
/// </summary>
[TemplateBook]
internal static class Signs
{
    private const int Enough = 100;

    private static string Gold => GameProtoDatabase.GetHardCostCurrencyName();

    public static void Register() => Scenes.Add("Signs", static () =>
    {
        Scenes.LoadBeside(JXBootstrap.Scene);
        JXEntityChunkManager.OnPostLoadAddedEntitiesComplete += static () => WidgetShelf.Sheet(
            "What is the case",
            (
                "One thing with a connection, another without",
                Column(8, Row(0, Icon("friends", 56), Icon("no-connection", 56)).Do(static both => both.Add<JXNetStatusSwitcher>(switcher =>
                    (switcher.EnableWhenOnline, switcher.EnableWhenOffline, switcher.MillisecondsBetweenChecks) = (both.Children[0],
                        both.Children[1], 100))), Connection())),
            ("A sign that turns round without one", Column(0, Mark("arrow-up", 64, TextStyle.Ink).Named("Sign")).Do(static post =>
            {
                post.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                    new("On", new Clip("On", .4f).Turn("Sign", (0, 180), (.4f, 0))), new("Off", new Clip("Off", .4f).Turn("Sign", (0, 0), (.4f, 180))))
                    .When("offline", true, "Off")
                    .When("offline", false, "On"));
                post.Add<ComingSoonSignController>();
            })),
            ("There while the player has enough", Column(8, Icon("coin", 56).Do(static coin => coin.Add<ToggleActivateByResource>(static own =>
                (own.inventoryName, own.resourceName, own.amount) = (JXInventoryManager.CurrencyInventoryName, Gold, Enough))), Row(
                    8, Give("+", Enough), Give("-", -Enough)))),
            ("The stars of a level", Row(4, Star(), Star(), Star()).Do(static row =>
            {
                var stars = row.Add<MasteryWidget>(own => own.Stars = [.. row.Children.Select(static star => star.GetBelow<PictureWidget>(true)!)]);
                var count = 0;
                row.Every(1, () => stars.SetStars(count++ % 4, false, false));
            })),
            ("The system it runs on", Row(0, [.. Enum.GetValues<MachineSystem>().Select(static system =>
                Text($"{system}", TextStyle.Headline).Do(own => own.Add<VisibleOnPlatform>(one => one.TargetPlatforms = [system])))])),
            (
                "The HUD makes room, and comes back",
                Column(
                    8,
                    Chip("white", "12", "coin")
                        .Add<HUDTween>(static chip => (chip.performPositionTransition, chip.performScaleTransition, chip.deployScale) = (false, true, default)),
                    Row(8, Button("white", "Go", 70).Named("Go"), Button("white", "Come", 70).Named("Come"))).Do(static place =>
                    {
                        var hud = place.Add<GenericTweenDialog>();
                        place.Find("Go")!.GetBelow<Button>(true)!.Clicked += hud.DoStartTween;
                        place.Find("Come")!.GetBelow<Button>(true)!.Clicked += hud.DoEndTween;
                    })),
            ("Three lanterns: one setting is on", Row(8, There("rux_enabled"), There("witch_drop_enabled"), Icon("lantern-lit", 48).Add<VisibleOnDevOnly>())),
            (
                "A picture and what belongs to it",
                Row(8, Icon("coin", 50).ShowsPicture(nameof(RewardCellViewModel.Sprite)), Text("", TextStyle.Figure).Shows(nameof(RewardCellViewModel.Label)))
                    .Add<RewardCellViewModel>()
                    .Do(static cell =>
                        cell.Get<RewardCellViewModel>()!.CallLater(.1f, () => cell.Get<RewardCellViewModel>()!.Initialize(null, ["heart", "x3"])))))
            .Build(UiRoot.Create().Object);
    });

    private static Element Connection() =>
        Switch(Packages.IsOnline).With<Toggle>(static line => line.Changed += static isOn => Packages.Net!.NetStatus.IsOnline = isOn);

    private static Element Give(string sign, int gold) =>
        Button("white", sign, 60).OnClick(() => InventoryHelper.AddItem(JXInventoryManager.CurrencyInventoryName, Gold, gold));

    private static Element There(string setting) => Icon("lantern-lit", 48).Add<ABTestEnabler>(own => own.Setting = setting);

    private static Element Star() => Icon("star", 48).With<PictureWidget>(static star => star.Fill = PictureFill.Filled);
}
