/*
 * Holds a door's amount and whether it takes mail, both unset at first; CreatePiece throws.
 */
namespace CoreRack;

public abstract class RackPieceDoor : RackPieceComposite
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target) => throw new NotImplementedException();
    public int AmountToAdd { get; set; }
    public bool CanAddMail { get; set; }
}
