using static Stage.Ui;

/// <summary>The opening: Marzel's house, his drawings of what it could be, and how they become real.</summary>
[TemplateBook]
public static class FirstTimeIntro
{
    public const string Path = "UITemplateFolder/FirstTimeIntro";

    private const string Package = "BootstrapIntro";

    private static readonly Vector2 _page = new(1280, 720);
    private static readonly Color _shade = Color.Hex("3A3560").Fade(.85f);

    /// <summary>What stands in the room and where, the hindmost first.</summary>
    private static readonly (string Name, float X, float Y)[] _furniture =
    [
        ("curtains-roses", 411, 154), ("picture-pear", 766, 176), ("shelf-planks", 1076, 206), ("hearth-brick", 1076, 546),
        ("rug-braided", 660, 628), ("plant-lemon-tree", 236, 610), ("lamp-linen", 860, 604), ("armchair-winged", 652, 626),
    ];

    /// <summary>Whoever starts the game for a player wants it; a start that plays by itself begins at the title.</summary>
    public static bool IsWanted { get; set; }

    public static void Register() => Templates.Add(Path, Build);

    /// <summary>The pages of the story, each with its picture and its words.</summary>
    public static SceneObject[] Pages(SceneObject root) =>
    [
        Page(root, "House", "title", static page => Stand(page, "marzel", "wave", 330, 92, 330)),
        Page(root, "Drawings", "living-room", static page =>
        {
            foreach (var (name, x, y) in _furniture) HousePictures.Put(page, name + "-pencil", x, y);
            Stand(page, "marzel", "work", 400, 96, 270);
        }),
        Page(root, "Real", "living-room", static page =>
        {
            Colour(page);
            Stand(page, "marzel", "cheer", 400, 96, 270);
        }),
    ];

    private static void Build(SceneObject root)
    {
        root.Add<Panel>();
        var pages = Pages(root);
        for (var i = 0; i < pages.Length; i++) pages[i].Add<Panel>(panel => panel.Depth = -i); // each lies on the next one
        var cover = root.AddChild("Cover", static cover =>
        {
            cover.Add<Panel>(static panel => panel.Depth = 2); // over the button, too
            cover.AddChild("Paper").Add<FlatWidget>(static paper => (paper.Width, paper.Height, paper.Color) = (4000, 4000, Color.White));
        });
        var skip = Button("white", "", 120).Named("Skip").With<Button>(static skip => skip.IsDefault = true).Add<JXButtonCallDelegate>()
            .Do(static skip => skip.GetBelow<Label>(true)!.Object.Add<JXLocLabel>(static label => (label.LocPackage, label.LocKey) = (Package, "Skip")))
            .Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(1, 1), new(-110, -46))).Add<Panel>(static panel => panel.Depth = 1).Build(root);
        root.Add<FirstTimeIntroSequence>(intro =>
        {
            root.AddChild("Paper", paper =>
            {
                paper.Add<HitArea>(static area => area.Size = new(4000, 4000, 0));
                paper.Add<Button>(button => button.Clicked += intro.TurnPage);
            });
            intro.IntroObjects = pages;
            intro.IntroDurations = [5, 5, 7.5f];
            intro.SkipButtons = [skip.Get<JXButtonCallDelegate>()!];
            intro.introAudio = Sounds.Find("music/room");
            intro.fg = cover.Add<FadeGroup>();
        });
    }

    private static SceneObject Page(SceneObject root, string name, string background, Action<SceneObject> fill) => root.AddChild(name, page =>
    {
        page.AddChild("Picture", picture =>
        {
            picture.Add<CoversScreen>(static cover => cover.Size = _page);
            picture.AddChild(background).Add<PictureWidget>(widget => (widget.PictureName, widget.Width, widget.Height) = (background, _page.X, _page.Y));
            fill(picture);
        });
        var foot = page.AddChild("Foot", static foot => foot.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(.5f, 0), new(0, 48))));
        Frame("panel-medium", 34, 14, Text("", TextStyle.Lead).Add<JXLocLabel>(label => (label.LocPackage, label.LocKey) = (Package, name)))
            .Shape(static box => box.MostWidth = MathF.Min(940, UiRoot.ScreenSize.X - 40)).Build(foot);
    });

    /// <summary>One drawing after the other becomes real.</summary>
    private static void Colour(SceneObject page)
    {
        var clip = new Clip("Colouring", 5);
        for (var i = 0; i < _furniture.Length; i++)
        {
            var (name, x, y) = _furniture[i];
            var start = 1 + i * .4f;
            HousePictures.Put(page, name + "-pencil", x, y);
            HousePictures.Put(page, name, x, y);
            clip.Fade(name, (0, 0), (start, 0), (start + .5f, 1)).Fade(name + "-pencil", (0, 1), (start + .3f, 1), (start + .8f, 0));
        }

        page.Add<Animator>(animator => animator.Table = new AnimatorTable(new AnimatorState(clip.Name, clip)));
    }

    private static void Stand(SceneObject page, string figure, string move, float x, float y, float height) => page.AddChild(figure, place =>
    {
        place.LocalPosition = new(x - _page.X / 2, y - _page.Y / 2, 0);
        place.Add<StaysInView>(view => (view.Place, view.HalfWidth) = (x - _page.X / 2, height * .44f));
        place.AddChild("Shadow")
            .Add<PictureWidget>(shade => (shade.PictureName, shade.Width, shade.Height, shade.Color) = ("SoftLight", height * .66f, height * .13f, _shade));
        place.AddChild("Figure").Add<FigureWidget>(widget =>
        {
            (widget.Figure, widget.Pivot, widget.Height) = (figure, Pivot.Bottom, height);
            widget.Puppet?.Play(move);
        });
    });
}
