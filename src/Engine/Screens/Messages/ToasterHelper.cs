/// <summary>Shows short notices: a text, a text with a button, an offer. Without screens it shows nothing, and nobody has to care.</summary>
public class ToasterHelper : Component
{
    /// <summary>
    /// These paths are the keys under which MessageTemplates registers the builders. A path without
    /// a template makes Show return null.
    /// </summary>
    public const string Info = DialogTemplates.Folder + "InfoToaster";
    public const string Action = DialogTemplates.Folder + "GenericActionToaster";
    public const string Buyout = DialogTemplates.Folder + "BuyoutToaster";
    public const string BuyoutAtTop = DialogTemplates.Folder + "BuyoutToasterAtTop";
    public const string Connection = DialogTemplates.Folder + "ConnectionToaster";

    public static JXToaster? ShowInfoToaster(
        string description, float timeout = 1, string iconName = "", bool isHero = false, string customText = "", string customIcon = "")
    {
        var toaster = Show(Info);
        // A toaster without this component is still returned, already queued, but with its
        // template's texts. Null comes back only when none was made.
        if (toaster.OrNull()?.Get<InfoToaster>() is not { } info) return toaster;
        (info.Description, info.IsHero, info.IconName, info.dismissTimeout, info.CustomText) = (description, isHero, iconName, timeout, customText);
        info.SetCustomIcon(customIcon);
        return toaster;
    }

    public static JXToaster? ShowGenericActionToaster(string description, string buttonText, Action? callback, float timeout)
    {
        // Show has queued the toaster by now, so the texts, callback and timeout are set on one
        // that may already be moving in.
        var toaster = Show(Action);
        if (toaster.OrNull()?.Get<GenericActionToaster>() is { } action)
            (action.Description, action.ActionText, action.callback, action.dismissTimeout) = (description, buttonText, callback, timeout);
        return toaster;
    }

    /// <summary>Without a second line the first stands in the middle.</summary>
    public static JXToaster? ShowBuyoutToaster(string topLine, string bottomLine, int price, Action? callback, bool isExtraLow = false)
    {
        // The plain Buyout template is the one at the lower edge, so isExtraLow picks it.
        var toaster = Show(isExtraLow ? Buyout : BuyoutAtTop);
        if (toaster.OrNull()?.Get<BuyoutToaster>() is not { } offer) return toaster;
        // Only one of the two layouts is written; the labels of the other keep the empty text of
        // the template.
        if (bottomLine == "") offer.CenterLine = topLine;
        else (offer.TopLine, offer.BottomLine) = (topLine, bottomLine);
        (offer.BuyText, offer.callback) = (LocaleFormatter.formatNumber(price), callback);
        return toaster;
    }

    /// <summary>There is no connection.</summary>
    public static JXToaster? ShowMDSToaster(float timeout)
    {
        var toaster = Show(Connection);
        if (toaster.OrNull()?.Get<InfoToaster>() is { } info) info.dismissTimeout = timeout;
        return toaster;
    }

    /// <summary>
    /// The event is static, so this must be paired with the removal in OnDestroyed, or the handler
    /// would stay on after the component has gone. The Show methods work without a component, but
    /// then offers keep their callback while they slide out.
    /// </summary>
    protected override void OnCreated() => JXToaster.GlobalDismissBegin += ForgetOffer;

    protected override void OnDestroyed() => JXToaster.GlobalDismissBegin -= ForgetOffer;

    /// <summary>
    /// Edge and spawn type come from the template's own JXToaster.
    /// </summary>
    private static JXToaster? Show(string path) => JXToaster.SpawnToaster(Templates.Find(path));

    /// <summary>What is on its way out can't be bought any more.</summary>
    private static void ForgetOffer(JXToaster toaster)
    {
        // Called as any toaster starts to leave; those without an offer pass through untouched.
        if (toaster.Get<BuyoutToaster>() is { } offer) offer.callback = null;
    }
}
