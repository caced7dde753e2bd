/*
 * Registers four templates under the names held in the constants, each with a builder that fills a
 * root element. The cell's builder hands its parts to the fields of PowerupCellV2, which drives
 * them later and makes the popup from its own template. Popup and sheet each carry a view model,
 * bound by property name, and an animator that waits for the triggers "In" and "Out".
 */
using static Stage.Ui;

/// <summary>
/// The tools beside the board: their cells, and what is seen while one is in the player's hand: the tool over its place, and a sheet that says
/// what it does.
/// </summary>
[TemplateBook]
internal static class PowerupTemplates
{
    public const string Popup = "UITemplateFolder/PowerupPopup";
    public const string Overlay = "UITemplateFolder/PowerupOverlay";

    public const string Cell = "UITemplateFolder/PowerupCell";
    public const string LockedCell = "UITemplateFolder/LockedPowerupCell";

    /// <summary>What a tool does stands so far over its place.</summary>
    public const float Above = 152;

    private const float CellSize = 74;
    private const float ToolSize = 50;
    /// <summary>
    /// The panel of the tool in hand; the sheet takes one less, so that the two do not share a
    /// depth.
    /// </summary>
    private const int Depth = 70;

    public static void Register()
    {
        Templates.Add(Cell, static root =>
        {
            // The popup is looked up when this builder runs, and its template is registered
            // further down, under the same constant.
            var cell = root.Add<PowerupCellV2>(static cell => cell._powerupPopupPrefab = Templates.Find(Popup));
            // Each part is put into a field of the cell as it is built, so a part left out here
            // leaves its field unset. The second picture lies over the first with the same size
            // and is filled from the bottom up, as the cooldown. The tool and the green plus both
            // lead to OnPowerUpPressed, so buying and using take the same way in.
            Press("square-white", Stack(
                    Icon("", ToolSize).Named("Tool").With<PictureWidget>(picture => cell._picture = picture),
                    Icon("", ToolSize)
                        .Named("Back")
                        .With<PictureWidget>(picture =>
                            (cell._cooldownSprite, picture.Fill, picture.Direction) = (picture, PictureFill.Filled, FillDirection.BottomToTop))), CellSize)
                .With<Button>(button => cell._usePowerupButton = button).OnClick(cell.OnPowerUpPressed)
                .Over(.86f, .94f, Badge("", "green").Named("Count").Do(count => cell._inventory = count))
                .Over(.86f, .92f,
                    Press("round-green", Mark("plus", 15, TextStyle.Cream), 29).Named("Buy").OnClick(cell.OnPowerUpPressed).Do(buy => cell._buyButton = buy))
                .Over(.5f, 0, Chip("blue", "", "", 24).Named("Wait").Do(wait => cell._cooldown = wait), 0, 2)
                .Over(.3f, .04f, Chip("red", "", "", 20).Named("Sale").Do(sale => cell._sale = sale)) // clear of the counts of its neighbours
                .Add<CreateTooltip>().Fill(root);
        });
        Templates.Add(LockedCell, static root =>
        {
            var cell = root.Add<LockedPowerupCell>();
            // A locked tool keeps the height of an open one, 74, so the places line up, and a tap
            // only calls Explain.
            new Element("", static box => box.FixedHeight = CellSize).Add<PictureWidget>(static face => face.PictureName = "square-disabled")
                .Over(.5f, .46f, Mark("padlock", 30, TextStyle.SoftInk)).Add<HitArea>().Add<Button>().OnClick(cell.Explain).Fill(root);
        });
        Templates.Add(Popup, static root =>
        {
            root.Add<Panel>(static panel => panel.Depth = Depth);
            root.Add<PowerupPopupViewModel>();
            Icon("", 66).Named("Tool").ShowsPicture(nameof(PowerupPopupViewModel.PowerupSprite)).Build(root);
            // PowerupCellV2 sends "In" on Select: the tool grows from .2 to full size in .2
            // seconds, then goes over to "There", where it moves by 8 and back in .9 seconds. On
            // "Out" it shrinks in .1 seconds, the same time that the cell's _delay waits before it
            // destroys the popup. Change both together, or the shrinking is cut short.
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
            // Title and description follow the model, and the chip with the way to the chest is
            // there only while CountsNow holds. The whole sheet is a button that calls OnTap by
            // name, which cancels the use of the tool.
            Frame("panel-medium", 26, 14, Column(2,
                Text("", TextStyle.Headline.Sized(26)).Shows(nameof(PowerupOverlayViewModel.PowerupTitle)),
                Text("").Shows(nameof(PowerupOverlayViewModel.PowerupDescription)).Sized(230))).Named("Sheet")
                .Over(.5f, 0,
                    Chip("white", "", "chest-wood", 32).Shows(nameof(PowerupOverlayViewModel.WayToChest)).ShownIf(nameof(PowerupOverlayViewModel.CountsNow)),
                    0, -8)
                .Add<HitArea>().Add<Button>().Calls(nameof(PowerupOverlayViewModel.OnTap)).Build(root);
            // The sheet is switched off in "Away" and on again at the start of "Coming", where it
            // is also set to its height. Unlike the popup, it goes from "Going" back to "Away"
            // after .15 seconds, so it is hidden again and can come once more.
            root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                    new("Away", new Clip("Away", .01f).Switch("Sheet", (0, false))),
                    new(
                        "Coming",
                        new Clip("Coming", .25f)
                            .Between(Ease.OutBack)
                            .Switch("Sheet", (0, true))
                            .Move("Sheet", (0, 0, Above))
                            .Scale("Sheet", (0, .2f), (.25f, 1))),
                    new("Going", new Clip("Going", .15f).Scale("Sheet", (0, 1), (.15f, .01f)), "Away"))
                .On("In", "Coming").On("Out", "Going"));
        });
    }
}
