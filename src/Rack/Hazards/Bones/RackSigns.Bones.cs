namespace CoreRack;

public partial class RackSigns
{
    public event Action<RackDefBone>? BoneLaid;
    public void RaiseBoneLaid(RackDefBone bone) => BoneLaid.Tell(bone);

    /// <summary>It lies free, and flies away as a piece.</summary>
    public event Action<RackDefBone, RackPiece>? BoneTaken;
    public void RaiseBoneTaken(RackDefBone bone, RackPiece piece) => BoneTaken.Tell(bone, piece);
}
