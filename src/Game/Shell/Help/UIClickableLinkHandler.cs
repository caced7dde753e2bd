/// <summary>Opens the page behind a link that is clicked in its label's text.</summary>
public class UIClickableLinkHandler : Component, IWidgetEvents
{
    private Label? _label;

    public void OnClick()
    {
        string page = GetUrlAtPosition(UiPointer.HitPoint) switch
        {
            "PP" => QLocManager.PrivacyPolicyURL,
            "TOS" => QLocManager.ToSURL,
            _ => "",
        };
        if (page != "") WebViewDialog.Open(page, "text");
    }

    public string? GetUrlAtPosition(Vector3 position) => _label.Exists() ? GetUrlAtCharacterIndex(_label.CharacterAt(position, true)) : null;

    public string? GetUrlAtCharacterIndex(int index) => _label.Exists() ? _label.LinkAt(index) : null;

    protected override void OnCreated() => _label = Object.Get<Label>();
}
