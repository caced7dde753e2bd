using Orvane.Ads.Engine.Integration;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>
/// A developer's way to every advertisement there is: a tree of slots, and for each of them a page that tries it out. Settings, and what is known
/// about the last impression, lie above either.
/// </summary>
public sealed partial class QADEUIManager : Component
{
    private const string Root = "ad_slots";
    private const string SlotNameKey = "ad_slot_name";
    private const string TypeKey = "type";

    private readonly List<string> depth = [];
    private JsonMap config = [];
    private bool atLeaf;

    /// <summary>The tree of slots: what has a slot's name is one, all else leads further.</summary>
    public string configJSONFile = DebugMenuSlots.Tree;

    public string lumbraConfigAndroid = DebugMenuSlots.Exchange;

    /// <summary>Where advertisements are bought, as the advertiser's side wants to know it.</summary>
    public static string? LumbraConfig { get; set; }

    public void ShowMenu()
    {
        Object.IsActive = true;
        PresentSelectionsPanel();
    }

    public JsonMap GetDataForDepth()
    {
        var node = config;
        foreach (var step in depth)
            if (node.GetValueOrDefault(step) is JsonMap next) node = next;
        return node;
    }

    public string GenerateTitleLabel() => string.Join('/', depth.Skip(1));

    /// <summary>Opens the page for that kind of advertisement; of an unknown kind none.</summary>
    public void displayAdd(string? type, string? slotName)
    {
        _selectionsPanel.IsActive = false;
        if (type == null || slotName == null || !_adPanels.TryGetValue(type, out var panel)) return;
        panel.Object.IsActive = true;
        panel.SlotName = slotName;
    }

    public void HandleOnCellSelected(QADECell cell)
    {
        if (atLeaf) return;
        if (cell.id == CUSTOM_ADD_SLOT_KEY) _customAdSlotsPanel.IsActive = true;
        depth.Add(cell.id);
        _titleLabel.Text = GenerateTitleLabel();
        if (customConfig.TryGetValue(cell.id, out var type)) displayAdd(type, cell.id);
        else PresentSubSelectionsPanelItems();
    }

    /// <summary>Closes what lies on top, then goes up; above the first list there is nothing but the closed menu.</summary>
    public void OnBackButtonPressed()
    {
        foreach (var above in (ReadOnlySpan<SceneObject>)[_impressionsDetailPanel, _settingsPanel])
        {
            if (!above.IsActive) continue;
            above.IsActive = false;
            return;
        }

        atLeaf = false;
        if (depth.Count > 0) depth.RemoveAt(depth.Count - 1);
        if (depth.Count == 0)
        {
            DismissSelectionsPanel();
            return;
        }

        foreach (var panel in _adPanels.Values) panel.Object.IsActive = false;
        _customAdSlotsPanel.IsActive = false;
        _titleLabel.Text = GenerateTitleLabel();
        PresentSubSelectionsPanelItems();
    }

    /// <summary>The sign tells how it stands, also where nothing could be changed yet.</summary>
    public void OnPauseButtonPressed()
    {
        if (QADEManager.Instance.OrNull() is not { } ads) return;
        if (ads.IsPaused()) ads.Resume();
        else ads.Pause();
        _managerControlButton.PictureName = ads.IsPaused() ? PauseSprite : PlaySprite;
    }

    public void OnSettingsButtonPressed() => _settingsPanel.IsActive = !_settingsPanel.IsActive;
    public void OnImpressionsDetailButtonPressed() => _impressionsDetailPanel.IsActive = !_impressionsDetailPanel.IsActive;

    protected override void OnCreated()
    {
        config = Json.Deserialize(configJSONFile) as JsonMap ?? [];
        fetchCustomConfigData();
        LumbraConfig = lumbraConfigAndroid;
        updateLumbraEnvironment();
    }

    /// <summary>The exchange that counts in earnest.</summary>
    private static void updateLumbraEnvironment()
    {
        if (QADEUISettingsManager.EnvironmentName != nameof(AdsRunner.QAPEnvironment.production) || Json.Deserialize(LumbraConfig) is not JsonMap exchange)
            return;
        exchange["lumbra_host"] = exchange.GetValueOrDefault("lumbra_host_production");
        LumbraConfig = Json.Serialize(exchange);
    }

    private void PresentSelectionsPanel()
    {
        _layoutPanel.IsActive = true;
        _titleLabel.Text = "";
        depth.Clear();
        depth.Add(Root);
        PresentSubSelectionsPanelItems();
    }

    private void DismissSelectionsPanel()
    {
        _layoutPanel.IsActive = false;
        ClearSelectionsPanelItems();
    }

    private void PresentSubSelectionsPanelItems()
    {
        ClearSelectionsPanelItems();
        ConstructSelectionPanelCells();
    }

    private void ClearSelectionsPanelItems()
    {
        for (var i = _cells.Children.Count - 1; i >= 0; i--) _cells.Children[i].Destroy();
    }

    private void ConstructSelectionPanelCells()
    {
        var node = GetDataForDepth();
        if (node.ContainsKey(SlotNameKey))
        {
            atLeaf = true;
            displayAdd(node.GetValueOrDefault(TypeKey) as string, node[SlotNameKey] as string);
            return;
        }

        _selectionsPanel.IsActive = true;
        IEnumerable<string> rows = node.Keys;
        if (depth.Skip(1).Contains(CUSTOM_KEY)) rows = [CUSTOM_ADD_SLOT_KEY, .. rows, .. customConfig.Keys];
        foreach (var row in rows)
            if (!row.Contains("ios", StringComparison.OrdinalIgnoreCase))
                QADECell.Build(_cells, row, row, row is CUSTOM_KEY or CUSTOM_ADD_SLOT_KEY ? _blue : null).OnCellSelected += HandleOnCellSelected;
        _scrollRect.ResetPosition();
    }
}
