/*
 * Builds the scene of the opening dialog and the table of clips that moves it. Layout gives things
 * their names and the clips find them by path, so a renamed element needs its paths changed as
 * well. While building, callbacks fill the fields, cells and purses that the logic of the dialog
 * works with, so Layout has to come before Setup. The logic then only plays "Intro" or sets a
 * trigger, and the table runs on from there by itself.
 */
using static Stage.Ui;

/// <summary>The bar in warm light: how it comes, tears open, and leaves again.</summary>
public sealed partial class MarzelBarOpenDialog : IHasLayout
{
    private const float BarHeight = 372;
    /// <summary>
    /// The bar comes down from this height in "Intro" and leaves as far below in "TapToCollect".
    /// </summary>
    private const float Away = 700;
    /// <summary>
    /// "Moving" is the child that Moving() puts between a place and its things. Clips move that
    /// child, so their coordinates start from 0 wherever the layout has put the place.
    /// </summary>
    private const string Bar = "Bar/Moving", Paper = "Bar/Moving/Bar/Body", Prizes = "Prizes/Moving";

    /// <summary>
    /// The index is the number of prizes: _places[2] has the spots for two, left and right. Layout
    /// makes one cell fewer than there are rows, which is three. A fourth prize needs a row here
    /// and a trigger "Prize4" in Motion.
    /// </summary>
    private static readonly Vector2[][] _places = [[], [new(0, 222)], [new(-176, 176), new(176, 176)], [new(-216, 124), new(0, 226), new(216, 124)]];

    private Animator _motion = null!;
    private Button _open = null!;
    private Button _take = null!;
    private ParticleSystem _sparks = null!;

    /// <summary>The friend who gave the bar stands beside it until it is open.</summary>
    private SceneObject _giver = null!;

    /// <summary>Comes when something for the board does.</summary>
    private SceneObject _tools = null!;

    /// <summary>
    /// "Intro" runs on into "Rests", which loops until a prize trigger comes; both prize states run
    /// on into "Waits", which loops until "TapToCollect". One to three prizes share a clip, as
    /// their places are set in code, and only the ticket has its own, with the ribbon.
    /// "TapToCollect" names no successor: the dialog then plays "Intro" again or closes. "Intro"
    /// switches off rays, prizes, button and ribbon, so that nothing is left over from the bar
    /// before.
    /// </summary>
    private static AnimatorTable Motion => new AnimatorTable(
            new("Intro", new Clip("Intro", .8f).Show(Paper, (0, "marzelbar-closed")).Switch(Bar, (0, true))
                .Switch("Rays", (0, false)).Switch(Prizes, (0, false)).Switch("Take", (0, false)).Switch("Ribbon", (0, false))
                .Between(Ease.OutBack).Move(Bar, (0, 0, Away), (.6f, 0, 0)).Turn(Bar, (0, -24), (.6f, 0)).Scale("Hint", (0, 0), (.55f, 0), (.8f, 1)), "Rests"),
            new(
                "Rests",
                new Clip("Rests", 2.6f, true)
                    .Turn(Bar, (0, 0), (1.7f, 0), (1.8f, 4), (1.95f, -4), (2.1f, 3), (2.25f, -2), (2.4f, 0), (2.6f, 0))
                    .Scale("Light", (0, 1), (1.3f, 1.08f), (2.6f, 1))),
            new("Prize", Opens("Prize"), "Waits"),
            new(
                "PrizeGT",
                Opens("PrizeGT").Switch("Ribbon", (0, false), (.9f, true)).Between(Ease.OutBack).Scale("Ribbon", (0, 0), (.9f, 0), (1.3f, 1)),
                "Waits"),
            new(
                "Waits",
                new Clip("Waits", 3, true)
                    .Scale("Hint", (0, 0))
                    .Scale("Light", (0, 1.35f))
                    .Move(Prizes, (0, 0, 0), (1.5f, 0, 9), (3, 0, 0))
                    .Scale("Take", (0, 1), (1.5f, 1.03f), (3, 1))),
            new("TapToCollect", new Clip("TapToCollect", .6f).Switch(Prizes, (0, false)).Switch("Take", (0, false)).Switch("Ribbon", (0, false))
                .Switch("Rays", (0, true), (.3f, false)).Switch(Bar, (0, true), (.6f, false))
                .Scale("Hint", (0, 0))
                .Scale("Light", (0, 1.35f), (.6f, 1))
                .Scale("Rays", (0, 1), (.3f, 0))
                .Between(Ease.InBack)
                .Move(Bar, (0, 0, 0), (.6f, 0, -Away))
                .Turn(Bar, (0, 0), (.6f, 14))))
        .On("Intro", "Intro").On("Prize1", "Prize").On("Prize2", "Prize").On("Prize3", "Prize").On("PrizeGT", "PrizeGT").On("TapToCollect", "TapToCollect");

    /// <summary>
    /// Each prize plate adds itself to _cells as it is built, in the order in which places are
    /// given out later. The scene is meant to be built once for a dialog: building it again would
    /// add cells and purses to those already listed.
    /// </summary>
    public Element Layout() => new Element("Scene", static box => (box.FixedWidth, box.FixedHeight) = (940, 720))
        .Over(.5f, .5f,
            Icon("SoftLight", 760)
                .With<PictureWidget>(static light => (light.Color, light.Alpha, light.Depth) = (Color.Hex("FFE9A0"), .55f, -2))
                .Named("Light"))
        .Over(.5f, .5f, new Element("Rays").Do(BuildRays))
        .Over(.5f, .517f, Moving("Bar", Icon("marzelbar-closed", BarHeight).AsButton().Named("Bar").OnClick(ClickOpen).With<Button>(bar => _open = bar)))
        .Over(.5f, .5f, new Element("Sparks").Do(BuildSparks))
        .Over(.77f, .314f, Speech(Say("MarzelBarDialog_TapToOpen"), 230, .2f).Named("Hint"))
        .Over(.22f, .314f, Stack().Named("Giver").Do(giver => _giver = giver))
        .Over(.5f, .5f,
            Moving("Prizes", [.. Enumerable.Range(1, _places.Length - 1).Select(_ => MarzelBarLootItem.Layout().With<MarzelBarLootItem>(_cells.Add))]))
        .Over(.5f, .08f, Ribbon("gold", Say("MarzelBarDialog_GoldenTicket")))
        .Over(.5f, .892f, Button("green", " ", 260, 76).Named("Take").OnClick(ClickToCollect).With<Button>(take => _take = take))
        .Do(scene =>
        {
            // The animator sits on the scene, so the paths in the table start below it.
            _motion = scene.Add<Animator>(static animator => animator.Table = Motion);
            // The corners hang on the scene's parent, beside the scene and not in it. Their
            // offsets lead inwards: negative from a corner at 1, positive from one at 0.
            Corner(scene.Parent!, new(1, 1), new(-52, -48), Close().OnClick(ClickClose));
            Corner(scene.Parent!,
                new(1, 1),
                new(-100, -48),
                Row(20, Purse(SugarMachineManager.InventoryId, "sugar"), Purse(GameProtoDatabase.GetHardCostCurrencyName(), "coin"))
                    .Shape(static box => box.Pivot = Pivot.Right));
            Corner(scene.Parent!,
                new(0, 1),
                new(52, -48),
                Press("round-white", Text("?", TextStyle.Figure), 56).Named("Help").OnClick(static () => DoModal<MarzelBarBenefitsDialog>()));
            // This purse isn't in _purses, so it is neither held back while prizes are shown nor a
            // target for them.
            Corner(scene.Parent!, default, new(100, 54), MarzelBarHud.Layout());
            // For prizes that have no purse here. ShowTools replaces picture and amount before it
            // is seen.
            Corner(scene.Parent!, new(1, 0), new(-100, 54), Ui.Purse("shovel", " ", false, 120).Named("Tools").Do(tools => (_tools = tools).IsActive = false));
        });

    /// <summary>
    /// The paper tears at .36 and is open at .8, when the rays appear; the prizes follow at .82,
    /// and the button grows from 1.7 to 2. TearingTime and CollectDelay in the dialog's logic match
    /// .8 and 2, so change them together, or sound and sparks miss the opening and the button takes
    /// clicks too early or too late.
    /// </summary>
    private static Clip Opens(string name) => new Clip(name, 2)
        .Show(Paper, (0, "marzelbar-closed"), (.36f, "marzelbar-torn"), (.8f, "marzelbar-open"))
        .Switch("Rays", (0, false), (.8f, true)).Switch(Prizes, (0, false), (.82f, true)).Switch("Take", (0, false), (1.7f, true))
        .Scale("Hint", (0, 1), (.12f, 0)).Turn(Bar, (0, 0), (.08f, 5), (.18f, -5), (.28f, 4), (.36f, 0), (.46f, -3), (.56f, 3), (.66f, -3), (.76f, 0))
        .Scale(Paper, (0, 1, 1), (.3f, 1.05f, .94f), (.4f, .96f, 1.07f), (.55f, 1, 1), (.74f, 1.08f, .9f), (.88f, .95f, 1.12f), (1.1f, 1, 1))
        .Scale("Light", (0, 1), (.74f, .9f), (1, 1.5f), (1.5f, 1.35f)).Between(Ease.OutBack).Scale("Rays", (0, 0), (.8f, 0), (1.3f, 1))
        .Move(Prizes, (0, 0, -150), (.82f, 0, -150), (1.3f, 0, 0)).Scale(Prizes, (0, .1f), (.82f, .1f), (1.3f, 1)).Scale("Take", (0, 0), (1.7f, 0), (2, 1));

    /// <summary>What clips move, the layout leaves alone.</summary>
    private static Element Moving(string name, params Element[] things) => new Element(name).Do(place => place.AddChild("Moving", moving =>
    {
        foreach (var thing in things) thing.Build(moving);
    }));

    /// <summary>Wedges of light that turn slowly.</summary>
    private static void BuildRays(SceneObject rays)
    {
        const int count = 9;
        rays.AddChild("Turning", static turning =>
        {
            turning.Add<Turning>(static slowly => slowly.DegreesPerSecond = 7);
            for (var i = 0; i < count; i++)
                turning.AddChild("Ray", ray =>
                {
                    // Nine wedges stand 40 degrees apart: 0, 40, 80 and so on up to 320. The float
                    // keeps the fraction for counts that don't divide 360. Each hangs by its top,
                    // so all turn about one centre.
                    ray.Angle = i * 360f / count;
                    ray.Add<PictureWidget>(static light =>
                        (light.PictureName, light.Pivot, light.Width, light.Height, light.Color, light.Depth) = ("stage-light", Pivot.Top, 210, 420,
                            Color.Hex("FFF2B8"), -1));
                });
        });
    }

    private static void Corner(SceneObject dialog, Vector2 corner, Vector2 offset, Element content) =>
        content.Build(dialog.AddChild("Corner", place => place.Add<ScreenCorner>(at => (at.Corner, at.Offset) = (corner, offset))));

    private void ShowGiver(InventoryItem? bar)
    {
        // Runs over a copy, because destroying a child may change the collection it is in.
        foreach (var child in _giver.Children.ToArray()) child.Destroy();
        // A friend who can't be found is left out, and the place stays empty.
        if (bar is { Source: SourceType.Friend } && SocialManager.GetFriendByUserId(bar.AdditionalData) is { } friend)
            Column(8, FacePictureUpdater.Layout(96, friend), Frame("pill", 16, 4, Text(friend.ContextSensitiveName, TextStyle.Body).AsWritten()))
                .Named("Friend")
                .Build(_giver);
    }

    /// <summary>
    /// Every purse made here is listed in _purses, where ClickOpen holds its amount back and Fly
    /// looks for the one that fits the prize.
    /// </summary>
    private Element Purse(string currency, string icon) => CurrencyWidget.Purse<CurrencyWidget>(currency, icon).With<CurrencyWidget>(_purses.Add);

    private void BuildSparks(SceneObject place)
    {
        place.Add<UIVisualEffectRenderQueue>();
        // It doesn't play when it is added: Show starts it once the paper is open.
        _sparks = place.Add<ParticleSystem>(static sparks =>
        {
            (sparks.Picture, sparks.PlaysAtOnce, sparks.Lifetime, sparks.Size, sparks.Speed) =
                (PictureAtlas.Find("Spark"), false, new(.5f, 1.1f), new(12, 40), new(160, 620));
            (sparks.Turn, sparks.Spin, sparks.Shape, sparks.ShapeSize) = (new(0, 360), new(-120, 120), EmitterShape.Disc, new(90, 90));
            (sparks.Drag, sparks.Gravity, sparks.ColorOverLife) = (1.6f, new(0, -260), Gradient.Fade(0, .5f));
            (sparks.StartColor, sparks.OtherColor) = (Color.Hex("FFCF5C"), Color.White);
            sparks.Bursts.Add(new(0, 46));
        });
    }
}
