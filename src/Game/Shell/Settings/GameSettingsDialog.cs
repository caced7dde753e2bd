using static Stage.Ui;

/// <summary>What the player chooses for the whole game: what is heard, and how much of the display it takes.</summary>
[Dialog(Results = ["Close"])]
public class GameSettingsDialog : ModalDialog, IHidesHud, IHasLayout
{
    private const string Location = "settings";

    private Toggle _fullScreen = null!;

    public Element Layout() => Dialog("rose", Say("GameSettings_Title"), Column(
        12, Space(520, 12),
        SettingRow.Music(Location), SettingRow.Sounds(Location),
        SettingRow.Layout("full-screen", "GameSettings_FullScreen", Screen.IsFullScreen, OnFullScreenToggleClick).With<Toggle>(toggle => _fullScreen = toggle),
        SettingRow.Layout("search", "GameSettings_Fine", JXGraphicsManager.IsFine, OnFineToggleClick),
        LanguageRow(),
        ArcadeCloudSync.IsChoiceWaiting ? Text(Say("BlobSelection_Waiting")).Padded(20, 0) : Space(0),
        HelpDeskButton.Layout(),
        SettingRow.Version()), 640).CanClose();

    public static void OnFullScreenToggleClick(bool isOn)
    {
        GameSounds.OnUIButtonPress();
        Screen.IsFullScreen = isOn;
    }

    public static void OnFineToggleClick(bool isOn)
    {
        GameSounds.OnUIButtonPress();
        JXGraphicsManager.IsFine = isOn;
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXToaster.DismissAllToasters();
        Screen.FullScreenChanged += ShowFullScreen;
    }

    protected override void OnDestroyed()
    {
        Screen.FullScreenChanged -= ShowFullScreen;
        base.OnDestroyed();
    }

    private Element LanguageRow() => Frame("row", 20, 0, Row(
        16, Icon("language", 36), Line(Say("GameSettings_Language")),
        Button("white", LanguagePicker.CurrentName, 150, 46).Named("Language").OnClick(() => StartRoutine(LanguagePicker.Choose(ShowAnew)))).Sized(0, 60));

    private void ShowAnew()
    {
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
        Dialogs.Open(new GameSettingsDialog()); // in the new language
    }

    /// <summary>A key changes it, too.</summary>
    private void ShowFullScreen(bool isFull) => _fullScreen.Value = isFull;
}
