namespace CoreRack;

public abstract class RackActionWizardMedallion : RackAction
{
    public static RackAction? QueueAction(RackAction? parent, RackPieceDropMedallion? medallion, int count) => throw new NotImplementedException();
}
