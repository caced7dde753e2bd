public class SendLivesState : FriendSelectorState;
