using static Stage.Ui;

/// <summary>
/// Beside a level: which friends lend the player something for it. What the first one has comes along. While all of them rest, it says for how long still.
/// </summary>
public sealed class NeighborBoostBar : Component
{
    private const int Most = 4;
    private const float Face = 50;
    private const float Pale = .45f;

    private SceneObject? _cells;

    public static Element Layout(float width) => new Element("Neighbors", box => (box.Flow, box.FixedWidth) = (BoxFlow.Column, width)).Add<NeighborBoostBar>();

    /// <summary>False when nobody lends anything.</summary>
    public bool Populate(RackDef? level)
    {
        _cells.OrNull()?.Destroy();
        if (!NeighborBoostManager.IsFeatureEnabled() || !NeighborBoostManager.IsLevelValid(level) || NeighborBoostManager.Instance.OrNull() is not { } manager)
            return Object.IsActive = false;
        var ready = manager.AllFriendBoosts(NeighborBoostManager.eFriendStatusType.eAvailable);
        List<Friend> friends = [.. ready, .. manager.AllFriendBoosts(NeighborBoostManager.eFriendStatusType.eOnCooldown)];
        Object.IsActive = friends.Count > 0;
        if (!Object.IsActive) return false;
        var next = Frame("", 12, 6,
            Row(8, Cell(friends[0]),
                Column(0,
                    Line(friends[0].FirstName ?? "").AsWritten().With<Label>(static name => name.MaxLines = 1),
                    ready.Count > 0
                        ? Line(QLoc.T("Dialogs", "NeighborBoost_Next"), TextStyle.Note).With<Label>(static note => note.MaxLines = 1)
                        : Timer(JXTime.SecondsAsFormattedString(manager.GetCooldownRemaining(friends[0]), 2), 24))))
            .Growing();
        _cells = Row(8,
            [next, .. friends.Skip(1).Take(Most - 2).Select(Cell),
                Press("round-white", Mark("question", 19, TextStyle.Ink), 38).Named("About").OnClick(manager.Explain)])
            .Build(Object);
        return true;

        Element Cell(Friend friend)
        {
            var face = NeighborBoostCell.Layout(friend, manager.GetLoot(friend), Face);
            if (!ready.Contains(friend)) face.Do(static resting => resting.AllBelow<PictureWidget>(true).ForEach(static picture => picture.Alpha = Pale));
            return PlayerProfileManager.HasPages ? face.AsButton().OnClick(() => PlayerProfileManager.ShowRichProfile(friend)) : face;
        }
    }
}
