/*
 * Loads the custom content of one slot and lets it be read on two pages that cover the panel: a
 * list of items and the payload of a chosen one. The loaded event replaces _customContents and
 * opens the list; a row's id is the item's index in that array and leads to the payload page,
 * where a typed address can be sent as a click. The panel owns the items and disposes them when
 * new ones come or when it is disposed itself. Both pages are built once and then switched on and
 * off.
 */
using System.Globalization;
using Orvane.Ads.Engine.Integration;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>What the game would draw itself: the items of a slot, and what each of them says.</summary>
public sealed class QADEUICustomContentManager : AdPanel
{
    /// <summary>
    /// Empty, not null, while nothing is loaded, so the loops need no check.
    /// </summary>
    private CustomContent[] _customContents = [];
    /// <summary>
    /// Set while the payload page is open; when it is null, the two click buttons do nothing.
    /// </summary>
    private CustomContent? _activeItem;
    private SceneObject _slotItemsPanel = null!;
    private SceneObject _lineItemCells = null!;
    private Label _slotItemsBack = null!;
    private SceneObject _lineItemJSONPanel = null!;
    private Label _lineItemBack = null!;
    private Label _jsonLabel = null!;
    private TextInput _urlInputField = null!;

    /// <summary>
    /// Only Create, Load and Dispose are made with Press and so counted by SetButtonInteractable;
    /// the buttons on the two pages are not touched by it.
    /// </summary>
    public override Element Layout() => Stack(
        Column(22, Heading(), Row(16, Press("Create", Create), Press("Load", Load), Press("Dispose", Dispose))),
        DebugMenuLayout.Cover(1, Column(
            10, DebugMenuLayout.Back(SlotItemsPanelBackButtonPushed).With<Label>(label => _slotItemsBack = label),
            Scroll(DebugMenuLayout.Width - 20, 360, Column(4).Named("Cells").Do(cells => _lineItemCells = cells))))
            .Named("Items")
            .Do(panel => _slotItemsPanel = panel),
        DebugMenuLayout.Cover(1, Column(
            10, DebugMenuLayout.Back(LineItemJSONPanelBackButtonPushed).With<Label>(label => _lineItemBack = label),
            Scroll(DebugMenuLayout.Width - 40, 290,
                Line("").Named("Payload").With<Label>(label => (_jsonLabel, label.HasMarkup) = (label, false)).Padded(12, 4)),
            Row(
                12, Field("", 440, "https://...").Named("Url").With<TextInput>(input => _urlInputField = input),
                Button("blue", "Handle click", 150).Named("Handle_click").OnClick(URLHandleButtonPushed),
                Button("blue", "Track click", 150).OnClick(URLTrackButtonPushed))))
            .Named("Payload").Do(panel => _lineItemJSONPanel = panel));

    public override void Create()
    {
        Ads.OrNull()?.CreateCustomContentLoader(SlotName);
        SetButtonInteractable(false, true, true);
    }

    /// <summary>
    /// Only asks for the content; the items arrive through HandleContentLoaded.
    /// </summary>
    public override void Precache() => Ads.OrNull()?.LoadCustomContentLoader(SlotName);
    public void Load() => Precache();

    public override void Dispose()
    {
        Ads.OrNull()?.DestroyCustomContentLoader(SlotName);
        GiveBackContents();
        Collect();
        SetButtonInteractable(false, true, false);
    }

    public void BuildUpAndShowSlotsItemPanel()
    {
        _slotItemsPanel.IsActive = true;
        // The name is taken from the first item; with no items the button reads "< (Unknown)".
        _slotItemsBack.Text = "< " + (_customContents is [var first, ..] ? first.slotName : "(Unknown)");
        // Rows of an earlier load have to go, because their ids would now point into the new
        // array.
        ClearCells();
        // The third item gets the id "2", which BuildUpAndShowLineItemJSONPanel parses back into
        // the index.
        for (var i = 0; i < _customContents.Length; i++)
            QADECell.Build(_lineItemCells, i.ToString(CultureInfo.InvariantCulture), "Line item: " + _customContents[i].lineItemId).OnCellSelected +=
                OnLineItemCellSelected;
    }

    public void BuildUpAndShowLineItemJSONPanel(string cellId)
    {
        // The id has to be a whole number within the array, as the rows supply it; anything else
        // throws.
        _activeItem = _customContents[int.Parse(cellId, CultureInfo.InvariantCulture)];
        _lineItemJSONPanel.IsActive = true;
        _lineItemBack.Text = "< " + _activeItem.slotName;
        _jsonLabel.Text = _activeItem.JSONPayloadString;
    }

    public void SlotItemsPanelBackButtonPushed() => ResetAndHideSlotsItemPanel();
    public void LineItemJSONPanelBackButtonPushed() => ResetAndHideLineItemJSONPanel();
    public void URLHandleButtonPushed() => _activeItem?.TrackAndHandleClicked(_urlInputField.Value);
    public void URLTrackButtonPushed() => _activeItem?.TrackClicked(_urlInputField.Value);

    public void ResetAndHideSlotsItemPanel()
    {
        ClearCells();
        _slotItemsPanel.IsActive = false;
    }

    public void ResetAndHideLineItemJSONPanel()
    {
        // Let go of but not disposed here, since the item still belongs to _customContents and can
        // be chosen again.
        _activeItem = null;
        _jsonLabel.Text = "";
        _lineItemJSONPanel.IsActive = false;
    }

    protected override void OnEnabled()
    {
        // The pages are reset before the base begins to listen, and the layout has to be built by
        // then, because the resets use its panels and labels.
        ResetAndHideSlotsItemPanel();
        ResetAndHideLineItemJSONPanel();
        SetButtonInteractable(false, true, false);
        base.OnEnabled();
    }

    protected override void Listen(QADEManager ads, bool isOn)
    {
        Hear(ref ads.OnCustomContentLoaded, HandleContentLoaded, isOn);
        Hear(ref ads.OnCustomContentFailedToLoad, HandleContentFailedToLoad, isOn);
        Hear(ref ads.OnCustomContentFailedHandleClick, HandleFailedClickHandle, isOn);
        Hear(ref ads.OnCustomContentHandledClick, HandleSucceededClickHandle, isOn);
    }

    private void OnLineItemCellSelected(QADECell cell) => BuildUpAndShowLineItemJSONPanel(cell.id);

    private void ClearCells()
    {
        // Goes backwards, so that a child that leaves the list does not move those still to be
        // visited.
        for (var i = _lineItemCells.Children.Count - 1; i >= 0; i--) _lineItemCells.Children[i].Destroy();
    }

    private void GiveBackContents()
    {
        foreach (var item in _customContents) item.Dispose();
        // Emptied at once, so that a second call does not dispose the same items again.
        _customContents = [];
    }

    private void HandleContentLoaded(CustomContentLoader loader, CustomContentLoader.ContentLoadedEventArgs e)
    {
        // The engine tells of other slots here, too; their contents are neither kept nor disposed
        // by this panel.
        if (e.adSlotName != SlotName) return;
        // Comes before the new array is stored, or the old items would be lost without being
        // disposed.
        GiveBackContents();
        _customContents = e.customContents ?? [];
        // An open payload page could still show an item that was just disposed, so it is closed
        // and _activeItem cleared.
        ResetAndHideLineItemJSONPanel();
        BuildUpAndShowSlotsItemPanel();
    }

    private void HandleContentFailedToLoad(CustomContentLoader loader, CustomContentLoader.ContentLoadedEventArgs e) =>
        Say(e.adSlotName, $"Error message: {e.errorMessage}");
    private void HandleFailedClickHandle(CustomContentLoader loader, CustomContentLoader.ClickEventArgs e) =>
        Say(e.adSlotName, $"Failed to handle click: {e.urlString}");
    private void HandleSucceededClickHandle(CustomContentLoader loader, CustomContentLoader.ClickEventArgs e) =>
        Say(e.adSlotName, $"Successfully handled click: {e.urlString}");

    /// <summary>
    /// Within this class the name hides the Say of Stage.Ui. Unlike HandleEvent, it does not ask
    /// whether the panel is in sight, only whether the slot name is the same.
    /// </summary>
    private void Say(string? slotName, string message)
    {
        if (slotName == SlotName) Commons.ShowDebugUI(Commons.DebugUIType.Toast, message);
    }
}
