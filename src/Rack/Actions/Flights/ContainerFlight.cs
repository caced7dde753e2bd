namespace CoreRack;

/// <summary>A piece on its way into a container, or to somebody beside the board.</summary>
/// <param name="goal">Whoever waits there, if there is no container.</param>
public sealed class ContainerFlight(RackPiece piece, RackPiece? container, RackTarget? goal, bool isDrag)
    : Flight(piece, piece.Position, container?.Position ?? piece.Position, CoreRackSettings.GetSetting(SettingsOf(isDrag) + "_Duration"))
{
    public RackPiece? Container { get; } = container;
    public RackTarget? Goal { get; } = goal;

    /// <summary>Above both its ends.</summary>
    public float Height { get; } = CoreRackSettings.GetSetting(SettingsOf(isDrag) + "_Height");

    private static string SettingsOf(bool isDrag) => isDrag ? "Orchel_Dragger_Fly" : "Orchel_Basket_Fly";
}
