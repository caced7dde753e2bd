using static Stage.Ui;

/// <summary>The way to the settings, in the corner where a level has its pause.</summary>
public static class GameSettingsButton
{
    public static Element Layout() => Press("round-white", Mark("gear", 30, TextStyle.Ink), 58)
        .Named("Settings")
        .Add<TooltipShower>(static words => words.Key = "GameSettings_Title")
        .OnClick(static () => ModalDialog.DoModalOnce<GameSettingsDialog>());
}
