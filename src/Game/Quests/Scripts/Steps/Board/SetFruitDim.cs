/// <summary>Lights some cells, or darkens them.</summary>
public sealed class SetFruitDim(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (FTUEManager.Instance.OrNull() is not { } lessons) return;
        foreach (var cell in BoardCells.Parse(GetText(1)))
        {
            // While the scrim shows, a cell is lit by joining ScrimList; darkening, or lighting
            // without a scrim, is done on the piece itself.
            if (lessons.IsRackScrimShowing && !GetBool(2)) lessons.ScrimList.Add(cell);
            else GameSession.RackView.OrNull()?.getFruitFromPosition((int)cell.X, (int)cell.Y)?.SetDim(GetBool(2));
        }

        // Raised once after the loop, so listeners find the list complete.
        RackNotifications.Shown.RaiseRackScrimChanged();
    }
}
