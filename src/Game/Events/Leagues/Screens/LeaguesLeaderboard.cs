using System.Collections;
using System.Numerics;
using static Stage.Ui;

/// <summary>
/// All kites of a hill, the highest in front, with lines where one moves up or down. Whose place has changed since he last looked climbs or sinks to it before
/// his eyes. While his own row is out of sight, a copy of it stays at the edge behind which it lies.
/// </summary>
public sealed class LeaguesLeaderboard : Component
{
    private const float CellHeight = 52;
    private const float SlowStep = .4f;
    private const float QuickStep = .14f;
    private const int Far = 15;
    private const int Above = 3;

    private readonly List<SceneObject> _rows = []; // by place
    private List<BaseLeaderboardMember> _members = [];
    private LeaguesEventFeatureManager _manager = null!;
    private float _width;
    private ScrollView _view = null!;
    private SceneObject _content = null!;
    private SceneObject[] _pinned = [];
    private int _own;
    private bool _isOver;

    /// <summary>All have their places, and nothing moves any more.</summary>
    public bool IsSettled { get; private set; }

    private int Slots => _members.Count + (HasDivider(_manager.EventContext.InPromotionZone, out _) ? 1 : 0) + (HasDivider(NotDemoted, out _) ? 1 : 0);

    public static Element Layout(float width, float height, Action<LeaguesLeaderboard> use) => new Element("Leaderboard", box => (box.FixedWidth, box.FixedHeight) = (width, height),
        Scroll(width, height, new Element("Rows").Loose())).Add<LeaguesLeaderboard>(board =>
        {
            board._width = width - 34;
            board._view = board.Object.GetBelow<ScrollView>(true)!;
            board._content = board._view.Object.Child("Rows")!;
            use(board);
        });

    /// <param name="isOver">The week has ended: only the own crate is shown, and nobody moves.</param>
    public void Init(LeaguesEventFeatureManager manager, IReadOnlyList<BaseLeaderboardMember>? members, bool isOver)
    {
        StopRoutines();
        IsSettled = false;
        foreach (var child in _content.Children.ToArray()) child.Destroy();
        foreach (var pinned in _pinned) pinned.Destroy();
        _rows.Clear();
        (_manager, _isOver, _pinned) = (manager, isOver, []);
        _members = [.. (members ?? []).Select(static member => new BaseLeaderboardMember(member)).OrderBy(static member => member.Rank)];
        var now = _members.FindIndex(static member => IsOwn(member));
        if (now < 0) return;
        var context = manager.EventContext;
        var before = isOver || context.LastSeenRank < 0 || context.LastSeenRank >= _members.Count ? now : context.LastSeenRank;
        if (!isOver) context.LastSeenRank = now;
        _own = before;
        Move(_members, now, before);
        Build();
        StartRoutine(before == now ? Settle() : Climb(now));
    }

    public void ScrollToCurrentPlayer() => ScrollTo(SlotOf(_own));

    public void ScrollToPromotion() => ScrollTo(_manager.EventContext.CurrentTierData?.promotionMaxRank ?? 0);

    public void ScrollToDemotion() => ScrollTo(Slots);

    /// <summary>Everybody between the two places makes room.</summary>
    internal static void Move<T>(List<T> list, int from, int to)
    {
        var moved = list[from];
        list.RemoveAt(from);
        list.Insert(to, moved);
    }

    /// <summary>Slow near the end of the way, quick far from it.</summary>
    internal static float SecondsFor(int distance) => Math.Abs(distance) switch { > Far => QuickStep, > 10 => .17f, >= 5 => .25f, _ => SlowStep };

    protected override void OnFrame()
    {
        if (_pinned.Length == 0) return;
        var clip = _view.Panel.Clip;
        var y = -CellHeight * SlotOf(_own) + _view.Panel.BaseClip.Top;
        _pinned[0].IsActive = y - CellHeight / 2 > clip.Top;
        _pinned[1].IsActive = y - CellHeight / 2 < clip.Bottom;
    }

    internal static string NameOf(BaseLeaderboardMember member) => IsOwn(member) ? QLoc.T("Dialogs", "TabbedHUD_YouLabel") : member.GetDisplayName();

    internal static bool IsOwn(BaseLeaderboardMember member) => member.PlayerId == JXGameManager.GetPlayerId()?.ToString();

    private bool NotDemoted(int rank) => !_manager.EventContext.InDemotionZone(rank);

    /// <summary>Whether a line lies between those for whom it holds and the others, and behind how many.</summary>
    private bool HasDivider(Func<int, bool> holds, out int behind)
    {
        behind = 0;
        while (behind < _members.Count && holds(behind)) behind++;
        return behind > 0 && behind < _members.Count;
    }

    private int SlotOf(int rank) =>
        rank + (HasDivider(_manager.EventContext.InPromotionZone, out var up) && rank >= up ? 1 : 0) + (HasDivider(NotDemoted, out var down) && rank >= down ? 1 : 0);

    private Vector3 PlaceOf(int slot) => new(0, -CellHeight * (slot + .5f), 0);

    private void Build()
    {
        var context = _manager.EventContext;
        for (var rank = 0; rank < _members.Count; rank++) _rows.Add(Put(MemberRow(_members[rank], rank), SlotOf(rank)));
        if (HasDivider(context.InPromotionZone, out var up) && context.NextTierData is { } next) Put(Divider("Leagues_Zone_Up", up, next), SlotOf(up) - 1);
        if (HasDivider(NotDemoted, out var down) && context.PreviousTierData is { } previous) Put(Divider("Leagues_Zone_Down", down, previous), SlotOf(down) - 1);
        var height = CellHeight * Slots;
        var clip = _view.Panel.BaseClip;
        _view.FixedContent = new(clip.Left, clip.Top - height, clip.Width, height);
        _view.ContentChanged();
        ShowAtOnce(SlotOf(_own));
        if (height <= clip.Height) return;
        _pinned = [Pin(clip.Top - CellHeight / 2), Pin(clip.Bottom + CellHeight / 2)];
    }

    private SceneObject Put(Element row, int slot)
    {
        var built = row.Shape(box => (box.MostWidth, box.FixedWidth, box.FixedHeight) = (_width, _width, CellHeight - 6)).Build(_content);
        built.LocalPosition = PlaceOf(slot);
        return built;
    }

    private SceneObject Pin(float y)
    {
        var pinned = MemberRow(_members[_own], _own).Shape(box => (box.MostWidth, box.FixedWidth, box.FixedHeight) = (_width, _width, CellHeight - 6)).Add<Panel>(static panel => panel.Depth = 2).Build(Object);
        pinned.LocalPosition = new(-17, y, 0);
        pinned.IsActive = false;
        return pinned;
    }

    private static Element Divider(string key, int count, ProtoLeagueTier hill) => Text(QLoc.T2("Dialogs", key, "num", count, "name", QLoc.T("Dialogs", hill.tierNameLocKey)), TextStyle.Note);

    private Element MemberRow(BaseLeaderboardMember member, int rank)
    {
        var isOwn = IsOwn(member);
        var crate = !_isOver || isOwn ? _manager.GetReward(rank)?.crateIcon : null;
        return Frame(isOwn ? "row-own" : "row", 12, 0, Row(
            10, Text(LocaleFormatter.formatNumber(rank + 1), TextStyle.Figure.Sized(24)).Named("Rank").Sized(38, 34),
            Icon(isOwn ? "kite" : "kite-" + KiteSky.ColourOf(member), 34),
            Face(member),
            Line(NameOf(member)).AsWritten().With<Label>(static label => label.MaxLines = 1), member.IsComputer ? Mark("cog", 16, TextStyle.SoftInk) : Space(0),
            Text(LocaleFormatter.formatNumber(member.Score, "number"), TextStyle.Figure.Sized(23)).Sized(74, 34),
            crate == null ? Space(40) : Press("round-white", Icon(crate, 30), 38).Named("Crate").OnClick(() => ShowCrate(rank)))).Named(isOwn ? "Own" : "Neighbour");
    }

    /// <summary>It leads to his page.</summary>
    private Element Face(BaseLeaderboardMember member)
    {
        var face = FacePictureUpdater.Layout(36).With<FacePictureUpdater>(face => face.SetFacePictureUrl(member.GetPlayerImageUrl()));
        return _isOver ? face : face.AsButton().OnClick(() => PlayerProfileManager.ShowRichProfile(member.PlayerId));
    }

    private void ShowCrate(int rank) => Dialogs.OpenOnce(new LeaguesCrateDialog(_manager.GetEarnedRewards(rank), _manager.GetReward(rank)?.crateIcon ?? ""));

    private IEnumerator Settle()
    {
        yield return null;
        IsSettled = true;
    }

    private IEnumerator Climb(int to)
    {
        yield return Wait.Seconds(.6f);
        if (to < _own) JXEngineNotifications.RaiseAudio("KiteClimbs");
        var mover = _rows[_own];
        mover.GetOrAdd<Panel>().Depth = 1;
        while (_own != to)
        {
            var (next, seconds) = (_own + Math.Sign(to - _own), SecondsFor(to - _own));
            var other = _rows[next];
            (_rows[_own], _rows[next]) = (other, mover);
            Move(_members, _own, next);
            mover.MoveTo(PlaceOf(SlotOf(next)), seconds).With(Ease.InOutSine);
            other.MoveTo(PlaceOf(SlotOf(_own)), seconds).With(Ease.InOutSine);
            Number(mover, next);
            Number(other, _own);
            _own = next;
            _view.Show(_rows[Math.Clamp(next + Math.Sign(to - next) * Above, 0, _rows.Count - 1)]);
            yield return Wait.Seconds(seconds);
        }

        foreach (var pinned in _pinned) Number(pinned, _own);
        yield return Wait.Seconds(.3f);
        IsSettled = true;
    }

    private static void Number(SceneObject row, int rank) => row.Find("Rank")!.GetBelow<Label>(true)!.Text = LocaleFormatter.formatNumber(rank + 1);

    private void ScrollTo(int slot)
    {
        var rows = _content.Children.Where(row => row.IsActive).OrderByDescending(static row => row.LocalPosition.Y).ToList();
        if (rows.Count > 0) _view.Show(rows[Math.Clamp(slot, 0, rows.Count - 1)]);
    }

    /// <summary>A whole row is the first one in view.</summary>
    private void ShowAtOnce(int slot)
    {
        var inView = (int)(_view.Panel.BaseClip.Height / CellHeight);
        var room = Slots * CellHeight - _view.Panel.BaseClip.Height;
        _view.SetDragAmount(0, room <= 0 ? 0 : Math.Clamp((slot - inView / 2) * CellHeight / room, 0, 1), true);
    }
}
