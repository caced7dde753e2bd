namespace CoreRack;

public abstract class RackPieceFlag : RackPieceComposite
{
    public int FlagColor { get; set; }
    public static int GetFlagColor(int foodIndex) => -1;
    public static int ChooseFlagColor() => 0;
}
