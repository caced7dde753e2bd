using static Stage.Ui;

/// <summary>What greets the player in a level: a sheet over the board with what is needed.</summary>
[TemplateBook]
internal static class GreetingTemplates
{
    public const string LevelLoadToaster = "UITemplateFolder/LevelLoadToaster";

    private const int MostGoals = 5;
    private const float Above = 520;
    private const float In = .3f;
    private const float Out = .2f;
    private const float Stay = .95f;

    public static void Register() => Templates.Add(LevelLoadToaster, static root =>
    {
        root.Add<Panel>(static panel => panel.Depth = 90);
        root.Add<LevelLoadToasterViewModel>();
        var toaster = root.Add<LevelLoadToaster>();
        toaster.Collectors = new SceneObject?[MostGoals];
        root.Add<OverBoard>();
        Frame("panel-medium", 46, 24, Column(8,
            Space(330, 24),
            Text("", TextStyle.Lead).Shows(nameof(LevelLoadToasterViewModel.Text)),
            Row(34, [.. Enumerable.Range(0, MostGoals).Select(number => Goal(toaster, number))]).Do(row => toaster.CollectorContainer = row),
            Text("", TextStyle.Body).With<Label>(label => toaster.InstructionBody = label).Do(line => toaster.Instruction = line)))
            .Named("Sheet").Over(.5f, 0, Ribbon("rose", QLoc.T("Dialogs", "PreLevel_GoalsTitle"), 50).With<Label>(label => toaster.Title = label), 0, 6)
            .Do(static sheet => sheet.LocalPosition = new(0, Above, 0)).Build(root);
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Waiting"),
                Coming("Coming"),
                new("Leaving",
                    new Clip("Leaving", .15f).Between(Ease.InQuad).Fade("Sheet", (0, 1), (.15f, 0)).Call(.15f, nameof(global::LevelLoadToaster.Leave))))
            .On("Intro", "Coming").On("exit", "Leaving"));
    });

    private static AnimatorState Coming(string name)
    {
        var (leaves, gone) = (In + Stay, In + Stay + Out);
        return new(name, new Clip(name, gone).Between(Ease.OutBack)
            .Move("Sheet", (0, 0, 0), (In, 0, -Above), (leaves, 0, -Above), (gone, 0, 0)).Call(gone, nameof(global::LevelLoadToaster.Leave)));
    }

    private static Element Goal(LevelLoadToaster toaster, int number) => Column(0,
        new Element("Icon", static box => (box.FixedWidth, box.FixedHeight) = (120, 118)).Add<PictureWidget>(),
        Text("", TextStyle.Figure.Sized(30)).Named("Count")).Named("Goal").Do(goal =>
        {
            toaster.Collectors[number] = goal.Child("Icon");
            goal.Child("Icon")!.Add<RackCellLabel>(label => label.LabelObject = goal.Child("Count")!.Get<Label>());
        });
}
