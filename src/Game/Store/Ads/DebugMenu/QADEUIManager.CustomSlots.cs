namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>Slots that somebody has added by hand. They stay from one start to the next.</summary>
public sealed partial class QADEUIManager
{
    private const string BANNER_KEY = "BAN";
    private const string PRESTITIAL_KEY = "PRE";
    private const string INTERSTITIAL_KEY = "I12";
    private const string REWARDED_KEY = "RWD";
    private const string REWARDED_MULTIPLE_KEY = "RMD";
    private const string CUSTOM_CONTENT_KEY = "CC";
    private const string CUSTOM_KEY = "Custom";
    private const string CUSTOM_ADD_SLOT_KEY = "Add new custom Ad slot";

    /// <summary>Stands before each stored name.</summary>
    private const char Separator = ':';

    private static readonly string[] _storedTypes = [BANNER_KEY, PRESTITIAL_KEY, INTERSTITIAL_KEY, REWARDED_KEY, CUSTOM_CONTENT_KEY];

    /// <summary>The kind of each.</summary>
    private readonly Dictionary<string, string> customConfig = [];

    public void fetchCustomConfigData()
    {
        foreach (var type in _storedTypes)
            foreach (var name in Preferences.GetString(type).Split(Separator).Skip(1)) customConfig[name] = type;
    }

    /// <summary>A kind that nobody knows is dropped. A name is refused where it couldn't be read again.</summary>
    public void OnCustomAdSlotAddButtonPressed()
    {
        var (type, name) = (customAdSlotType.Value, customAdSlotName.Value);
        if (_storedTypes.Contains(type))
        {
            if (name == "" || name.Contains(Separator, StringComparison.Ordinal))
            {
                Commons.ShowDebugUI(Commons.DebugUIType.Toast, "A slot needs a name without a colon.");
                return;
            }

            customConfig[name] = type;
            Preferences.Set(type, Preferences.GetString(type) + Separator + name);
            Preferences.SaveBeside();
            customAdSlotType.Value = customAdSlotName.Value = "";
        }

        OnBackButtonPressed();
    }
}
