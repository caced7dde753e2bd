/*
 * Holds a flag's colour, but CreatePiece throws; GetFlagColor gives -1 for every food index and
 * ChooseFlagColor gives 0.
 */
namespace CoreRack;

public abstract class RackPieceFlag : RackPieceComposite
{
    public static RackPiece CreatePiece(int x, int y, int level, RackTarget? target) => throw new NotImplementedException();
    public int FlagColor { get; set; }
    public static int GetFlagColor(int foodIndex) => -1;
    public static int ChooseFlagColor() => 0;
}
