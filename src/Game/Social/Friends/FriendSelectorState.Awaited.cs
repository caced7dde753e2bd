public abstract class FriendSelectorState : JXGameState
{
    public StatParameters? Statdata;
}
