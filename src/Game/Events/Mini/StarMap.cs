/*
 * Draws the sky map with a row for each picture's gift, then animates what the last level added.
 * Layout walks the pictures in order and compares a running count of their stars with
 * EventItemAmount. The newest star and a picture it completes are drawn unlit at first. Callbacks
 * during building hand those widgets to the StarMap component, whose OnFirstRun starts LightUp to
 * light them. When the event's maximum is reached, all the stars twinkle at the end.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>The map of the sky: a star for each level won, and the pictures that they make. The newest one lights up as one looks.</summary>
public sealed class StarMap : Component
{
    private const float Width = 640;
    private const float Height = 360;
    private const float StarSize = 36;
    private const float Pause = .8f;
    private const float BetweenStars = .08f;

    /// <summary>From the upper left corner of the map.</summary>
    private static readonly Vector2[][] _pictures =
    [
        [new(92, 76), new(66, 148), new(122, 150)],
        [new(212, 236), new(252, 158), new(300, 240)],
        [new(370, 54), new(416, 100), new(372, 176), new(328, 100)],
        [new(444, 268), new(476, 208), new(532, 186), new(580, 226), new(584, 286)],
    ];

    /// <summary>
    /// Null when the last level brought no star, and then nothing is lit.
    /// </summary>
    private PictureWidget? _newest;

    /// <summary>The lines of the picture that the newest star completes.</summary>
    private PictureWidget? _finished;

    /// <summary>Once the whole map is drawn.</summary>
    private List<SceneObject> _twinkling = [];

    public static Element Layout(CountingEventContext counter)
    {
        // Here before is the number of stars in the pictures already walked through. With 3, 3, 4
        // and 5 places, the pictures are complete at 3, 6, 10 and 15.
        var (lit, before, rows, stars) = (counter.EventItemAmount, 0, new List<Element>(), new List<SceneObject>());
        // These are filled by callbacks while the elements are built, and read only when StarMap
        // is added. Reading them in this method would give null.
        PictureWidget? newest = null, finished = null;
        // All that lies on it is built before.
        var map = Icon("star-map")
            .Named("Map")
            .Shape(static box => (box.FixedWidth, box.FixedHeight) = (Width, Height))
            .Add<StarMap>(sky => (sky._newest, sky._finished, sky._twinkling) = (newest, finished, counter.HasMaxEventItems ? stars : []));
        for (var i = 0; i < _pictures.Length; i++)
        {
            // A copy of the count is kept, because before moves on ahead of the gift row, which
            // needs the start of this picture.
            var (places, first) = (_pictures[i], before);
            // True only on the exact count: at 6 stars the second picture is new, at 7 no longer.
            var isNew = lit == before + places.Length && counter.PrevInLevelEventItemAmount > 0;
            // A picture just completed is still drawn faint, so that LightUp has something to
            // change.
            var lines = PictureAtlas.Find($"star-picture-{i + 1}{(lit >= before + places.Length && !isNew ? "" : "-faint")}");
            map = map.Over(.5f, .5f,
                Icon(lines.Name).Shape(box => (box.FixedWidth, box.FixedHeight) = (lines.Width, lines.Height)).With<PictureWidget>(drawn =>
                {
                    if (isNew) finished = drawn;
                }),
                lines.Width / 2 - lines.PivotX, lines.Height / 2 - lines.PivotY);
            for (var star = 0; star < places.Length; star++)
            {
                // Stars count from 0, so with 6 lit the newest is number 5, the third of the
                // second picture. It starts as a dot.
                var (isLit, isNewest) = (first + star < lit, first + star == lit - 1 && counter.PrevInLevelEventItemAmount > 0);
                map = map.Over(0, 0, Icon(isLit && !isNewest ? "star-shining" : "star-dot", StarSize).Do(built =>
                {
                    stars.Add(built);
                    if (isNewest) newest = built.Get<PictureWidget>();
                }), places[star].X, places[star].Y);
            }

            // Must come before the gift row, which takes before - lit as the stars still missing.
            // With 4 lit, the second picture lacks 6 - 4 = 2 and is the next one, as it starts at
            // 3.
            before += places.Length;
            rows.Add(
                GiftTip.Layout(PictureRow(i + 1, before - lit, first <= lit), counter.RewardData?.RewardTierInfo.ElementAtOrDefault(i)?.rewardInfo)
                    .Named($"Gift{i + 1}"));
        }

        return Row(24, map.WithTimer(counter), Column(10, [.. rows]));
    }

    protected override void OnFirstRun()
    {
        if (_newest.Exists() || _twinkling.Count > 0) StartRoutine(LightUp());
    }

    private IEnumerator LightUp()
    {
        yield return Wait.Seconds(Pause);
        // Asked again after the pause, as the widget may be gone by then.
        if (_newest.Exists())
        {
            _newest.PictureName = "star-shining";
            _newest.Object.Punch(.6f, .7f);
            JXEngineNotifications.RaiseAudio("SkyStarLit");
        }

        if (_finished.Exists())
        {
            yield return Wait.Seconds(Pause);
            // The lit drawing has the same name without the suffix, so this must match the names
            // put together in Layout.
            _finished.PictureName = _finished.PictureName.Replace("-faint", "", StringComparison.Ordinal);
            _finished.Object.Punch(.1f, .7f);
            JXEngineNotifications.RaiseAudio("SkyPictureFinished");
        }

        // Empty unless the maximum is reached. Fifteen stars take about 15 * 0.08 = 1.2 seconds.
        foreach (var star in _twinkling)
        {
            star.Punch(.5f, .6f);
            yield return Wait.Seconds(BetweenStars);
        }
    }

    private static Element PictureRow(int number, int toGo, bool isNext)
    {
        var gift = Icon($"star-gift-{number}{(toGo > 0 ? "" : "-open")}", 54);
        var words = Column(0,
            Line(QLoc.T("Dialogs", $"MiniEvent002_Picture{number}"), TextStyle.Body.Sized(20)),
            Line(toGo > 0 ? QLoc.T2("Dialogs", "MiniEvent002_ToGo", "num", toGo) : "", TextStyle.Note)).Sized(138, 50);
        // Finished is tested first, because isNext is true for finished pictures as well.
        return Frame(toGo <= 0 ? "well" : isNext ? "row-own" : "row", 14, 8, Ui.Row(12, toGo > 0 ? gift : gift.Over(.5f, .5f, Icon("stamp", 48)), words))
            .Sized(246, 76);
    }
}
