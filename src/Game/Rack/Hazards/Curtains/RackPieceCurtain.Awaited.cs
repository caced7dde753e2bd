/*
 * Describes what a curtain hides, as plain fields with defaults; creating the curtain piece itself
 * throws.
 */
namespace CoreRack;

public abstract class RackPieceCurtain : RackPiece
{
    public static RackPiece CreatePiece(int x, int y, int templateId, RackTarget? target) => throw new NotImplementedException();
    /// <summary>The piece behind the curtain.</summary>
    public sealed class UnderlyingPieceInfo
    {
        public Vector2 Position;
        public RackTarget? Target;
        public string ClassName = "";
        public int Level;
        public int FoodIndex;
        public SplitterModifier.DirectionEnum SplitterDirection = SplitterModifier.DirectionEnum.None;
        public int FrostCountToAdd;
        /// <summary>
        /// Starts at -1, so that 0 can be told from a value never set.
        /// </summary>
        public int ExtraValue = -1;
        /// <summary>
        /// One is the neutral factor: a multiplier left alone changes no amount.
        /// </summary>
        public int MultiplierToApply = 1;
    }
}
