/*
 * Refuses scripts with the "bones1" key and otherwise answers as a rack without bones, except that
 * EndOfTurn throws.
 */
namespace CoreRack;

public class RackFeatureBones(RackDef rackDef) : AwaitedFeature(rackDef, "bones1")
{
    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) { }

    public int GetBoneCount(int panel) => 0;

    public bool HasBoneAt(Vector2 coord) => false;

    public List<RackPiece> GetSeekerTargets() => [];

    public void SetupBones() { }

    public bool EndOfTurn() => throw new NotImplementedException();
}
