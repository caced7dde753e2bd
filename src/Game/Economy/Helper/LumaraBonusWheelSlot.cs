/// <summary>A field of the wheel: the prize, and how much of it.</summary>
public sealed class LumaraBonusWheelSlot : Component
{
    public PictureWidget SlotIcon = null!;
    public Label Quantity = null!;

    public void SetItemIcon(LumaraReward reward)
    {
        Show(SlotIcon, reward.Icon);
        Quantity.Object.IsActive = reward.Quantity >= 2;
        Quantity.Text = "x" + reward.FormattedQuantity;
    }

    /// <summary>In a square. A picture that nobody has painted leaves what was there.</summary>
    internal static void Show(PictureWidget place, string icon)
    {
        if (JXUIManager.Instance.OrNull()?.GetAtlasForSpriteName(icon) == null) return;
        var size = place.Height;
        place.PictureName = icon;
        var natural = place.NaturalSize;
        (place.Width, place.Height) = natural.Y > 0 ? (size * natural.X / natural.Y, size) : (size, size);
    }
}
