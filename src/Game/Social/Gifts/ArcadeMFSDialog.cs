using System.Collections;
using static Stage.Ui;

/// <summary>Several friends at once get something, or are asked for it: the player chooses whom.</summary>
public sealed class ArcadeMFSDialog(MFSModel model) : ModalDialog, IHasLayout
{
    private const int Columns = 3;
    private const float CellWidth = 284;
    private const float CellHeight = 96;
    private const float Width = Columns * CellWidth + 60;
    private const float SecondsOfNotice = 3;

    private readonly HashSet<Friend> _chosen = [];
    private List<Friend> _all = [];
    private List<Friend> _found = [];
    private RowList _rows = null!;
    private Toggle _everybody = null!;
    private Button _send = null!;
    private Label _count = null!;
    private Label _title = null!;
    private Label _about = null!;
    private string _search = "";
    private bool _isSending;
    private bool _isCounting;

    public static ArcadeMFSDialog Example => new(new MFSModelSendLives());

    private bool IsLimited => model.GetMaxCellSelectionAllowed() >= 0;
    private int NumberOfRows => (_found.Count + Columns - 1) / Columns;

    public Element Layout()
    {
        _all = model.GetFriends();
        if (_all.Count == 0) return Nobody();
        _chosen.UnionWith(_all.Take(IsLimited ? 0 : _all.Count));
        _found = _all;
        return Dialog("rose", model.GetTitle(), Column(
            12, Space(0, 12), Row(
                20,
                FriendSearch.Layout(400, Find), Spring(),
                Row(20, Text(Say("MFS_SelectAll")), Check(true).Named("Everybody").With<Toggle>(toggle => (_everybody = toggle).Changed += ChooseAll))
                    .Do(all => all.IsActive = !IsLimited))
                .Sized(Width - 50)
                .Do(choice => choice.IsActive = _all.Count > 1),
            Rows(Width, CellHeight * 3, CellHeight, NumberOfRows, Cells, Show).With<RowList>(rows => _rows = rows),
            model is MFSModelSendInvites invites ? Row(24, About(), InviteRewardMeter.Layout(invites.Meter)) : About(),
            Button("green", model.GetButtonText(), 240, 72, model.Picture, "0").Named("Send").OnEnter().OnClick(Send).With<Button>(button => _send = button)
                .Do(button => _count = button.AllBelow<Label>(true)[^1])), Width + 90).Title(title => _title = title).CanClose();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", model.Kingdom, "view", model.ClassValue, $"{_all.Count}", $"send_{model.timesSent + 1}", 1);
        if (_all.Count > 0) Count();
    }

    public override void OnClose()
    {
        base.OnClose();
        if (_all.Count > 0 && model.timesSent == 0) MFSSmartLogicManager.Instance.OrNull()?.IncrementCounter();
    }

    /// <summary>Nobody can be reached; or all have had it lately; or there is no friend at all, and he can find some.</summary>
    private Element Nobody()
    {
        var (why, way, go) = !SocialManager.FastConnectivityCheck ? ("Offline_Desc", "", null)
            : model.KnowsAnybody ? ("MFS_EmptyList_subtitle", "", null)
            : !SocialManager.IsFacebookAuthenticated
                && SocialManager.IsFacebookExperimentEnabled ? ("MapHUD_Social_Connect", SocialManager.ConnectText, FBConnectDialog.Offer)
            : InviteRewardManager.InviteEnabled
                && new MFSModelSendInvites().GetFriends().Count > 0 ? ("MFS_SendInvite_subtitle", Say("MFS_SendInvite_title"),
                    static () => Dialogs.Queue(new ArcadeMFSDialog(new MFSModelSendInvites())))
            : ("RichProfile_NotFound_Title", "", (Action?)null);
        return Notice("rose", model.GetTitle(), Icon("friends", 130),
            Text(Say(why), TextStyle.Lead).Sized(440),
            Button("green", go == null ? Say("OK") : way, 0, 72).Named("Go").OnEnter().OnClick(() =>
            {
                Dialogs.Close(this);
                go?.Invoke();
            })).CanClose();
    }

    private Element About() => Text(model.GetSubTitle(), TextStyle.Note).With<Label>(about => _about = about);

    private static Element Cells() =>
        Row(0, FriendCell.Layout(CellWidth, CellHeight), FriendCell.Layout(CellWidth, CellHeight), FriendCell.Layout(CellWidth, CellHeight));

    private void Show(SceneObject row, int place)
    {
        var cells = row.AllBelow<FriendCell>(true);
        for (var i = 0; i < Columns; i++)
        {
            var friend = _found.ElementAtOrDefault(place * Columns + i);
            cells[i].Show(friend, friend == null ? "" : model.Describe(friend), friend != null && _chosen.Contains(friend), Choose);
        }
    }

    private void Choose(Friend friend, bool isChosen)
    {
        if (!isChosen) _chosen.Remove(friend);
        else if (!IsLimited || _chosen.Count < model.GetMaxCellSelectionAllowed()) _chosen.Add(friend);
        else _rows.Refresh(); // there is nothing left for him
        Count();
    }

    /// <summary>All whom he sees.</summary>
    private void ChooseAll(bool isChosen)
    {
        if (_isCounting) return;
        if (isChosen) _chosen.UnionWith(_found);
        else _chosen.ExceptWith(_found);
        _rows.Refresh();
        Count();
    }

    private void Find(string text)
    {
        _search = text.Trim();
        ShowFound();
    }

    private void ShowFound()
    {
        _all.AddRange([.. _chosen.Except(_all)]); // whom he has found by his name, and chosen, stays
        _found = _search == "" ? _all : model.FindFriends(_search);
        _rows.Count = NumberOfRows;
        _rows.Refresh();
        Count();
    }

    /// <summary>Only those whom he sees get something.</summary>
    private void Count()
    {
        var count = _found.Count(_chosen.Contains);
        _count.Text = LocaleFormatter.formatNumber(count);
        _send.IsUsable = count > 0 && !_isSending;
        _isCounting = true;
        _everybody.Value = count > 0 && count == _found.Count;
        _isCounting = false;
    }

    private void Send() => StartRoutine(SendToChosen());

    private IEnumerator SendToChosen()
    {
        _isSending = true;
        Count();
        var sent = model.SendRequests([.. _found.Where(_chosen.Contains)]);
        yield return Wait.For(sent);
        _isSending = false;
        if (sent.Result) ShowOthers();
        else
        {
            Count();
            ToasterHelper.ShowMDSToaster(SecondsOfNotice);
        }
    }

    /// <summary>Perhaps somebody else would like one, too. When nobody is left, that was it.</summary>
    private void ShowOthers()
    {
        _all = model.GetFriends();
        _chosen.Clear();
        if (_all.Count == 0 || model.GetMaxCellSelectionAllowed() == 0)
        {
            Dialogs.Close(this);
            ToasterHelper.ShowInfoToaster(QLoc.T("Dialogs", "Gift_OnItsWay"), SecondsOfNotice, model.Picture); // a sheet that closes takes all notices along
            return;
        }

        (_title.Text, _about.Text, _send.Object.AllBelow<Label>(true)[0].Text) = (model.GetTitle(), model.GetSubTitle(), model.GetButtonText());
        ShowFound();
    }
}
