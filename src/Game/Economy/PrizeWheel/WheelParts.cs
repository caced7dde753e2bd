/// <summary>What a wheel is put together from.</summary>
internal static class WheelParts
{
    /// <summary>The first field is at the top, the others follow clockwise.</summary>
    public static Vector3 OnCircle(int slot, int slots, float radius)
    {
        var (sin, cos) = MathF.SinCos(slot * MathF.Tau / slots);
        return new(sin * radius, cos * radius, 0);
    }

    public static SceneObject Picture(SceneObject parent, string name, string picture, int depth) => parent.AddChild(name, thing =>
    {
        var widget = thing.Add<PictureWidget>(widget => (widget.PictureName, widget.Depth) = (picture, depth));
        if (picture != "") widget.MakePixelPerfect();
    });

    /// <param name="size">Of the prize's picture; its number stands so far below the field's middle.</param>
    public static SceneObject Slot<T>(SceneObject wheel, int number, Vector3 place, float size, TextStyle figures, float below)
        where T : SocialDailyBonusWheelSlot, new()
    {
        var slot = wheel.AddChild("Slot" + (number + 1));
        slot.LocalPosition = place;
        var icon = Picture(slot, "Icon", "", 4).Get<PictureWidget>()!;
        icon.Object.LocalPosition = new(0, below - size / 2 + 5, 0);
        (icon.Width, icon.Height) = (size, size);
        Label amount = null!;
        slot.AddChild("Quantity", text =>
        {
            text.LocalPosition = new(0, -below, 0);
            amount = text.Add<Label>(label => (label.Style, label.Width, label.Height, label.Depth) = (figures, 80, 26, 5));
        });
        slot.Add<T>(shown => (shown.SlotIcon, shown.Quantity) = (icon, amount));
        return slot;
    }
}
