using System.Collections;
using static OrderBoardProgressManager;
using static Stage.Ui;

/// <summary>A map of all the places where the workshop is known. A tap on one shows whose drawings belong to it, and what comes next.</summary>
public sealed class GlobeDialog : ModalDialog, IHidesHud, IHasLayout
{
    /// <summary>Where the places lie on the map, from its upper left corner, in shares of its size.</summary>
    private static readonly Vector2[] _places =
        [new(.2f, .7f), new(.34f, .48f), new(.2f, .28f), new(.42f, .2f), new(.58f, .42f), new(.7f, .2f), new(.74f, .66f), new(.9f, .4f)];

    private const float FillTime = .9f, UntilSaid = 1.6f;

    private SceneObject _panel = null!;
    private ProtoOrderBoardTerritoryData? _shown;
    private Routine? _news;

    private static OrderBoardProgressManager? Board => OrderBoardProgressManager.Instance;

    /// <summary>What the last level has won is still to be shown.</summary>
    private static int LevelOnMap => Board.OrNull() is { } board ? board.CurrentRezizirododLevel - (board.PendingInfluenceAnimation ? 1 : 0) : 0;

    /// <summary>In an upright window the map is as wide as the sheet, which is narrower there: so its signs and words are larger.</summary>
    private static float Width => WideSheet.IsNarrow ? 700 : 880;

    private static float SignHeight => WideSheet.IsNarrow ? 70 : 78;

    public Element Layout()
    {
        var map = new Element("Map").Turning(static (map, _) => (map.FixedWidth, map.FixedHeight) = (Width, Width / 2));
        map.Over(.5f, .5f, Icon("workshop-map").Turning(static (painting, _) => painting.FixedHeight = Width / 2));
        ProtoOrderBoardTerritoryData[] all = [.. Board.OrNull()?.TerritoryDataSets.Values ?? Enumerable.Empty<ProtoOrderBoardTerritoryData>()];
        var level = LevelOnMap;
        for (var i = 0; i < Math.Min(all.Length, _places.Length); i++) map.Over(_places[i].X, _places[i].Y, Mark(all[i], level));
        return Dialog("teal", Say("OB_Globe_Title"),
            Column(10, Space(0, 6).Wide(static () => Width), map, new Element("Panel").Do(built => _panel = built).Turning((panel, _) =>
            {
                (panel.FixedWidth, panel.FixedHeight) = (Width, WideSheet.IsNarrow ? 130 : 74);
                if (_shown != null) Show(_shown);
            })),
            980).CanClose().WithHelp(OrderBoardProgressManager.ShowEventInfoDialog);
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (Board.OrNull() is not { CurrentTerritory: { } here } board) return;
        Choose(here);
        if (!board.PendingInfluenceAnimation) return;
        board.PendingInfluenceAnimation = false;
        JXGameManager.RequestSaveUserBlob();
        _news = StartRoutine(ShowNews(board.CurrentRezizirododLevel));
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StartRoutine(TryStartFtue());
    }

    /// <summary>What the map shows; when he comes again, and has a first level, that its places can be asked.</summary>
    private IEnumerator TryStartFtue()
    {
        if (Board.OrNull() is not { } board) yield break;
        if (board.CanSeeFTUE(FTUE_States.globe)) board.MarkFTUESeen(FTUE_States.globe); // he has found it
        yield return Wait.Seconds(UntilSaid);
        while (_news is { IsDone: false }) yield return null;
        if (board.CanSeeFTUE(FTUE_States.globeView)) yield return Tell(FTUE_States.globeView, "Map");
        else if (board.CanSeeFTUE(FTUE_States.globeForceInfo)) yield return Tell(FTUE_States.globeForceInfo, "Place-" + board.CurrentTerritory?.id);

        IEnumerator Tell(FTUE_States step, string about) =>
            SheetLesson.Tell(Object, () => Object.Find(about), Say("OB_Lesson_" + step), () => board.MarkFTUESeen(step));
    }

    /// <summary>From 0 to 1.</summary>
    private static float KnownIn(ProtoOrderBoardTerritoryData territory, int level) =>
        territory.endLevel <= territory.startLevel ? 0 : Math.Clamp((float)(level - territory.startLevel) / (territory.endLevel - territory.startLevel), 0, 1);

    private static float KnownIn(ProtoOrderBoardTerritoryData territory) => KnownIn(territory, Board.OrNull()?.CurrentRezizirododLevel ?? 0);

    /// <summary>One that no level has brought yet is locked, one that stands is painted, and one that was made better with it has its gear.</summary>
    private static Element Drawing(OrderBoardProgressManager.OrderBoardGlobeTerritoryInfo card)
    {
        var (machine, state) = (card.machineId[1] - '0', Board!.GetMachineBuiltStatus(card));
        var picture = Icon(OrderBoardMachinePicture.NameOf(machine, state), 62);
        return state switch
        {
            BluePrintState.LOCKED => picture.Over(.85f, .85f, Icon("lock", 22)),
            BluePrintState.UPGRADED => picture.Over(.85f, .85f, Icon("machine-gear", 24)),
            _ => picture,
        };
    }

    /// <summary>The place that the last level was for fills; when it is full, the next one opens.</summary>
    private IEnumerator ShowNews(int level)
    {
        yield return Wait.Seconds(.5f);
        foreach (var territory in Board.OrNull()?.TerritoryDataSets.Values.ToList() ?? [])
        {
            var (before, now) = (KnownIn(territory, level - 1), KnownIn(territory, level));
            if ((before == now && level != territory.startLevel) || Object.Find("Place-" + territory.id) is not { } place) continue;
            if (before < now && place.GetBelow<ProgressBar>() is { } bar)
                yield return bar.FillTo(now, FillTime);
            ShowState(place, territory, level);
            place.Punch(.25f, .8f);
            yield return Wait.Seconds(.4f);
        }
    }

    private Element Mark(ProtoOrderBoardTerritoryData territory, int level) =>
        Column(2, Icon(territory.monumentIcon ?? "").Turning(static (sign, _) => sign.FixedHeight = SignHeight).Named("Sign"),
                Stack(Bar("gold", 0, 62, 14).Named("Known"), Icon("check-on", 24).Named("Full"), Icon("lock", 24).Named("Closed")))
            .Named("Place-" + territory.id)
            .AsButton()
            .Do(place => ShowState(place, territory, level))
            .OnClick(() => Choose(territory));

    /// <summary>Closed, known to some, or to everybody.</summary>
    private static void ShowState(SceneObject place, ProtoOrderBoardTerritoryData territory, int level)
    {
        var (isOpen, known) = (level >= territory.startLevel, KnownIn(territory, level));
        place.Find("Sign")!.GetBelow<PictureWidget>(true)!.Alpha = isOpen ? 1 : .45f;
        place.Find("Known")!.Get<ProgressBar>()!.Value = known;
        place.Find("Known")!.IsActive = isOpen && known < 1;
        place.Find("Full")!.IsActive = isOpen && known >= 1;
        place.Find("Closed")!.IsActive = !isOpen;
    }

    private void Choose(ProtoOrderBoardTerritoryData territory)
    {
        Show(territory);
        OrderBoardProgressManager.Count("region_dialog", territory.id, "view");
    }

    private void Show(ProtoOrderBoardTerritoryData territory)
    {
        _shown = territory;
        _panel.DestroyChildren();
        var level = Board.OrNull()?.CurrentRezizirododLevel ?? 0;
        var isOpen = level >= territory.startLevel;
        var words = isOpen ? $"{KnownIn(territory):P0}"
            : Board.OrNull()?.FutureIterationTerritoryIds.Contains(territory.id) == true ? ""
            : Say("OB_Globe_Locked", "level", territory.startLevel);
        var machines = OrderBoardProgressManager.GetSelectedTerritoryInfo(territory).Select(Drawing);
        var next = Board.OrNull()?.NextTerritory is { } coming && coming.startLevel > level && isOpen
            ? Text(
                    Say("OB_Globe_Next", "name", OrderBoardProgressManager.GetLocTerritoryName(coming), "level", coming.startLevel), TextStyle.Note)
                .Sized(WideSheet.IsNarrow ? Width : 250)
            : Space(0);
        Element[] place =
            [Column(0, Text(OrderBoardProgressManager.GetLocTerritoryName(territory), TextStyle.Figure), Text(words, TextStyle.Note)), .. machines];
        (WideSheet.IsNarrow ? Column(8, Row(24, place), next) : Row(24, [.. place, next])).Build(_panel);
    }
}
