/// <summary>A field of a wheel: the prize, and how much of it.</summary>
public class SocialDailyBonusWheelSlot : Component
{
    public PictureWidget SlotIcon = null!;
    public Label Quantity = null!;

    public void SetItemIcon(BriselReward? reward)
    {
        if (reward != null) SetItemIcon(reward.GetIcon, reward.Quantity, reward.FormattedQuantity);
    }

    protected void SetItemIcon(string icon, int quantity, string formattedQuantity)
    {
        Show(SlotIcon, icon);
        Quantity.Object.IsActive = quantity >= 2;
        Quantity.Text = "x" + formattedQuantity;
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
