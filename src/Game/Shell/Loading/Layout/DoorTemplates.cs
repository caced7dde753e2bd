using static Stage.Ui;

/// <summary>The doors that close over the game: Marzel's own with a wreath, the same with a hint for the time one waits, and a dark one.</summary>
[TemplateBook]
internal static class DoorTemplates
{
    /// <summary>Before all screens, but behind messages about the computer.</summary>
    private const int Depth = 20_000;

    private const float Wing = 640;
    private const float Height = 720;
    private const float Away = 720;

    /// <summary>With the windmill beside it, it has to be seen in a narrow window, too.</summary>
    private const float WidestHint = 830;

    /// <summary>Seconds. The player waits for every one of them, so the wings are quick; they start and land gently where he sees it.</summary>
    private const float Closing = .2f;

    private const float Opening = .26f;

    /// <summary>What says that one has to wait would only flicker on a door that opens again at once.</summary>
    private const float Patience = .3f;

    private const float Hidden = .01f;

    /// <summary>The wings overlap a little, so that no line of light falls through: whole pixels at each side, or their edges would be half clear.</summary>
    private const float Overlap = 2;

    /// <summary>Night never falls black here.</summary>
    public static Color Dusk => Color.Hex("2F2A4D");

    public static void Register()
    {
        Templates.Add("UITemplateFolder/LoadingTransitionStatic", static root => BuildDoor(root, false));
        Templates.Add("UITemplateFolder/LoadingTransitionAnimated", static root => BuildDoor(root, true));
        Templates.Add("UITemplateFolder/LoadingTransitionBlack", BuildBlack);
        Templates.Add(LoadingTransitionController.BandsAsset, static root =>
            root.Add<LoadingScreenLevelBandsData>(static data => data.levelLoadingScreens = HintBands.All()));
    }

    private static void BuildDoor(SceneObject root, bool hasHint)
    {
        AddDoor(root, new AnimatorTable(
            new("Closed"),
            new("Closing",
                new Clip("Closing", Closing)
                    .Between(Ease.OutQuad)
                    .Move("Wings/Left", (0, -Away, 0), (Closing, 0, 0))
                    .Move("Wings/Right", (0, Away, 0), (Closing, 0, 0))
                    .Scale("Below", (0, Hidden)).Call(Closing, nameof(LoadingTransitionController.DoorCloseHandler)), "Waiting"),
            new("Waiting", new Clip("Waiting", Patience + .2f).Between(Ease.OutBack).Scale("Below", (Patience, Hidden), (Patience + .2f, 1)), "Closed"),
            new("Opening",
                new Clip("Opening", Opening)
                    .Between(Ease.InOutSine)
                    .Move("Wings/Left", (0, 0, 0), (Opening, -Away, 0))
                    .Move("Wings/Right", (0, 0, 0), (Opening, Away, 0))
                    .Scale("Below", (0, Hidden)).Call(Opening, nameof(LoadingTransitionController.DoorOpenHandler)), Blend: .08f)));
        var posters = root.Add<DoorPosters>();
        var wings = root.AddChild("Wings", static wings => wings.Add<CoversScreen>(static cover => cover.Size = new(Wing * 2, Height)));
        foreach (var (name, side) in (ReadOnlySpan<(string, int)>)[("left", -1), ("right", 1)])
            wings.AddChild(char.ToUpperInvariant(name[0]) + name[1..], wing =>
            {
                wing.LocalPosition = new(side * Wing / 2, 0, 0);
                wing.Add<PictureWidget>(picture => (picture.PictureName, picture.Width, picture.Height) = ("door-" + name, Wing + Overlap, Height));
                wing.Add<HitArea>(static area => area.Size = new(Wing, Height, 0));
                posters.AddNail(wing, side);
            });
        var below = root.AddChild("Below");
        below.Add<ScreenCorner>(static place => (place.Corner, place.Offset) = (new(.5f, 0), new(0, 60)));
        var windmill = LoadingSpinner.Windmill(hasHint ? 60 : 72).Do(turning => root.Get<LoadingTransitionController>()!.LoadingSpinner = turning);
        if (hasHint)
            Row(14,
                windmill,
                Frame("panel-medium", 32, 14, Text("").Shows(nameof(LoadingTransitionViewModel.Hint)))
                    .Shape(static box => box.MostWidth = WidestHint)
                    .ShownIf(nameof(LoadingTransitionViewModel.HasHint)))
                .Build(below);
        else windmill.Build(below);
    }

    private static void BuildBlack(SceneObject root)
    {
        AddDoor(root, new AnimatorTable(
            new("Closed"),
            new("Closing", new Clip("Closing", .3f).Fade("Dark", (0, 0), (.3f, 1)).Call(.3f, nameof(LoadingTransitionController.DoorCloseHandler))),
            new("Opening", new Clip("Opening", .4f).Fade("Dark", (0, 1), (.4f, 0)).Call(.4f, nameof(LoadingTransitionController.DoorOpenHandler)))));
        root.AddChild("Dark", static dark =>
        {
            dark.Add<CoversScreen>(static cover => cover.Size = new(Wing * 2, Height));
            dark.Add<FlatWidget>(static sheet => (sheet.Width, sheet.Height, sheet.Color) = (Wing * 2, Height, Dusk));
            dark.Add<HitArea>(static area => area.Size = new(Wing * 2, Height, 0));
        });
    }

    private static void AddDoor(SceneObject root, AnimatorTable motions)
    {
        root.Add<Panel>(static panel => panel.Depth = Depth);
        root.Add<LoadingTransitionController>(door => door.ViewModel = root.Add<LoadingTransitionViewModel>());
        root.Add<Animator>(animator => animator.Table = motions.On("In", "Closing").On("Out", "Opening"));
    }
}
