/// <summary>The machine brings a star of rock candy to a cell, so that it can be tried.</summary>
public sealed class LoadRockBusterCandyOnRack(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() =>
        OrderBoardMachineManager.DebugLoadObPowerup(RackBonuses.BOOST_ROCKBUSTER, true, BoardCells.Parse(GetText(1)) is [var cell, ..] ? cell : Vector2.Zero);
}
