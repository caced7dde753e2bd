/// <summary>A level was lost: the player can try again or go back to the map.</summary>
public partial class PostLevelOutOfMovesDialog : ModalDialog;
