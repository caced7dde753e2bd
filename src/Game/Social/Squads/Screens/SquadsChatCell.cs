using System.Numerics;
using Orvane.Qkit.Services.Conversation;
using static Stage.Ui;

/// <summary>
/// Something that has been said in the squad: by a mate at the left, by the player at the right, by the game in the middle. Who asks for lives or
/// crystals can be given some.
/// </summary>
public sealed class SquadsChatCell : Component
{
    private const float Width = 640;
    private const float WidestWords = 400;
    private const float Face = 50;

    private Message _message = null!;
    private Label? _words;
    private Label? _who;
    private PictureWidget[] _hearts = [];
    private Button? _give;
    private SceneObject? _worth;
    private Label? _given;

    /// <summary>Null for what isn't shown: what was taken back, and requests that nobody can answer any more.</summary>
    public static SquadsChatCell? Build(Message message, SceneObject lines)
    {
        if (!SquadsManager.IsNotTickerType(message)
            || SquadsManager.IsMessageRemoved(message)
            || SquadsManager.IsHelpRequestExpired(message)
            || SquadsManager.IsShardsRequestExpired(message))
            return null;
        var cell = (SquadsManager.IsHelpRequestValid(message) || SquadsManager.IsShardsRequestValid(message) ? Request(message)
            : SquadsManager.IsNormalMessage(message) ? Said(message)
            : Text("", TextStyle.Note).Named("Words").AsWritten().Sized(Width)).Add<SquadsChatCell>().Build(lines).Get<SquadsChatCell>()!;
        cell.Show(message);
        return cell;
    }

    public void Show(Message message)
    {
        _message = message;
        if (SquadsManager.IsMessageRemoved(message))
        {
            Object.Destroy();
            return;
        }

        if (_words.Exists()) _words.Text = SquadsManager.GetText(message);
        if (_hearts.Length == 0) return;
        var helpers = SquadsManager.GetHelpers(message).Count;
        var isForShards = SquadsManager.IsShardsRequestValid(message);
        for (var i = 0; i < _hearts.Length; i++)
        {
            _hearts[i].PictureName = isForShards ? "jelly-shard" : i < helpers ? "heart" : "heart-empty";
            if (isForShards) _hearts[i].Alpha = i < helpers ? 1 : .3f;
        }

        if (_given.Exists())
            _given.Text = isForShards
                ? QLoc.T2(
                    "Dialogs", "GR_HelpStatus", "count", helpers * RorevUverContext.RequestShardsAmount, "num",
                    SquadsManager.MAX_HELPERS * RorevUverContext.RequestShardsAmount)
                : QLoc.T2("Dialogs", "SS_Chat_Receivedlives", "livesCollected", helpers, "totalLives", SquadsManager.MAX_HELPERS);
        if (!_give.Exists()) return;
        _give.IsUsable = SquadsManager.CanHelp(message);
        _worth!.IsActive = _give.IsUsable;
        _worth.GetBelow<Label>(true)!.Text = "+" + LocaleFormatter.formatNumber(SquadsManager.GetCrownPointsForHelp(true));
        if (SquadsManager.HasHelped(message)) _give.Object.GetBelow<Label>(true)!.Text = QLoc.T("Dialogs", "SS_Chat_Given");
    }

    public void ShowAgain() => Show(_message);

    /// <summary>What was said just now grows older while he reads.</summary>
    public void ShowAge()
    {
        if (!_who.Exists() || WhoAndWhen(_message) is var who && who == _who.Text) return;
        _who.Text = who;
        Fit(Object.Find("Bubble")!.Get<Button>()!.Body!);
    }

    protected override void OnCreated()
    {
        _words = Object.Find("Words")?.Get<Label>();
        _who = Object.Find("Who")?.Get<Label>();
        _hearts = Object.Find("Hearts")?.AllBelow<PictureWidget>(true).ToArray() ?? [];
        _given = Object.Find("Received")?.Get<Label>();
        _give = Object.Find("Give")?.Get<Button>();
        if (_give.Exists()) _give.Clicked += OnClickHelpRequestButton;
        _worth = Object.Find("Worth");
        if (Object.Find("Bubble")?.Get<Button>() is { } bubble) bubble.Clicked += OnClickNormalMessage;
        if (_message is { } message) Show(message); // it was built while its tab opened, and is made only now
    }

    private static Element Said(Message message)
    {
        var isOwn = SquadsManager.IsOwn(message);
        var words = Line(SquadsManager.GetText(message)).Named("Words").AsWritten();
        var bubble = Frame(isOwn ? "row-own" : "speech", 18, 9,
            isOwn ? words : Column(0, Line(WhoAndWhen(message), TextStyle.Note).Named("Who").AsWritten(), words)).Do(Fit);
        return isOwn
            ? Row(10, Spring(), bubble, Portrait(message)).Sized(Width)
            : Row(10, Portrait(message), bubble.AsButton().Named("Bubble"), Spring()).Sized(Width);
    }

    private static Element Request(Message message)
    {
        var isForShards = SquadsManager.IsShardsRequestValid(message);
        var hearts = Row(4, [.. Enumerable.Range(0, SquadsManager.MAX_HELPERS).Select(static _ => Icon("heart-empty", 28))]).Named("Hearts");
        if (SquadsManager.IsOwn(message))
        {
            var (where, go) = isForShards ? ("GR_Start", OnClickGoToRorevUver) : ("SS_Chat_Inbox", (Action)(static () => Dialogs.OpenOnce(new InboxDialog())));
            return Row(10, Spring(),
                Frame("row-own", 18, 10,
                    Row(16,
                        Column(4, Text("", TextStyle.Body).Named("Received"), hearts),
                        Button("white", QLoc.T("Dialogs", where), 150, 50).Named("Go").OnClick(go))),
                Portrait(message)).Sized(Width);
        }

        var name = Text(SquadsManager.GetRequest(message)).AsWritten();
        return Row(10, Portrait(message),
            Frame("row-own", 18, 10,
                Row(18,
                    Column(4, name, hearts).Growing(),
                    Button("green", QLoc.T("Dialogs", isForShards ? "GR_Crystals_Give" : "SS_Chat_GiveLife"), 130, 52).Named("Give")
                        .Over(.97f, -.02f, SquadParts.Worth(0))))
                .Growing())
            .Sized(Width);
    }

    private static Element Portrait(Message message)
    {
        var id = message.Pid.ToString()!;
        var picture = SquadsManager.Instance.OrNull()?.SquadsMembers?.Find(member => member.PlayerId == id)?.GetPlayerImageUrl() ?? JXSocialPictureCache.Of(id);
        return FacePictureUpdater.Layout(Face).With<FacePictureUpdater>(face => face.SetFacePictureUrl(picture));
    }

    private static string WhoAndWhen(Message message)
    {
        List<string> parts = [SquadsManager.GetPlayerName(message)];
        if (SquadsManager.IsFromComputer(message)) parts.Add(QLoc.T("Dialogs", "RichProfile_ComputerShort"));
        if (SquadsManager.Instance.OrNull()?.IsLeaderOfCurrentSquad(message.Pid) == true) parts.Add(QLoc.T("Dialogs", "SS_Guild_Leader"));
        parts.Add(LocaleFormatter.formatRelativeTimeOfChatDuration(OrvaneUtil.ToUnixTime(message.CreationTime), JXTime.CurrentServerTimeWithOffsetAndFallback));
        return string.Join(" · ", parts);
    }

    /// <summary>As wide as its words.</summary>
    private static void Fit(SceneObject bubble)
    {
        var box = bubble.Get<Box>()!;
        box.FixedWidth = 2 * box.Padding.X + MathF.Ceiling(bubble.AllBelow<Label>(true).Max(static label => label.MeasureEvenly(WidestWords).X)) + 2;
    }

    private void OnClickHelpRequestButton()
    {
        if (!SquadsManager.OnlineCheck() || SquadsManager.Instance.OrNull() is not { } squads) return;
        _give!.IsUsable = false;
        var crowns = SquadsManager.GetCrownPointsForHelp(true);
        squads.AnswerHelpRequest(_message, hasHelped =>
        {
            if (!this.Exists()) return;
            if (hasHelped)
            {
                CrownToaster.Show(_give!.Object, crowns);
                var (requester, helpers) = (SquadsManager.GetRequester(_message), SquadsManager.GetHelpers(_message).Count);
                if (SquadsManager.IsShardsRequestValid(_message) && RorevUverEventManager.ActiveContext is { } jelly)
                    StatManager.TrackCount(
                        "squad", "diviravora", "help_squadmate", "", RorevUverContext.TrackingFamilyString, requester,
                        jelly.ShardsCount_LeaderboardPos, helpers);
                else SquadsManager.TrackCounter("chat_tab", "click_help", requester, $"{crowns}", $"{helpers}");
            }
            else if (SquadsManager.OnlineCheck())
            {
                Show(_message);
                if (_give!.IsUsable) ErrorMessage.ShowWithKey(squads.PendingWeeklyRaceLeaderboardRewardStartTime != 0 ? "SS_Error_15" : "SS_Error_Again");
            }
        });
    }

    private static void OnClickGoToRorevUver()
    {
        if (!SquadsManager.OnlineCheck() || EventManager.GetEventManagerStatic<RorevUverEventManager>().OrNull() is not { } jelly) return;
        JXUIManager.Instance.OrNull()?.ForceCloseAllDialogs();
        jelly.OpenFromHome();
    }

    private void OnClickNormalMessage()
    {
        SquadsManager.TrackCounter("chat_tab", "click_report", $"{_message.MessageId}", $"{_message.Pid}", _message.Text ?? "");
        SquadsManager.Instance.OrNull()?.Questions.Report(_message);
    }
}
