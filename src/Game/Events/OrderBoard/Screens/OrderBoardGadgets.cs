/// <summary>The gadgets' names and pictures.</summary>
internal static class OrderBoardGadgets
{
    public static string PictureOf(OrderBoardPowerup gadget) => GamePowerupManager.Instance.OrNull()?.GetPowerupDef(gadget.PowerupId)?.iconName ?? "";

    public static string NameOf(OrderBoardPowerup gadget) => QLoc.T2("Dialogs", $"Machine{gadget.Index + 1}_Title");

    public static string InfoOf(OrderBoardPowerup gadget) => QLoc.T2("Dialogs", $"Machine{gadget.Index + 1}_Info");
}
