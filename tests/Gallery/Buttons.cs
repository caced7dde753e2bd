using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Buttons that need no code of the screen on which they stand.</summary>
[TemplateBook]
internal static class Buttons
{
    private static readonly (string Picture, string Text)[] _choices = [("plan", "QuestLog_Title"), ("letter", "TOS_Read"), ("heart", "OK")];

    public static void Register() => Scenes.Add("Buttons", Build);

    private static void Build() => WidgetShelf.Show("Buttons", static _ => JXGlobals.Register(new SceneObject("States").Add<JXGameStateManager>().Object),
        ("Opens a dialog",
            Button("green", "Letter", 140)
                .Add<JXButtonOpenDialog>(static button => button.dialogPrefab = Templates.Find(DialogTemplates.PathFromTypeName[nameof(TelegramDialog)]))),
        ("Says something",
            Button("blue", "Ask", 140)
                .Add<JXButtonOpenGenericDialog>(static button => (button.Description, button.ActionButtonText) = ("The jam needs an hour more.", "Good"))),
        (
            "Offers to pay for what is missing",
            Button("amber", "Plant", 140)
                .OnClick(static () => BuyThroughDialog.Open("Plant a pear tree", "Two stars are missing.", "Plant", "20", null, null))),
        (
            "Begins a state, which asks and ends with the answer",
            Button("white", "Give up", 140).OnClick(static () => JXGameStateManager.Instance!.PushGameState<ConfirmDecisionState>())),
        (
            "Begins one that says that all levels are played",
            Button("white", "Go on", 140).OnClick(static () => JXGameStateManager.Instance!.PushGameState<OutOfContentState>())),
        ("Answers a question", Button("white", "No lives?", 140).Add<ButtonHelpshiftFAQ>(static button => button.FAQSection = "help-lives")),
        (
            "One look while it can be used, another while it can't",
            Stack(Button("green", "Bake", 140), Button("white", "Too hot", 140)).Add<JXDisabledButton>(static button =>
            {
                (button.EnabledBackground, button.DisabledBackground) = (button.Object.Children[0], button.Object.Children[1]);
                button.ButtonEnabled = true;
                button.CallEvery(2, 2, () => button.ButtonEnabled = !button.ButtonEnabled);
            })),
        ("Counts for as long as it is held", Counter("0", static (button, label) =>
        {
            var (isHeld, count) = (false, 0);
            button.Add<ButtonHeld>(held =>
            {
                held.OnHeldMethod = isDown => isHeld = isDown;
                held.CallEvery(.1f, .1f, () => label.Text = isHeld ? $"{++count}" : label.Text);
            });
        })),
        ("Acts as soon as it is pressed", Frame("row", 30, 14, Text("Ring")).Add<HitArea>().Add<OnPressButton>(static button =>
        {
            var (label, count) = (button.Object.GetBelow<Label>(true)!, 0);
            button.Clicked += () => label.Text = $"Rung {++count} times";
        })),
        ("Offers choices beside itself", Button("white", "Tools", 140).Do(static button => button.Get<Button>()!.Clicked += () => OpenMenu(button))),
        ("Shines while it can be used", Button("green", "Take", 140).Do(static button =>
        {
            var shine = Icon("star", 40).Build(button);
            shine.LocalPosition = new(56, 20, 0);
            button.Add<ButtonShine>(own => own.shineObject = shine).SetState(true);
            button.Every(1.5f, () => button.Get<Button>()!.IsUsable ^= true);
        })),
        (
            "Takes something away for a price",
            Button("white", "Pull weeds", 140)
                .OnClick(static () => JXUIManager.Instance!.OpenCustomDialog<ClearItemDialog>()!.Setup("Pull out the weeds?", 20, "gold", null))),
        (
            "Says what it is while the mouse rests on it",
            Row(14, Press("round-white", Mark("gear", 30, TextStyle.Ink), 58).Add<TooltipShower>(static tip => tip.Key = "GameSettings_Title"),
                Press("round-white", Icon("lantern", 40), 58)
                    .Add<ItemTooltip>(static tip => tip.Item = new ProtoInventoryItem { id = "gt_le_lantern_paper" }))),
        ("One of several pictures", Press("round-green", Stack(Icon("music", 34), Icon("music-off", 34)), 62).Do(static button =>
        {
            var (icons, isOff) = (button.Find("Stack")!.Add<JXToggleButtonIcon>(static icons => icons.Icons = [.. icons.Object.Children]), false);
            icons.SetActiveIconIndex(0);
            button.Get<Button>()!.Clicked += () => icons.SetActiveIconIndex((isOff = !isOff) ? 1 : 0);
        })));

    private static Element Counter(string text, Action<SceneObject, Label> fill) =>
        Button("green", text, 140).Do(button => fill(button, button.GetBelow<Label>(true)!));

    private static void OpenMenu(SceneObject button)
    {
        var menu = new Template("Menu", static root =>
        {
            root.Add<Panel>(static panel => panel.Depth = 90);
            var (left, lower) = (root.AddChild("Left", static edge => edge.LocalPosition = new(-232, 0, 0)), root.AddChild("Lower"));
            var back = root.AddChild("Back");
            back.Add<FlatWidget>(static paper => (paper.Width, paper.Height, paper.Pivot, paper.Color) = (1, 1, Pivot.TopRight, Color.Hex("CDBB97")));
            var grid = root.AddChild("Items", static items => items.LocalPosition = new(-116, -34, 0))
                .Add<Grid>(static grid => (grid.CellWidth, grid.CellHeight, grid.IsVertical) = (220, 56, true));
            root.Add<JXContextMenu>(made =>
                (made.LeftExtent, made.LowerExtent, made.Background, made.Grid, made.BorderSize, made.ContextMenuItemPrefab) = (left, lower, back,
                    grid, 6, new Template("Item", Item)));
        }).Copy(button.GetAbove<JXUIManager>()!.Object).Get<JXContextMenu>()!;
        foreach (var (picture, text) in _choices) menu.AddItem(picture, text, .5f);
        menu.Show(button);
    }

    private static void Item(SceneObject root)
    {
        var item = root.Add<JXContextMenuItem>();
        Button("white", "", 206)
            .Do(button => (item.Button, item.Label) = (button.Add<JXButtonCallDelegate>(), button.GetBelow<Label>(true)!.Object.Add<JXLocLabel>()))
            .Build(root);
        item.Sprite = root.AddChild("Picture", static picture => picture.LocalPosition = new(-78, 0, 0))
            .Add<PictureWidget>(static picture => picture.Depth = 5);
    }
}
