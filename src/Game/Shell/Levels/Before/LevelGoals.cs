using static Stage.Ui;

/// <summary>What a level asks for, wherever that is said before it begins: a picture for each goal, and how many.</summary>
public sealed class LevelGoals : Component
{
    private const int MostGoals = 5;

    /// <summary>The last level of which the player has read here what is needed.</summary>
    private static string? _lastRead;

    private readonly SceneObject?[] _icons = new SceneObject?[MostGoals];
    private SceneObject _row = null!;
    private Label _required = null!;
    private Label _instruction = null!;

    public static Element Layout()
    {
        var goals = new LevelGoals();
        return Column(5,
            Text("", TextStyle.Lead.Sized(20)).With<Label>(label => goals._required = label),
            Row(30, [.. Enumerable.Range(0, MostGoals).Select(goals.Goal)]).Named("Goals").Do(row => goals._row = row),
            Text("", TextStyle.Note).With<Label>(label => goals._instruction = label)).Named("LevelGoals").Do(built => built.Add(goals));
    }

    /// <summary>He needn't be told again as it begins.</summary>
    public static bool AreKnown(RackDef rackDef) => rackDef.LevelName != "" && rackDef.LevelName == _lastRead;

    /// <param name="sheet">The dialog in which they stand.</param>
    public void Show(SceneObject sheet, RackDef? rackDef)
    {
        _lastRead = rackDef?.LevelName;
        var manager = GoalPresentationManager.Instance;
        int size = JXProtoDatabase.GetSetting("Orchel_GoalFruit_Scale_PreLevel");
        var count = manager.OrNull()?.SetGoalFruitIcons(
            sheet, null, rackDef, _icons, _row, rackDef?.TargetManager.ExtraTarget, true, false, true, 0, size * 7 / 10, false,
            rackDef is { IsPanelLevel: true }, false)
            ?? 0;
        for (var i = 0; i < _icons.Length; i++) _icons[i]!.Parent!.IsActive = i < count;
        var isDuel = DuelWords.TakePlaceOfGoals(_row, rackDef);
        if (isDuel) _row.IsActive = true;
        _required.Text = isDuel ? "" : QLoc.T("Dialogs", count < 2 ? "PreLevel_Required_Single" : "PreLevel_Required");
        _instruction.Text = manager.OrNull()?.GetInstructionText(rackDef) ?? "";
        _instruction.Style = count == 0 ? TextStyle.Headline : TextStyle.Note; // it is all there is
        _instruction.Object.IsActive = _instruction.Text != "";
    }

    private Element Goal(int number) => Column(0,
        new Element("Icon", static box => (box.FixedWidth, box.FixedHeight) = (84, 74)).Add<PictureWidget>(),
        Text("", TextStyle.Figure.Sized(28)).Named("Count")).Named("Goal").Do(goal =>
        {
            _icons[number] = goal.Child("Icon");
            goal.Child("Icon")!.Add<RackCellLabel>(label => label.LabelObject = goal.Child("Count")!.Get<Label>());
        });
}
