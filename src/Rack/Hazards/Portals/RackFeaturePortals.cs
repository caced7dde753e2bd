namespace CoreRack;

/// <summary>Shows where pieces fall into the board and where they come out again. That they do is the cascade's affair.</summary>
public sealed class RackFeaturePortals(RackDef rackDef) : RackFeature(rackDef)
{
    /// <summary>Where they come out, with the number that the way in shares.</summary>
    public Dictionary<Vector2, int> RackIns { get; } = [];

    /// <summary>Where they fall in.</summary>
    public Dictionary<Vector2, int> RackOuts { get; } = [];

    public Dictionary<Vector2, SceneObject> PortalUIElements { get; } = [];

    public override bool IsEnabled => RackIns.Count > 0 && RackOuts.Count > 0;

    public override void Parse(RackScript script)
    {
        Read("ins", RackIns);
        Read("flow", RackOuts);

        void Read(string key, Dictionary<Vector2, int> portals)
        {
            foreach (var (sign, cell) in script.GetScriptCharPoints(key, '.'))
                if (char.IsAsciiDigit(sign)) portals.Add(cell, sign - '0');
        }
    }

    public override void Initialize() => rack.Notifications.OnPieceTeleported += OnPieceTeleported;

    public override void Unload() => rack.Notifications.OnPieceTeleported -= OnPieceTeleported;

    public void AddIndicators()
    {
        PortalUIElements.Clear();
        var root = StandingMarks.MakeRoot(rack, "Portals");
        AddPortals(root, RackIns, "RackArt/RackItem_PortalOut");
        AddPortals(root, RackOuts, "RackArt/RackItem_PortalIn");
    }

    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) =>
        CoreRackUtilityLibrary.UpdateVisibleTiles(PortalUIElements, bottomRow, topRow, leftColumn, rightColumn);

    private void AddPortals(SceneObject? root, Dictionary<Vector2, int> portals, string template) =>
        CoreRackUtilityLibrary.AddCustomUIElementsAtPositions(rack, root, portals.Keys, Vector3.Zero, template, (element, cell) =>
        {
            if (!element.Exists()) return;
            PortalUIElements[cell] = element;
            element.GetBelow<PortalIndicatorView>(true)?.SetIndicator(portals[cell] - 1);
        });

    private void OnPieceTeleported(Vector2 cell)
    {
        if (PortalUIElements.GetValueOrDefault(cell).OrNull()?.GetBelow<PortalIndicatorView>(true) is { } portal) portal.PlayAnimation();
    }
}
