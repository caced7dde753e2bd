using static Stage.Ui;

/// <summary>What the player chooses for the whole game: what is heard, and how much of the display it takes.</summary>
[Dialog(Results = ["Close"])]
public class GameSettingsDialog : ModalDialog, IHidesHud, IHasLayout
{
    private const string Location = "settings";

    public Element Layout() => Dialog("rose", Say("GameSettings_Title"), Column(
        12, Space(520, 12),
        SettingRow.Music(Location), SettingRow.Sounds(Location), SettingRow.FullScreen(), SettingRow.Fine(),
        LanguageRow(),
        ArcadeCloudSync.IsChoiceWaiting ? Text(Say("BlobSelection_Waiting")).Padded(20, 0) : Space(0),
        HelpDeskButton.Layout(),
        SettingRow.Version()), 640).CanClose();

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXToaster.DismissAllToasters();
    }

    private Element LanguageRow() => Frame("row", 20, 0, Row(
        16, Icon("language", 36), Line(Say("GameSettings_Language")),
        Button("white", LanguagePicker.CurrentName, 150, 46).Named("Language").OnClick(() => StartRoutine(LanguagePicker.Choose(ShowAnew)))).Sized(0, 60));

    private void ShowAnew()
    {
        Dialogs.Close(this);
        Dialogs.Open(new GameSettingsDialog()); // in the new language
    }
}
