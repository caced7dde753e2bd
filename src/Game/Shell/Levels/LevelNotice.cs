/// <summary>Tells the player why a level doesn't begin.</summary>
public static class LevelNotice
{
    public static void ShowCannotBeLoaded() => JXGenericDialog.OpenLocalized("Error", "Level_CannotBeLoaded", "OK", null, null, null, true);
}
