namespace CoreRack;

public abstract class RackActionWizardMedallion : RackAction
{
    public static void QueueAction(RackAction? parent, RackPieceDropMedallion? medallion, int count) => throw new NotImplementedException();
}
