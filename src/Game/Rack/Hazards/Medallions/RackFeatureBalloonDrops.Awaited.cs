namespace CoreRack;

public class RackFeatureBalloonDrops(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public bool ColumnContainsDropPiece(int column) => false;

    public sealed record DropInfo(RackTarget Target, int Amount, float StartX, float StartY, int DropColumn);

    public bool IsBalloonDropReady => false;

    public void ActivateBalloonDrops() => throw new NotImplementedException();
    public void AddBalloonDropAction(RackTarget target, RackPiece piece, int dropColumn, int collected) { }
}
