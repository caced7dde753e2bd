namespace CoreRack;

public abstract class RackPieceDoor : RackPieceComposite
{
    public int AmountToAdd { get; set; }
    public bool CanAddMail { get; set; }
}
