public class PlayerProfileManager : Component
{
    public void ShowRichProfile(Friend friend, bool popOnFailure) { }
}
