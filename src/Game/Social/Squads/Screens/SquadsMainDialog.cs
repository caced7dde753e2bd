using System.Collections;
using static Stage.Ui;

/// <summary>The squad at home: who is in it, what they say, how high its beanstalk has grown, and all squads there are.</summary>
/// <param name="tabToOpen">Null is the usual one.</param>
public sealed class SquadsMainDialog(SquadsMainDialog.Tab? tabToOpen = null) : ModalDialog, IHasLayout
{
    private const float Width = 1020;
    private const float Height = 510;
    private const float Gap = 40;
    private const float NarrowGap = 14;

    private SheetTabs _tabs = null!;
    private SquadSearch? _world;
    private bool _isWelcoming;

    public enum Tab
    {
        MySquad = 0,
        Chat = 1,
        WeeklyRaces = 2,
        Leaderboard = 3,
    }

    public static SquadsMainDialog Example => new(Tab.Chat);

    public Element Layout() => SheetTabs.Layout(
        Width, Height, (int)(tabToOpen ?? (Tab)SquadsManager.MainDefaultTab),
        (nameof(Tab.MySquad), Say("Squads_Tab_MySquad"), static room => BesideSquad(room, SquadMembers.Layout)),
        (nameof(Tab.Chat), Say("Squads_Tab_Chat"), static room => BesideSquad(room, SquadChat.Layout)),
        (nameof(Tab.WeeklyRaces), Say("Squads_Tab_WeeklyRaces"), static room => SquadRace.Layout(room)),
        (nameof(Tab.Leaderboard), Say("Squads_Tab_Leaderboard"), World)).CanClose().With<SheetTabs>(tabs => (_tabs = tabs).Changed += OnTabChanged);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        SquadsManager.EventUpdateUnreadMessages += ShowUnread;
        SquadsManager.OnLeftGuild += Close;
        SquadsManager.OnGlobalLeaderboardRefreshed += ShowWorld;
        ShowUnread();
        StartRoutine(Welcome());
    }

    protected override void OnDestroyed()
    {
        SquadsManager.EventUpdateUnreadMessages -= ShowUnread;
        SquadsManager.OnLeftGuild -= Close;
        SquadsManager.OnGlobalLeaderboardRefreshed -= ShowWorld;
        SquadsManager.Instance.OrNull()?.CheckAndGetConversationMessages();
    }

    private void OnTabChanged(int tab)
    {
        SquadsManager.TrackCounterExtra($"{(Tab)tab}", "view");
        StartRoutine(Teach((Tab)tab));
    }

    private IEnumerator Welcome()
    {
        if (SquadsManager.Instance.OrNull() is not { GoldOfWelcome: > 0 and var gold } squads) yield break;
        squads.GoldOfWelcome = 0;
        _isWelcoming = true;
        if (GameReward.Create(GameReward.REWARD_INV_GOLD, gold) is { } gift) yield return RewardFlights.Hand(Object, () => [gift]);
        _isWelcoming = false;
    }

    /// <summary>What the members do for each other, where he can do it for the first time. The sheet about crowns comes before.</summary>
    private IEnumerator Teach(Tab tab)
    {
        var (lesson, button, words) = tab switch
        {
            Tab.MySquad => (SquadsManager.FTUEGroup.Group2, "Light", "WD_Lanterns"),
            Tab.Chat => (SquadsManager.FTUEGroup.Group3, "Ask", "WD_Lives"),
            _ => default,
        };
        if (lesson == default || SquadsManager.Instance.OrNull() is not { } squads || squads.IsFTUEComplete(lesson)) yield break;
        do yield return null;
        while (_isWelcoming || !Dialogs.IsOnTop(Object));
        if (IsElsewhere() || _tabs.Object.AllBelow<Button>().Find(other => other.Object.Name == button) is not { } about) yield break;
        squads.MarkFTUEComplete(lesson);
        yield return SheetTip.Tell(Object, about.Object, Say(words), IsElsewhere);

        bool IsElsewhere() => _tabs.Chosen != (int)tab;
    }

    /// <summary>What it is stands beside what happens there, or above it.</summary>
    private static Element BesideSquad(Vector2 room, Func<float, float, Element> inside) => room.X < Width
        ? Column(NarrowGap, SquadSide.Lying(room.X), inside(room.X, room.Y - SquadSide.LyingHeight - NarrowGap))
        : Row(Gap, SquadSide.Layout(room.Y), inside(room.X - SquadSide.Width - Gap, room.Y));

    private Element World(Vector2 room) => SquadSearch.Layout(room, Text(Say("Squads_World"), TextStyle.Note)).With<SquadSearch>(list =>
    {
        _world = list;
        ShowWorld();
    }).Do(static _ => SquadsManager.Instance.OrNull()?.RefreshGlobalLeaderboardTopMembers(false));

    private void ShowWorld()
    {
        if (_world.Exists() && SquadsManager.Instance.OrNull()?.GlobalLeaderboardSquads is { Count: > 0 } squads)
            _world.Show([.. squads.Select(SquadFace.Of)], true);
    }

    private void ShowUnread() => _tabs.ShowNews((int)Tab.Chat, _tabs.Chosen == (int)Tab.Chat ? 0 : SquadsManager.Instance.OrNull()?.UnreadMessages ?? 0);

    /// <summary>He isn't in it any more.</summary>
    private void Close() => Dialogs.Close(this);
}
