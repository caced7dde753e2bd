/// <summary>
/// Only these cells answer and are lit; more of them can be lit without answering. Where no light falls on the board, the other pieces are fainter.
/// </summary>
public sealed class WhitelistAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (FTUEManager.Instance.OrNull() is not { } lessons) return;
        lessons.Whitelist.Clear();
        lessons.ScrimList.Clear();
        lessons.Whitelist.AddRange(BoardCells.Parse(GetText(1)));
        lessons.ScrimList.AddRange(lessons.Whitelist);
        lessons.ScrimList.AddRange(BoardCells.Parse(GetText(2)));
        var isFaint = !lessons.IsRackScrimShowing && lessons.Whitelist.Count > 0;
        foreach (var (cell, fruit) in FTUEManager.PiecesOnBoard()) fruit.SetDim(isFaint && !lessons.Whitelist.Contains(cell));
        RackNotifications.Shown.RaiseRackScrimChanged();
        if (!GetBool(3)) lessons.AllowSelection = true;
    }
}
