/// <summary>Whether the player has read what he should know before he plays.</summary>
public static class TosManager
{
    private const string Preference = "LegalNoticeSeen";

    public static bool HasSeenTos => Preferences.GetInt(Preference) != 0;

    public static void SetSeenTos()
    {
        Preferences.Set(Preference, 1);
        PlayerPrefsUtils.Save(nameof(TosManager));
    }
}
