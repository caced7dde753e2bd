/// <summary>The levels in a row, as far as the player has come and a little further.</summary>
public partial class LevelNodesBarDialog : ModalDialog;
