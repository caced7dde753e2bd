/// <summary>Asks whether the player wants to leave the game.</summary>
public static class ExitGameQuestion
{
    /// <summary>Null when no dialog can open now. Escape means "stay", and so does a click beside it.</summary>
    public static JXDialog? Open()
    {
        if (JXGenericMultifunctionDialog.OpenLocalized(
            null, "ExitGameConfirmationTitle", "ExitGameConfirmationBody", "ExitGameConfirmButton", "ExitGameCancelButton") is not { } question) return null;
        question.SetButtonCallbacks(() =>
        {
            question.Close();
            JXPlugin.ReturnToHomescreen();
        });
        question.HardwareBackButtonIndex = 1;
        question.DismissOnFocusOutside = true;
        return question.Get<JXDialog>();
    }
}
