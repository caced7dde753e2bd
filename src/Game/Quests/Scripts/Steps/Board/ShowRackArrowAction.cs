/// <summary>Points at pieces of the board.</summary>
public sealed class ShowRackArrowAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GameSession.RackView.OrNull() is not { } view) return;
        foreach (var cell in BoardCells.Parse(GetText(1)))
        {
            // A cell without a piece gets no arrow, but the cells after it still get theirs.
            if (view.getFruitFromPosition((int)cell.X, (int)cell.Y) is not { } fruit) continue;
            // Each piece takes its own arrow from the pool, and is passed over if GetArrow gives
            // null.
            BouncyArrowPool.Instance.GetArrow()?.AttachToPiece(fruit.Object, fruit.Object.Position, fruit.Object.Get<HitArea>(),
                Arrows.Direction(GetText(2)), GetFloat(3), GetFloat(4), Arrows.Direction(GetText(5)), GetFloat(6), GetFloat(7));
        }
    }
}
