/// <summary>What a won level has brought: the score, the rewards, and their way into the player's purse.</summary>
public partial class PostLevelWinDialog : ModalDialog;
