using Orvane.Qkit.Services.Guilds;

/// <content>Its screens, and what they ask the player before something is done.</content>
public sealed partial class SquadsManager
{
    /// <summary>The player hears why nothing with squads goes now, and has nothing open any more that needs the others.</summary>
    public static bool OnlineCheck()
    {
        if (IsOnline) return true;
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        Dialogs.OpenOnce(new OfflineDialog());
        return false;
    }

    /// <summary>Opens a squad's page as soon as it has been read.</summary>
    public static void ShowProfile(long guildId)
    {
        if (!OnlineCheck()) return;
        LoadingSpinner.Show();
        GetGuildBlobFull(guildId, squad => GetWeeklyRaceLeaderboardDataForSquadId(guildId, standing =>
        {
            LoadingSpinner.Hide();
            if (squad != null) Dialogs.OpenOnce(new SquadProfileInfoDialog(squad, squad.Members, standing?.Score ?? 0));
            else if (OnlineCheck()) ErrorMessage.ShowWithKey("SS_Error_Again");
        }));
    }

    /// <summary>What the player's own button opens: his squad, or the ones he can choose from.</summary>
    public void ShowEventMainDialog()
    {
        if (!OnlineCheck()) return;
        ErrorMessage.Hide();
        if (InGuild) ShowProfile(PlayerGuildId);
        else Dialogs.OpenOnce(new CreateJoinSquadsDialog());
    }

    /// <summary>Whatever he has done to come to his squad, or to change it, ends in front of it.</summary>
    public void ShowOwnSquad()
    {
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        ShowEventMainDialog();
    }

    /// <summary>Who is in another squad is asked first; who can't join hears why.</summary>
    public void AskToJoin(GuildBlob squad)
    {
        switch (TryJoinGuild(squad, LoadingSpinner.Show, OnJoined))
        {
            case JoinGuildError.SquadAlreadyFull: ErrorMessage.ShowWithKey("SS_Error_12"); break;
            case JoinGuildError.BelowRequiredLevel: ErrorMessage.ShowWithKey("SS_Error_13"); break;
            case JoinGuildError.Offline: OnlineCheck(); break;
            case JoinGuildError.SwitchSquadRequired:
                Ask("Squads_Switch", "Squads_Switch_Go", "Squads_Quit_Stay", false, () => SwitchGuild(squad.GuildId.Value, OnJoined), "squad", _guildBlob?.Attributes?.Name);
                break;
        }
    }

    public void AskToLeave() => Ask("Squads_Quit", "Squads_Leave", "Squads_Quit_Stay", true, () => LeaveGuild(hasLeft =>
    {
        LoadingSpinner.Hide();
        if (!OnlineCheck()) return;
        if (hasLeft) ShowOwnSquad();
        else ErrorMessage.ShowWithKey("SS_Error_Again");
    }));

    private static void Ask(string what, string yes, string no, bool isLoss, Action then, params object?[] values)
    {
        var answer = Dialogs.Open(new SquadQuestionDialog(QLoc.T("Dialogs", what + "_Title"), QLoc.T2("Dialogs", what + "_Body", values), QLoc.T("Dialogs", yes), QLoc.T("Dialogs", no), isLoss));
        answer.OnCompleted(() =>
        {
            if (!answer.Value || !OnlineCheck()) return;
            LoadingSpinner.Show();
            then();
        });
    }

    private void OnJoined(bool isIn)
    {
        LoadingSpinner.Hide();
        if (isIn) ShowOwnSquad();
        else if (OnlineCheck()) ErrorMessage.ShowWithKey("SS_Error_Again");
    }
}
