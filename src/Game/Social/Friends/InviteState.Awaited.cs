public class InviteState : FriendSelectorState;
