public class SocialManager : Component
{
    public static bool IsFacebookAuthenticated => false;
    public string? PlayerName => null;
}
