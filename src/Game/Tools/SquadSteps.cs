/// <summary>
/// Steps of a script that bring the player into a squad, for pictures of it. He must have won the level from which there are squads: "won 20".
/// </summary>
public static class SquadSteps
{
    private static bool _isAsking;

    public static void Teach()
    {
        PlayScript.Teach("squad join, light, ask  # waits until one has taken him, lights a lantern, asks for lives", static words =>
            SquadsManager.Instance.OrNull() is { } squads && words[1] switch
            {
                "join" => Join(squads),
                "light" => Do(squads.ContributeToBooster),
                "ask" => Do(() => squads.SendAskLivesMessage()),
                _ => throw new ArgumentException($"A squad knows no \"{words[1]}\", but join, light and ask."),
            });
        PlayScript.Teach("letter Waffle  # brings a life from a friend of that name; \"letter Waffle MarzelBarReceived\" something else", static words =>
        {
            var hasKind = Enum.TryParse<InboxItemType>(words[^1], out var kind);
            var name = string.Join(' ', hasKind ? words[1..^1] : words[1..]);
            return SocialManager.AppUserFriends.Values.FirstOrDefault(friend => name == "" || friend.ContextSensitiveName == name) is { UserId: { } writer }
                && InboxManager.Instance.OrNull() is { } inbox
                && Do(() => inbox.AddInboxItem(writer, hasKind ? kind : InboxItemType.LivesReceived, InboxItem.NewGift));
        });
    }

    private static bool Join(SquadsManager squads)
    {
        if (squads.GuildBlob != null) return true;
        if (_isAsking || squads.InGuild || !SquadsManager.IsOnline) return false;
        _isAsking = true;
        SquadsManager.GetRecommendedGuilds(found =>
        {
            _isAsking = false;
            if (found is [{ } squad, ..]) squads.TryJoinGuild(squad, null, static _ => { });
        });
        return false;
    }

    private static bool Do(Action what)
    {
        what();
        return true;
    }
}
