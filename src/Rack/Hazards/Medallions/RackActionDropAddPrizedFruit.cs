namespace CoreRack;

public sealed class RackActionDropAddPrizedFruit : RackActionDropChange
{
    protected override string Friend => FriendName;
    protected override float SecondsBetween => 0.15f;

    private static string FriendName => CoreRackSettings.GetSetting("BalloonDrop_AddPrizedFruit_PrefabName");

    public static RackAction? QueueAction(RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        GameSession.Rack.OrNull()?.ActionManager.QueueAction<RackActionDropAddPrizedFruit>(parent, info);

    public static void PreloadAnimation() => SetActiveChild(LoadAnimation(FriendName), false);

    protected override void Change(RackPiece piece, RackView view) => rack.CreateFruit(piece.Position, piece.FoodIndex, 0, RackPiece.SpecialType.PrizedFruit);
}
