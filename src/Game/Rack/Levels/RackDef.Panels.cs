using System.Numerics;

namespace CoreRack;

public sealed partial class RackDef
{
    public int GetPanelIndexFromPosition(Vector2 position) => throw new NotImplementedException();

    /// <summary>The running board's goals that count at a position.</summary>
    public List<RackTarget>? GetCurrentRackTargets(Vector2 position) => throw new NotImplementedException();

    public static PanelDirection PanelDirectionStringToEnum(string text) => throw new NotImplementedException();

    /// <summary>The board has moved on to the next panel: its colours, goals and features take over.</summary>
    public void ResetBetweenPanels() => throw new NotImplementedException();
}
