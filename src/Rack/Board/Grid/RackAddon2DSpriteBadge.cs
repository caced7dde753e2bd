namespace CoreRack;

public sealed class RackAddon2DSpriteBadge : RackAddon
{
    public SpriteRenderer? badgeIcon;

    public int BadgeValue { get; set; }

    public void Initialize(int badgeValue, Picture? sprite)
    {
        BadgeValue = badgeValue;
        if (sprite != null && badgeIcon.Exists()) badgeIcon.Picture = sprite;
    }
}
