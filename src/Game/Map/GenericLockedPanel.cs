using static Stage.Ui;

/// <summary>Says of something that isn't open yet with which level that comes.</summary>
[Dialog(Results = ["Close"])]
public class GenericLockedPanel : ModalDialog, IHasLayout
{
    private PictureWidget _icon = null!;
    private Label _title = null!;
    private Label _level = null!;
    private Label _description = null!;

    /// <param name="unlockText">Its text is given the "level".</param>
    /// <param name="description">None for nothing more to say.</param>
    /// <param name="iconName">Shown below the padlock.</param>
    public static GenericLockedPanel? SpawnGenericLockedDialog(int unlockLevel, string title, string unlockText, string? description, string? iconName) =>
        DoModalOnce<GenericLockedPanel>(unlockLevel, title, unlockText, description, iconName);

    public static void OpenExample() => SpawnGenericLockedDialog(11, "Locked_Title", "Locked_Region", "Locked_Region_More", "harbour-card");

    public Element Layout() => Notice("gold", "",
        Icon("", 150).With<PictureWidget>(picture => _icon = picture).Over(.5f, .5f, Icon("lock", 64)),
        Text("", TextStyle.Lead).With<Label>(label => _level = label),
        Text("").With<Label>(label => _description = label),
        Button("green", Say("OK"), 200, 64).OnEnter().Answers("Close", true)).Title(label => _title = label).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [int unlockLevel, string title, string unlockText, var description, var icon]) return;
        _title.Text = Say(title);
        _level.Text = Say(unlockText, "level", unlockLevel);
        _level.Object.IsActive = (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0) < unlockLevel;
        _description.Object.IsActive = description is string;
        if (description is string key) _description.Text = Say(key);
        _icon.Object.IsActive = icon is string;
        if (icon is string name) _icon.PictureName = name;
    }
}
