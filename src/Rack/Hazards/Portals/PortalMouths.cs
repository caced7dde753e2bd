namespace CoreRack;

/// <summary>Where pieces fall out of the board, and where they come in again.</summary>
[ShownOnBoard(typeof(RackFeaturePortals))]
public sealed class PortalMouths : RackPicture
{
    public Dictionary<Vector2, SceneObject> PortalUIElements { get; } = [];

    public override void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) =>
        CoreRackUtilityLibrary.UpdateVisibleTiles(PortalUIElements, bottomRow, topRow, leftColumn, rightColumn);

    protected override void OnCreated()
    {
        var portals = rack.RackDef.GetFeature<RackFeaturePortals>()!;
        var root = StandingMarks.MakeRoot(rack, "Portals");
        AddPortals(root, portals.RackIns, "RackArt/RackItem_PortalOut");
        AddPortals(root, portals.RackOuts, "RackArt/RackItem_PortalIn");
        Notifications.OnPieceTeleported += Flash;
    }

    protected override void OnDestroyed()
    {
        Notifications.OnPieceTeleported -= Flash;
        base.OnDestroyed();
    }

    private void AddPortals(SceneObject? root, Dictionary<Vector2, int> portals, string template) =>
        CoreRackUtilityLibrary.AddCustomUIElementsAtPositions(rack, root, portals.Keys, Vector3.Zero, template, (element, cell) =>
        {
            if (!element.Exists()) return;
            PortalUIElements[cell] = element;
            element.GetBelow<PortalIndicatorView>(true)?.SetIndicator(portals[cell] - 1);
        });

    /// <summary>What falls through in a row is heard once, where it falls in.</summary>
    private void Flash(Vector2 cell)
    {
        if (PortalUIElements.GetValueOrDefault(cell).OrNull()?.GetBelow<PortalIndicatorView>(true).OrNull() is not { IsFlashing: false } mouth) return;
        mouth.PlayAnimation();
        if (rack.RackDef.GetFeature<RackFeaturePortals>()!.RackOuts.ContainsKey(cell)) Notifications.RaiseAudio("PortalPassed");
    }
}
