/*
 * Replaces plain fruit with prized fruit of the same colour in the same cell. RackActionDropChange
 * runs the visit and picks the cells; this class supplies the friend, his place, the pause and the
 * change itself.
 */
namespace CoreRack;

public sealed class RackActionDropAddPrizedFruit : RackActionDropChange
{
    protected override string Friend => FriendName;
    protected override float SecondsBetween => 0.15f;

    protected override bool StandsInTheMiddle => true;

    private static string FriendName => CoreRackSettings.GetSetting("BalloonDrop_AddPrizedFruit_PrefabName");

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropAddPrizedFruit>(parent, info);

    public static void PreloadAnimation(Rack rack) => rack.Signs.RaiseFriendExpected(FriendName);

    protected override void Change(RackPiece piece) => rack.CreateFruit(piece.Position, piece.FoodIndex, 0, RackPiece.SpecialType.PrizedFruit);
}
