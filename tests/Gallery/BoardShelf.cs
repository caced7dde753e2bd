using System.Numerics;
using CoreRack;
using Stage;

namespace Gallery;

/// <summary>
/// What is ready for boards to come, on one of the game's: all stones are pointed out, a sign stays over its cell however wide the window is, and
/// below it, again and again, a blow pushes the fruit away. Paint flies from two pots at the sides. One fruit glows as if it were about to be
/// fetched, a copy of another bursts, and all of one colour are chosen, though they don't touch. Now and then all of one colour fly into a basket; a
/// sand glass asks to wait while the board is held up; in a corner lies the ground of a goal to which fruit is dragged, in another a plain one,
/// chequered in grey, and flowers at the side move as if the board scrolled.
/// </summary>
[TemplateBook]
internal static class BoardShelf
{
    private const string Blow = "RackArt/Effects/RackItem_Barrel_Fly";

    private static readonly Vector2 _middle = new(4, 1);

    public static void Register() => Scenes.Add("BoardShelf", static () =>
    {
        LevelStage.ScriptName = "level_020";
        Scenes.Load(LevelStage.SceneName);
        RackNotifications.Shown.WillCreateRackDef += static _ =>
        {
            JXDebugConsole.Instance.EvalInputString("skip lessons");
            new SceneObject("Ahead").Add<PerformancePrefabPreload>(static ahead => ahead.PrefabPreloadPaths = [Blow]);
        };
        RackNotifications.Shown.GameStartedAndPlayable += LayOut;
    });

    private static void LayOut()
    {
        var (rack, root) = (GameSession.Rack!, GameSession.RackView!._root);
        GameSession.RackView.CreateHighlightEffect(root.AddChild("Before", static place => place.LocalPosition = new(0, 0, -20)))!
            .Get<MeshRenderer>()!.SortingOrder =
            300;
        JXUIManager.Instance!.CurrentHud!.AddChild("Sign", static sign =>
        {
            sign.Add<TilePositionUI>().SetTilePosition(_middle.X, _middle.Y, _middle.X, _middle.Y);
            Ui.Chip("white", "Here").Build(sign);
        });
        root.Every(4, () => root.AddChild("Blow", static blow =>
        {
            blow.LocalPosition = new(_middle, 0);
            blow.Add<RackSpringTrigger>(static push =>
                (push.BurstLocation, push.TriggerDelaySeconds, push.BurstScale) = (RackSpringTrigger.BurstType.Local, .5f, .2f));
        }).DestroyAfter(2));
        root.Every(3, () => Burst(At(rack, 1, 1)));
        var glow = RackItem_BarrelDragger.Create(At(rack, 7, 1), 2);
        root.Every(1, () =>
        {
            if (!glow.Exists()) glow = RackItem_BarrelDragger.Create(At(rack, 7, 1), 2);
            else if (glow.HasFinished()) glow.OnFinished();
        });
        foreach (var x in (float[])[-1, 9])
        {
            var pot = root.AddChild("Pot", pot => (pot.LocalPosition, pot.Layer) = (new(x, 3, -15), root.Layer));
            pot.Add<SpriteRenderer>(static sprite =>
                (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find("paint-bucket-blue"), new(1), 300));
            pot.Add<PaintSplashPosOverride>();
        }

        var splashes = new PaintSplashes(rack, _middle);
        root.Every(1.5f, () =>
        {
            if (rack.GetPiece(new Vector2(4, 5)) is { } target)
                CoreRackUtilityLibrary.LaunchFruit(rack, splashes.Next(rack), target, 1, static (_, drop, _) => drop?.Destroy(0), null);
        });
        AddPlainGround(root);
        AddClouds(rack, root);
        AddPen(rack, root);
        AddWaiting(rack);
        root.Every(12, () => Gather(rack));
        var chosen = new RackFillSelection(rack);
        foreach (var piece in rack.PieceManager.RackPiecesList.OfType<RackPiece>())
            if (chosen.TryAdd(piece.Position)) piece.fruit.OrNull()?.SpriteChild.OrNull()?.AddMark("Chosen", "SelectionDot", y: .3f).SortingOrder = 300;
    }

    /// <summary>As if the board scrolled up and down: the further away, the less they move.</summary>
    private static void AddClouds(Rack rack, SceneObject root)
    {
        for (var i = 0; i < 3; i++)
            root.AddChild("Far", thing =>
            {
                (thing.LocalPosition, thing.Layer) = (new(9 + i * .7f, 5, -15), root.Layer);
                thing.Add<SpriteRenderer>(sprite =>
                    (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find("event-sunflower"), new(.8f - i * .2f), 300));
                thing.Add<VignetteScrollingController>(scroll => scroll.ScaleFactor = 1 - i * .35f);
            });
        root.Every(.05f, () => rack.Notifications.RaiseScrollingUpdate(MathF.Sin(StageClock.Now)));
    }

    /// <summary>In small, what a board without clothes would stand on.</summary>
    private static void AddPlainGround(SceneObject root)
    {
        for (var x = 0; x < 9; x++)
            for (var y = 0; y < 9; y++)
                root.AddChild("Plain", cell =>
                {
                    cell.LocalPosition = new(8.9f + x * .16f, 6.8f + y * .16f, -15);
                    cell.Add<SpriteRenderer>(sprite =>
                        (sprite.Picture, sprite.Size, sprite.Color, sprite.SortingOrder) = (PictureAtlas.Find("fill-white"), new(.16f),
                            RackView.GetBackgroundCellColor(x, y), 300));
                }).Layer = root.Layer;
    }

    /// <summary>A goal to whose ground the player would drag the fruit himself.</summary>
    private static void AddPen(Rack rack, SceneObject root)
    {
        rack.Targets!.Add(new RackTarget(rack.RackDef) { CollectMethod = RackTarget.CollectType.DragTo, Pieces = [new(0, 0), new(1, 1)] });
        root.AddChild("Pens").Add<GoalPens>();
    }

    /// <summary>A sand glass asks to wait while the board is held up.</summary>
    private static void AddWaiting(Rack rack) => JXUIManager.Instance!.CurrentHud!.AddChild("Waits", sign =>
    {
        sign.LocalPosition = new(0, 320, 0);
        Ui.Icon("hourglass", 54).Named("Sand").Build(sign);
        var animator = sign.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Away", new Clip("Away", .2f).Scale("Sand", (0, 1), (.2f, .01f))),
                new("There", new Clip("There", 1, true).Scale("Sand", (0, 1)).Turn("Sand", (0, 0), (.6f, 180), (1, 180))))
            .When("wait", true, "There").When("wait", false, "Away"));
        sign.Add<VignetteWaitHUD>(wait => (wait._animator, wait._showTrigger) = (animator, "wait"));
        sign.Every(6, () =>
        {
            rack.Locks.Lock(GameBusyLockManager.LockType.Shuffling);
            rack.Notifications.RaiseOnRackActionDropAnimationStarted(null);
            rack.CallLater(3, () => rack.Locks.Unlock(GameBusyLockManager.LockType.Shuffling));
        });
    });

    /// <summary>All fruit of one colour flies into a basket, and on to its goal.</summary>
    private static void Gather(Rack rack)
    {
        if (rack.RackIsBusy(0) || rack.MakeRackPiece(_middle, null, RackPieceBarrel.ID, 1, true, RackPiece.SpecialType.NA, -1, 0) is not { } basket) return;
        rack.Show(basket);
        var fruit = rack.PieceManager.RackPiecesList.OfType<RackPiece>()
            .Where(static piece => piece is { isPieceFruit: true, IsVisibleFruit: true })
            .GroupBy(static piece => piece.FoodIndex)
            .MaxBy(static group => group.Count());
        rack.ActionManager.Queue(new RackActionGroupFlyToContainer(basket, [.. fruit ?? Enumerable.Empty<RackPiece>()]));
        RackActionCollapse.QueueAction(rack, null, true, 0, true);
    }

    private static Fruit? At(Rack rack, int x, int y) => rack.GetPiece(new Vector2(x, y))?.fruit;

    private static void Burst(Fruit? fruit)
    {
        if (!fruit.Exists()) return;
        fruit.Object.AddChild("Pop", static copy =>
        {
            copy.Add<SpriteRenderer>(static sprite => sprite.SortingOrder = 400);
            copy.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still", new Clip("Still", 0)), new("Pop", new Clip("Pop", .6f).Scale("", (0, 1), (.6f, 2.4f)).Fade("", (0, .9f), (.6f, 0))))
                .When("Pop", true, "Pop"));
            copy.Add<RackItem_Pop>();
        }).DestroyAfter(1);
    }
}
