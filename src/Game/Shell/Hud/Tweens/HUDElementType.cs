public enum HUDElementType
{
    COINS = 0,
    SUGAR = 1,
    LIVES = 2,
    MARZEL_BAR = 3,
    CXP_Meter = 4,
    STARS = 5,
}
