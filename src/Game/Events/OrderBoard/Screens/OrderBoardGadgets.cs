using static Stage.Ui;

/// <summary>The gadgets' names and pictures.</summary>
internal static class OrderBoardGadgets
{
    /// <summary>Whole, although it is painted in parts that move.</summary>
    public static Element PictureOf(OrderBoardPowerup gadget, float height)
    {
        var name = GamePowerupManager.Instance.OrNull()?.GetPowerupDef(gadget.PowerupId)?.iconName ?? "";
        string[] parts = name switch
        {
            "Gadget_Smasher" => [name, name + "_Mallet"],
            "Gadget_MixedGun" => [name + "_Barrel", name],
            "Gadget_DoubleGum" => [name, name + "_Knob"],
            "Gadget_Blender" => [name, name + "_Lid"],
            _ => [name],
        };
        var picture = Icon(parts[0], height);
        return parts.Length == 1 ? picture : picture.Over(.5f, .5f, Icon(parts[1], height));
    }

    public static string NameOf(OrderBoardPowerup gadget) => QLoc.T2("Dialogs", $"Machine{gadget.Index + 1}_Title");

    public static string InfoOf(OrderBoardPowerup gadget) => QLoc.T2("Dialogs", $"Machine{gadget.Index + 1}_Info");
}
