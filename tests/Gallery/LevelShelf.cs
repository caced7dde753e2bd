using System.Numerics;
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>
/// What stands ready around a level, in the game once it has started: a friend who offers his help; the player's face, which jumps, goes along with a
/// strip and comes in again at its other end; the tools of an offer, one more each time; moves that fly to a counter, several rewards one after the
/// other, and a find that flies to its place. In the upper corners stand the goals of a lap of honour and of a recipe.
/// "LevelShelf-seat" is the sheet that ends a contest.
/// </summary>
[TemplateBook]
internal static class LevelShelf
{
    public static void Register()
    {
        Add("LevelShelf", Build);
        Add("LevelShelf-seat", static () => ModalDialog.DoModal<WizardDethroneDialog>(45, 300));
    }

    private static void Add(string name, Action open) => Scenes.Add(name, () =>
    {
        Scenes.LoadBeside(JXBootstrap.Scene);
        JXEntityChunkManager.OnPostLoadAddedEntitiesComplete += open;
    });

    private static void Build()
    {
        var root = JXUIManager.Instance!.Object.AddChild("Shelf", static shelf => shelf.Add<Panel>(static panel => panel.Depth = 5000));
        Frame("panel-large", 0, 0, Space(1260, 700)).Build(root);
        ShowFriend(root);
        ShowPlayer(root);
        ShowBundles(root);
        ShowFlights(root);
        ShowGoals(root);
    }

    private static void ShowFriend(SceneObject root)
    {
        var friend = LevelHelpWidget.Layout().Build(root);
        friend.LocalPosition = new(0, 250, 0);
        friend.Get<LevelHelpWidget>()!
            .SetFriend(new Friend { Name = "Mira", isFriend = true, Picture = JXSocialPictureCache.Address(2) }, LevelHelpWidget.EDialogType.PreLevelDialog);
    }

    private static void ShowPlayer(SceneObject root)
    {
        ScrollView view = null!;
        Panel panel = null!;
        Frame("well", 0, 0, Space(900, 130)).Do(strip => strip.AddChild("View", inside =>
        {
            panel = inside.Add<Panel>(static panel => (panel.Clips, panel.BaseClip) = (true, Rect.Around(default, new(900, 130))));
            inside.Add<HitArea>();
            // It has no end.
            view = inside.Add<ScrollView>(static scroll =>
                (scroll.Directions, scroll.FixedContent) = (ScrollDirections.Horizontal, new Rect(-100_000, -65, 200_000, 130)));
        })).Build(root).LocalPosition = new(0, 90, 0);
        var stone = Icon("round-amber", 70).Build(view.Object);
        var card = LevelPlayerCard.Layout(60).Build(view.Object);
        card.Get<LevelPlayerCard>()!.SetFollowNode(stone, new(0, 30, 0));
        card.Every(2, card.Get<LevelPlayerCard>()!.StartJumpAnimation);
        card.Add<InfinitePlayerCardBehavior>(own =>
            own.Setup(panel, view, card.Get<Box>()!, (_, _) => stone.LocalPosition = new(-view.Object.LocalPosition.X - 420, 0, 0)));
        card.Every(.02f, () => view.MoveRelative(new(3, 0)));
    }

    private static void ShowBundles(SceneObject root)
    {
        string[] tools = ["powerup_shovel", "powerup_basket", "powerup_rowclear"];
        var offer = Stack([.. Enumerable.Range(1, tools.Length).Select(static count => PowerupBundle.Layout(count, 70))]).Build(root);
        offer.LocalPosition = new(-380, -110, 0);
        var controller = offer.Add<PowerupBundleController>(bundles => bundles.bundles = offer.AllBelow<PowerupBundle>(true));
        var shown = 0;
        offer.Every(1.5f, () =>
            controller.Setup(
                [.. tools.Take(shown++ % tools.Length + 1)
                    .Select(static id => GamePowerupManager.Instance!.GetPowerupDef(id)!)
                    .Select(static tool => new ProtoPowerup { id = tool.id, iconName = tool.iconName })]));
    }

    /// <summary>What a lap of honour is for, and a recipe.</summary>
    private static void ShowGoals(SceneObject root)
    {
        foreach (var (x, isRecipe) in (ReadOnlySpan<(float, bool)>)[(-480, false), (440, true)])
            GoalWords.GoalRow(300, 60, isRecipe ? 3 : 1, (container, grid, slots) =>
            {
                if (!isRecipe) GoalPresentationManager.Instance!.SetupVictoryLapGoals(slots);
                else container.Get<RecipeSigns>()!.SetSigns(3);
                if (isRecipe)
                    foreach (var (slot, fruit) in slots.Zip((string[])["RackItem_Red", "RackItem_Blue", "RackItem_Green"])) Icon(fruit, 44).Build(slot);
                grid.Reposition();
            }).Build(root).LocalPosition = new(x, 250, 0);
    }

    private static void ShowFlights(SceneObject root)
    {
        var counter = Chip("white", "12", "star").Build(root);
        counter.LocalPosition = new(480, -110, 0);
        var start = root.AddChild("Moves", static place => place.LocalPosition = new(60, -260, 0));
        var moves = start.Add<InLevelAddMovesEffect>(effect =>
            (effect.EffectTemplate, effect.Destination) = (Templates.Find("UITemplateFolder/PreLevelAddMovesFly"), counter));
        start.Every(3, moves.StartEffect);
        var gifts = Icon("chest-wood-open", 110).Build(root);
        gifts.LocalPosition = new(-60, -250, 0);
        var spawn = gifts.Add<MultiDooberSpawn>(static spawn => spawn.delay = .4f);
        foreach (var currency in (string[])["gold", "sugar", "marzel_bar"])
            spawn.dooberParamsList.Add(RewardFlight.Create(gifts, gifts, counter, PostLevelWinRewardCellViewModel.Reward.HardCurrency, 1));
        gifts.Every(3, () => spawn.SpawnDoobers(counter));
        var hud = root.AddChild("Hud").Add<GameHudClass>();
        root.Every(5, () =>
        {
            var reel = root.AddChild("Reel", static reel => (reel.LocalPosition, reel.LocalScale) = (new(280, -250, 0), new(-1, 1, 1)));
            Icon("event-album", 60).Build(reel);
            reel.Add<AnimateUICollectionsReel>().StartAnimation(0, hud, counter, false);
        });
    }
}
