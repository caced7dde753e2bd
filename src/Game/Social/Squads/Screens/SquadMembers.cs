using static Stage.Ui;

/// <summary>Who is in the player's squad, the one with the most crowns of this week first.</summary>
public sealed class SquadMembers : Component
{
    private const float RowHeight = 86;

    private RowList _rows = null!;

    public static Element Layout(float width, float height) => Rows(
        width, height, RowHeight, 0, static () => SquadMemberRow.Layout(RowHeight), static (row, place) => row.Get<SquadMemberRow>()!.Show(SquadsManager.Instance!.SquadsMembers![place], isAtHome: true))
        .Add<SquadMembers>(static members => members._rows = members.Object.GetBelow<RowList>(true)!);

    protected override void OnEnabled()
    {
        SquadsManager.PostGuildReceived += Refresh;
        SquadsManager.OnScoreUpdated += Refresh;
        SquadsManager.OnGuildBlobValueSet += Refresh;
    }

    protected override void OnDisabled()
    {
        SquadsManager.PostGuildReceived -= Refresh;
        SquadsManager.OnScoreUpdated -= Refresh;
        SquadsManager.OnGuildBlobValueSet -= Refresh;
    }

    protected override void OnFirstRun() => Refresh();

    private void Refresh()
    {
        _rows.Count = SquadsManager.Instance.OrNull()?.SquadsMembers?.Count ?? 0;
        _rows.Refresh();
    }
}
