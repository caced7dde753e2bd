using static Stage.Ui;

/// <summary>The way to the settings, in the corner where a level has its pause.</summary>
public static class GameSettingsButton
{
    public static Element Layout() => Press("round-white", Mark("gear", 30, TextStyle.Ink), 58).Named("Settings")
        .OnClick(static () => ModalDialog.DoModalOnce<GameSettingsDialog>());
}
